/*
 * Works out the office menu of one person from their roles, permissions and staff standing. A
 * fixed table of entries, each with a test for who sees it, is filtered and turned into nodes by
 * `nodeOf`, while the approval tasks are derived from the steps in `reviews`. `menuOf` puts the
 * approvals before the table's groups and drops groups without children. The menu is built anew
 * for each call, so changed rights show at the next one.
 */
import type { MenuNode } from '@/records/office'
import type { Person } from '../../world/people'
import { mayTake, pendingTask, reviews, type Step } from '../../world/reviews'
import { RECOMMENDS_PLAYERS } from '../../world/sample-people'
import { isOrganisationStaff, isSiteStaff, isStaff } from '../../world/staff'

type Audience = (person: Person) => boolean

/**
 * Asks for the whole code, unlike `codes` in an entry, which is compared as a beginning.
 */
const holders =
  (code: string): Audience =>
  ({ permissions }) =>
    permissions.includes(code)

interface Entry {
  title: string
  icon: number
  page: string
  /**
   * Only passed on, as `forUserType`; whether a person gets the entry is decided here by
   * `shownTo`.
   */
  gate: '1' | '2' | '3' | '4'
  shownTo: Audience
  /** The page gets those of the person's codes that begin with this. */
  codes?: string
}

/**
 * A page without a leading slash gets the common prefix: `coach/coachPush` becomes
 * `/pages_A/vivew/coach/coachPush`. The result must match a key of the app's route table letter
 * for letter, which the test checks for the entries it sees.
 */
const entry = (
  title: string,
  icon: number,
  page: string,
  gate: Entry['gate'],
  shownTo: Audience,
  codes?: string,
): Entry => ({
  title,
  icon,
  gate,
  shownTo,
  codes,
  page: page.startsWith('/') ? page : `/pages_A/vivew/${page}`,
})

const cardDesk = 'mobileoffice/memberShipCard'

/**
 * The menu keeps the order written here, for groups as for entries, and each key is the heading
 * shown.
 */
const groups: Record<string, Entry[]> = {
  测试与培训: [
    entry(
      '成绩录入',
      12,
      'player/playerEntry/playerEntryselect',
      '4',
      holders('koru:apply:entry:add'),
      'koru:apply:entry',
    ),
    entry('计时记分', 13, 'timeScoring/index', '4', isStaff),
    entry('测试申请', 14, 'mobileoffice/roundapply/roundapplyList', '2', isSiteStaff, 'koru:apply:round'),
    entry('测试报名', 15, 'mobileoffice/signup/activitySignup', '4', isStaff),
    entry('培训报名', 16, 'mobileoffice/signup/trainSignup', '4', isStaff),
  ],
  查询与统计: [
    entry('球员查询', 17, 'mobileoffice/PlayerQuery/PlayerQueryIndex', '4', isStaff),
    entry('教练员查询', 18, 'mobileoffice/CoachQuery/CoachQueryIndex', '4', isStaff),
    entry('考官查询', 19, 'mobileoffice/ExaminerQuery/ExaminerQueryIndex', '4', isStaff),
    entry('校区查询', 20, 'mobileoffice/CampusInquiry/CampusInquiry', '4', isStaff),
    entry('站点查询', 21, 'taskManage/taskSite/taskSitelist', '1', isOrganisationStaff),
    entry('推荐方查询', 22, 'mobileoffice/ChannelInquiry/ChannelIndex', '1', isOrganisationStaff),
    entry('数据统计', 7, '/pages_B/vivew/dataStatistics/dataStatistics', '4', isStaff),
  ],
  站点管理: [
    entry('校区管理', 23, 'mobileoffice/CampusManagement/campusIndex', '2', isSiteStaff, 'koru:apply:campus'),
    entry('考点管理', 24, 'mobileoffice/ExamineManagement/examineIndex', '4', isStaff, 'koru:apply:examine'),
    entry('合同管理', 25, 'mobileoffice/ContractManagement/contractIndex', '2', isSiteStaff),
  ],
  会员卡: [
    entry('会员发卡', 26, `${cardDesk}/merchHairpin/merchHairpin`, '2', isSiteStaff),
    entry('会员充值', 27, `${cardDesk}/merchRecharge/rechargeSearch`, '2', isSiteStaff),
    entry('会员消费', 28, `${cardDesk}/merchConsumption/consumptionSearch`, '2', isSiteStaff),
    entry('会员管理', 29, `${cardDesk}/memberShipList/memberShipList`, '4', isStaff, 'koru:member'),
    entry('交易明细', 30, `${cardDesk}/memberFlowList/memberFlowList`, '4', isStaff, 'koru:member:flow'),
  ],
  商城与课程: [
    entry('商户订单', 31, '/pages_C/vivew/deliveryManagement/deliveryManagement', '4', isStaff, 'koru:apply:delivery'),
    entry('优惠券发放', 32, 'mobileoffice/distributeCoupons/distributeCoupons', '4', isStaff),
    entry('评论确认', 33, 'mobileoffice/CourseReview/CourseReviewIndex', '1', isOrganisationStaff),
  ],
  推广: [
    entry('球员推荐', 34, 'player/playerPush/playerpushList', '3', holders(RECOMMENDS_PLAYERS), RECOMMENDS_PLAYERS),
    entry('推广海报', 35, 'coach/coachPush', '3', ({ roles }) =>
      roles.some(({ roleCode }) => roleCode === 'CHN_MERCH'),
    ),
  ],
}

