/*
 * Lists the walk's rows for entering competitions, for adults and for youth: event details, the
 * entry sheet, payment and its result. Detail rows open the sheet through `opensSheet`. Payment
 * rows either get their data handed over in an event or have `unpaid` create an entry first and
 * pass its order id on. Result rows need no entry made beforehand, since their query carries the
 * outcome.
 */
import type { EntryOrder, PayInfo } from '@/records/games'
import type { App } from '../support/app'
import type { Row } from '../support/row'

const MOTHER = '13800000002'
const COACH = '13800000003'
const CAPTAIN = '13800000008'
const VETERAN = '13800000011'
const competition = '/pages_D/vivew/competition/eventDetails'
const youthGame = '/pages_D/vivew/youthGame/competition/eventDetails'

/**
 * Returns an `act` that taps the given button and then waits for 信息修改, so the texts of the sheet
 * aren't looked for before it is open.
 */
const opensSheet = (button: string) => async (app: App) => {
  await app.tap(button)
  await app.top.getByText('信息修改').waitFor()
}

/**
 * Stands in for what an earlier page would pass on in the `getPayInfo` event. The expected price
 * follows from it: 360 less the discount of 40 gives the ￥320 shown next to 已减¥40.
 */
const handedOver: PayInfo = {
  goodsId: 'Q1001',
  attrId: 'Q10015',
  orgCode: '10000001',
  attrName: 'U12组',
  goodsLevel: '2',
  goodsName: '少年3x3联赛（北京站）',
  thumbnail: '/files/sample/banner/41.jpg',
  presentPrice: 360,
  disPrice: 40,
  provinceName: '北京市',
  cityName: '北京市',
  areaName: '朝阳区',
  detailAddr: '工人体育场北路8号',
  useStartTime: '2030/05/01 09:00:00',
  useEndTime: '2030/05/02 17:30:00',
  goodsType: '3',
  goodsCategory: '2',
  feeModel: '1',
  teamName: '朝阳三队',
  userName: '周立群',
}

/**
 * Returns a `prepare` that posts the entry and opens the page with the new order. The order id
 * travels under the name `teamSignNo`, as the payment pages are given it here. The entry is made
 * by VETERAN, so a row using this must have the same account in `as`.
 */
const unpaid = (path: string, entry: object) => async (app: App) => {
  const { orderId } = await app.call<EntryOrder>(VETERAN, 'POST', path, entry)
  return { query: { teamSignNo: orderId ?? '', userId: 'P800112' } }
}

/**
 * The part of the query that the youth result rows and the youth team success row share.
 */
const afterYouth = { orgCode: '10000001', commType: '2', commTypeSub: '3' }

/**
 * Joining rows hand the team over in an `addTeam` event instead of a query, with `qrCodeType` '4'
 * for the adult page and '6' for the youth one. Among the result rows, `payStatus` '1' goes with
 * success and '2' with a cancelled payment.
 */
