/*
 * Lists the activity and event registration pages to walk through, each with the texts it has to
 * show. A row may name an account, a query, an `act` to perform once the page is open, and a
 * `prepare` that fetches what the page needs. In tests/walk.spec.ts `prepare` runs once and its
 * result overrides the row, while `act` runs at both visits, so it must work a second time.
 */
import type { ActivitySignup } from '@/records/activities'
import type { Row } from '../support/row'

const as = '13800000002'
const detail = '/pages_D/vivew/activityManage/activityDetitel'
/**
 * The query decides the outcome shown: with `isArt` and `commType` the page reports '报名成功', with
 * `orgCode` alone '支付取消'.
 */
const result = '/pages_D/vivew/activityManage/activityResult'
const orgCode = '10000001'
const signup = '/pages_D/vivew/activityManage/registrationDetails'

const activities: Row[] = [
  { route: '/pages_D/vivew/activityManage/activityList', shows: ['少年控球训练营', '¥399', /已售 \d+/, '免费'] },
  { route: detail, query: { id: 'A3002' }, shows: ['少年控球训练营', '¥399 立即报名'] },
  { route: detail, variant: 'ahead', query: { id: 'A3004' }, shows: ['球迷见面会', '报名未开始'] },
  {
    route: detail,
    variant: 'form',
    as: '13800000008',
    query: { id: 'A3002' },
    act: (app) => app.tap(/立即报名/),
    shows: ['欧阳杰', '学员证件号', '活动报名协议'],
  },
  {
    route: detail,
    variant: 'booking',
    as,
    query: { id: 'A3018' },
    act: (app) => app.tap(/立即预约/),
    shows: ['预约信息', '上课时间', '已减¥19.90'],
  },
  {
    route: '/pages_D/vivew/activityManage/activitpayMentok',
    as: '13911200001',
    // The page needs an order to pay, so one is created with the form details borrowed from
    // another account's signup. The order is placed by the account that opens the page, and the
    // answer becomes the query. Both visits thus show the same order.
    async prepare(app) {
      const { signupAllFormInfo } = await app.call<ActivitySignup>(
        as,
        'GET',
        '/activity/mobile/activReserveSignupInfo/detail/AS500001',
      )
      const order = { activityNo: 'A3002', signupAllFormInfo }
      return { query: await app.call('13911200001', 'POST', '/activity/mobile/activOrderInfo/create', order) }
    },
    shows: ['少年控球训练营', /\d{4}\/06\/18/, /\d+分\d+秒/],
  },
  { route: result, query: { isArt: '1', orgCode, commType: '8' }, shows: ['报名成功', '运动水壶'] },
  { route: result, variant: 'unpaid', query: { orgCode }, shows: '支付取消' },
  { route: '/pages_D/vivew/activityManage/myActivitiesList', as, shows: ['10:30-11:30', '报名取消中', '退款成功'] },
  { route: signup, as, query: { itemId: 'AS500001' }, shows: ['童装-150', '¥399', '取消报名'] },
  { route: signup, variant: 'cancelled', as, query: { itemId: 'AS500007' }, shows: ['报名取消', '退款成功'] },
  { route: signup, variant: 'failed', as, query: { itemId: 'AS500010' }, shows: '退款成功 报名失败' },
]

const coach = '13800000003'
/**
 * The same five pages exist under both folders, so this gives ten rows that expect the same texts.
 */
const reservations = (['/pages_D/vivew', '/pages_D/vivew/youthGame'] as const).flatMap((folder): Row[] => [
  { route: `${folder}/eventRegistration/index`, shows: ['北京3x3城市代表队选拔', /还剩\d+天结束/] },
  {
    route: `${folder}/eventRegistration/activityInfo`,
    as: coach,
    query: { id: '7001' },
    act: (app) => app.tap('立即报名'),
    shows: ['身份证号', '中国', '活动报名协议'],
  },
  { route: `${folder}/eventRegistration/registrationResult`, query: { isArt: '1' }, shows: '提交成功,等待审核!' },
  { route: `${folder}/eventRegistration/myActivities`, as: coach, shows: ['北京少年3x3公开训练日', '待审核'] },
  {
    route: `${folder}/eventRegistration/registrationDetails`,
    as: coach,
    query: { reStream: 'RS60001' },
    shows: ['110105200903100011', '证件照不清晰'],
  },
])

/**
 * Without an account the page asks for a login. The variant tells this row from the coach's row
 * for the same route.
 */
const visitor: Row = { route: '/pages_D/vivew/eventRegistration/myActivities', variant: 'visitor', shows: '去登录' }

export default [...activities, ...reservations, visitor]