/**
 * `path` is the last part of the page, `coachPush` in the case above. The permissions are those of
 * the person's codes that begin with `codes`, so `koru:member` also takes in the codes under
 * `koru:member:flow`. An entry without `codes` gets an empty list, whatever the person holds.
 */
const nodeOf = ({ permissions }: Person, { title, icon, page, gate, codes }: Entry): MenuNode => ({
  path: page.split('/').pop()!,
  component: page,
  permission: codes ?? '',
  imgUrl: `/files/sample/icon/${icon}.png`,
  meta: { title, forUserType: gate, permissions: permissions.filter((code) => codes && code.startsWith(codes)) },
})

/** A node for each task type that the person decides, with the codes that they hold there. */
function taskTypes(person: Person, taskOf: (step: Step) => string): MenuNode[] {
  return Object.values(reviews).flatMap(({ name, steps }) => {
    // Several steps may share a task. The set keeps one path for each, in the order of the steps,
    // and that order decides the titles below.
    const tasks = [...new Set(steps.map(taskOf))]
    return tasks.flatMap((path, at) => {
      // The steps behind this path that the person may take; when there are none, the path is left
      // out of the result.
      const own = steps.filter((step) => taskOf(step) === path && mayTake(person, step))
      // A step's rights may include codes that this person lacks, so only those they hold go to
      // the page.
      const permissions = own.flatMap(({ rights }) => rights).filter((code) => person.permissions.includes(code))
      // With two paths, a name such as 退款申请 becomes 退款初审 for the first and 退款终审 for the second.
      // Any path after the first gets 终审, and a single path gets no ending.
      const shortTitle = name.replace(/申请$/, '') + (tasks.length > 1 ? (at ? '终审' : '初审') : '')
      return own.length ? [{ path, meta: { title: name, shortTitle, permissions } }] : []
    })
  })
}

function approvals(person: Person): MenuNode[] {
  // `page` serves twice: `taskFinish` leads to `taskManage/taskFinish/taskFinishlist`. `isStaff`
  // merely fills the entry's field, as `nodeOf` doesn't consult it.
  const list = (title: string, icon: number, page: string, children: MenuNode[]) => ({
    ...nodeOf(person, entry(title, icon, `taskManage/${page}/${page}list`, '3', isStaff)),
    children,
  })
  // Both lists rest on the same steps and differ only in the path that groups them. One is empty
  // exactly when the other is, so a look at `pending` decides for both.
  const pending = taskTypes(person, pendingTask)
  const finished = taskTypes(person, ({ task }) => task)
  return pending.length ? [list('未完成', 36, 'taskUnfinish', pending), list('已完成', 37, 'taskFinish', finished)] : []
}

/** What a person's rights open to them. Pages find the approvals by their place: first. */
export function menuOf(person: Person): MenuNode[] {
  const others = Object.entries(groups).map(([title, entries]) => ({
    title,
    children: entries.filter(({ shownTo }) => shownTo(person)).map((each) => nodeOf(person, each)),
  }))
  // Groups are filtered after they are joined, so a heading never stands over nothing, and a
  // person who may see no entry and take no step gets an empty array.
  return [{ title: '审批任务', children: approvals(person) }, ...others]
    .filter(({ children }) => children.length)
    .map(({ title, children }) => ({ path: '', meta: { title }, children }))
}