export default [
  {
    route: competition,
    query: { goodsId: 'T1004' },
    shows: ['企业3x3精英赛', '队已报', '￥600/队', '最大球队数', '立即报名'],
  },
  {
    route: competition,
    variant: 'in play',
    query: { goodsId: 'T1010' },
    shows: ['比赛中', '赛程安排及比赛结果', '报名已结束'],
  },
  {
    route: competition,
    variant: 'new team',
    as: CAPTAIN,
    query: { goodsId: 'T1025', attrId: 'T10251' },
    act: opensSheet('立即报名'),
    shows: ['24小时内球队人数不满3人', '欧阳杰', '186', '球队报名'],
  },
  {
    route: competition,
    variant: 'joining',
    as: VETERAN,
    events: { addTeam: { teamSignNo: 'TT2007', goodsId: 'T1002', attrId: 'T10021', qrCodeType: '4' } },
    act: opensSheet('立即入队'),
    shows: ['星火飞鹰', '阿不都热合曼·买买提依明'],
  },
  {
    route: youthGame,
    query: { goodsId: 'Q1003' },
    shows: ['少年3x3城市赛', '承办机构', '创建球队免费', '球员入队¥88/人'],
  },
  {
    route: youthGame,
    variant: 'new team',
    as: COACH,
    query: { goodsId: 'Q1001', attrId: 'Q10014' },
    act: opensSheet('创建球队'),
    shows: ['48小时内球员人数不足3人', '支付费用将原路返回', '周立群'],
  },
  {
    route: youthGame,
    variant: 'one player',
    as: VETERAN,
    query: { goodsId: 'Q1002', attrId: 'Q10026' },
    act: opensSheet('立即报名'),
    shows: ['GULIMIRE ABUDUREHEMAN', '艾力', '球员报名'],
  },
  {
    route: youthGame,
    variant: 'joining',
    as: MOTHER,
    events: { addTeam: { teamSignNo: 'QT2001', goodsId: 'Q1003', attrId: 'Q10035', qrCodeType: '6' } },
    act: opensSheet('加入球队'),
    shows: ['朝阳小飞侠', '如组队失败', 'LIN YINUO'],
  },
  {
    route: '/pages_D/vivew/competition/payConfirm',
    as: VETERAN,
    prepare: unpaid('/koru/mobile/ththOrderInfo/ththCreate', {
      goodsId: 'T1037',
      attrId: 'T10371',
      teamName: '天山雪豹篮球战队',
      height: '193',
      weight: '101',
      idPhotoUrl: '/files/sample/portrait/11.jpg',
    }),
    shows: ['待支付', '支付关闭', '城市联赛', '193cm/101kg'],
  },
  {
    route: '/pages_D/vivew/youthGame/competition/payConfirm',
    as: COACH,
    events: { getPayInfo: handedOver },
    shows: ['朝阳三队', '北京市朝阳区工人体育场北路8号', '￥320', '已减¥40'],
  },
  {
    route: '/pages_D/vivew/youthGame/competition/payConfirm',
    variant: 'unpaid',
    as: VETERAN,
    prepare: unpaid('/koru/mobile/qxOrderInfo/qxCreate', { goodsId: 'Q1035', attrId: 'Q10355', userId: 'P800112' }),
    shows: ['待支付', '投篮挑战赛', 'AI LI', /\d{4}\/07\/30/],
  },
  {
    route: '/pages_D/vivew/youthGame/teamSuccess/teampayConfirm',
    as: VETERAN,
    // Joining needs a team to exist, so two calls run in order: the first creates the team, the
    // second joins it and leaves the order to be paid.
    prepare: async (app) => {
      const team = { goodsId: 'Q1034', attrId: 'Q10345', teamName: '红山二队' }
      const { qxSignupInfo } = await app.call<EntryOrder>(VETERAN, 'POST', '/koru/mobile/qxOrderInfo/qxCreate', team)
      // The number of the new team comes from the signup part of the answer; without that part
      // this throws and the row stops here.
      const { teamSignNo } = qxSignupInfo!
      // `unpaid` only builds the function, so it is called with `app` at once to get the query.
      return unpaid('/koru/mobile/qxSignupInfo/joinTeam', { teamSignNo, userId: 'P800112' })(app)
    },
    shows: ['红山二队', '阿不都热合曼·买买提依明', '艾力', '￥98'],
  },
  {
    route: '/pages_D/vivew/competition/payResult',
    as: CAPTAIN,
    query: {
      payStatus: '1',
      teamSignNo: 'TT2007',
      goodsId: 'T1002',
      attrId: 'T10021',
      orgCode: '10000001',
      commType: '3',
    },
    shows: ['报名成功', '24小时内球队人数不满3人则组队失败'],
  },
  {
    route: '/pages_D/vivew/youthGame/competition/payResult',
    as: COACH,
    query: {
      ...afterYouth,
      payStatus: '1',
      goodsCategory: '2',
      teamSignNo: 'QT2001',
      goodsId: 'Q1003',
      attrId: 'Q10035',
    },
    // The code is expected as a picture, which `shows` can't name by its text, so its alt text is
    // waited for here.
    act: async (app) => {
      await app.tap(/下载入队码/)
      await app.top.getByAltText('组队邀请码').waitFor()
    },
    shows: ['创建球队成功', '长按图片保存'],
  },
  {
    route: '/pages_D/vivew/youthGame/competition/payResult',
    variant: 'cancelled',
    as: COACH,
    query: { ...afterYouth, payStatus: '2', goodsCategory: '2' },
    shows: ['支付取消', '返回首页'],
  },
  { route: '/pages_D/vivew/teamSuccess/teamSuccess', as: CAPTAIN, shows: '入队成功' },
  {
    route: '/pages_D/vivew/youthGame/teamSuccess/teamSuccess',
    as: MOTHER,
    query: afterYouth,
    shows: ['入队成功', '查看我的队伍'],
  },
] satisfies Row[]
