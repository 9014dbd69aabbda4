/*
 * Shapes the statistics answers into named figures, cards and waiting lists that a view can draw
 * in order. Totals for a day, month and year go through `byPeriod`, which composes the field
 * names, while the other blocks are mapped by hand. Values pass through unformatted, so a missing
 * one stays missing.
 */
import { $timeDifference, slashDate } from '@/common/lib/time'
import type { Maybe } from '@/records/envelope'
import type { BasicData, Families, Turnover, WaitingItems } from '@/records/statistics'

export interface Figure {
  name: string
  value: Maybe<number | string>
}

/**
 * The key order of the literal is the display order. A label that is a plain integer would jump to
 * the front; '3X3球员' does not.
 */
const figures = (values: Record<string, Figure['value']>): Figure[] =>
  Object.entries(values).map(([name, value]) => ({ name, value }))

/**
 * The first part is a prefix of the answer's field names: 'day' with 'RefundAmountTotal' reads
 * `dayRefundAmountTotal`.
 */
const periods = [
  ['day', '当日'],
  ['month', '当月'],
  ['year', '当年'],
] as const

/** One measure for today, this month and this year. */
const byPeriod = <Measure extends string>(
  block: Partial<Record<`${(typeof periods)[number][0]}${NoInfer<Measure>}`, Figure['value']>>,
  measure: Measure,
  name: string,
): Figure[] => periods.map(([period, when]) => ({ name: when + name, value: block[`${period}${measure}`] }))

/**
 * Without its block the result is the missing value itself, not an empty list, so callers must
 * allow for that.
 */
export const siteFigures = ({ merchMap: sites }: BasicData) =>
  sites &&
  figures({
    当日新增: sites.todayAdd,
    当月新增: sites.thisMonthAdd,
    未生效: sites.notEffectMerch,
    已生效: sites.effectMerch,
  })

export const userFigures = ({ userRegisterMap: users }: BasicData) =>
  users &&
  figures({
    当日新增: users.todayAdd,
    当月新增: users.thisMonthAdd,
    当年新增: users.yearAdd,
    累计用户: users.userRegisterTotal,
  })

/**
 * Unlike the sites and users, this gives all four figures even when blocks are missing, with
 * undefined values.
 */
export const peopleFigures = ({ playerMap, ththPlayerMap, coachMap, examMap }: BasicData) =>
  figures({
    青训球员: playerMap?.playerTotal,
    '3X3球员': ththPlayerMap?.playerTotal,
    教练员: coachMap?.userTypeTotal,
    考官: examMap?.userTypeTotal,
  })

export const turnoverFigures = (turnover: Turnover) => [
  ...byPeriod(turnover, 'Total', '交易金额'),
  ...byPeriod(turnover, 'RefundAmountTotal', '退款金额'),
]

/**
 * The order here is the order of the cards, and each key must match a field of `Families`.
 */
const families = [
  ['qxData', '青训赛事', '赛事(场)', '人数'],
  ['examData', '晋级测试', '测试(场)', '人数'],
  ['ththData', '3x3赛事', '赛事(场)', '球队'],
] as const

/** A card for each family of events that the answer has. */
export const formatGameList = (blocks: Families) =>
  families.flatMap(([key, title, eventUnit, signUpUnit]) => {
    const block = blocks[key]
    // An empty array vanishes in `flatMap`, so an absent family leaves no gap.
    if (!block) return []
    const dataList = [
      ...byPeriod(block, 'GoodsCount', `举办${eventUnit}`),
      ...byPeriod(block, 'SignCount', `报名${signUpUnit}`),
      ...byPeriod(block, 'OrderTotal', '交易金额'),
    ]
    return { title, logo: block.logo, dataList }
  })

/**
 * The elapsed time is worked out only from a known `since`; otherwise it is an empty text.
 */
const waitingRow = (title: string, since: Maybe<string>, info: string) => ({
  title,
  info,
  time: slashDate(since),
  timeFormat: since ? $timeDifference.Difference(since) : '',
})

/** What waits for a decision, and what waits to be shipped. */
export const waitingLists = ({ applyCount, shopCount }: WaitingItems) => [
  {
    name: '待审批',
    popupTitle: '待审批事项',
    icon: 'dingdan',
    color: 'var(--warning-color)',
    rows: (applyCount ?? []).map((item) => waitingRow(item.businessName, item.applyTime, item.businessType)),
  },
  {
    name: '待发货',
    popupTitle: '待发货订单',
    icon: 'truck',
    color: 'var(--themes-color)',
    rows: (shopCount ?? []).map((order) =>
      waitingRow(order.goodsName, order.createdTime, [order.receiveAddress, order.receiveName].join(' ')),
    ),
  },
]

export type WaitingList = ReturnType<typeof waitingLists>[number]
