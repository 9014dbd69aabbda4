/*
 * Answers from one table which type a task belongs to, how its card looks and how its finished
 * list is fetched. A menu code finds its type through `tabs`; a row finds it through `rows`, or
 * through the tab codes where a type gives no `rows`. The type then leads to its page, its path
 * and its card.
 */
import { isCode } from '@/common/lib/codes'
import { readAddresses } from '@/common/lib/files'
import { placeNames } from '@/common/lib/text'
import { readStored } from '@/platform/phone/storage'
import type { Task } from '@/records/tasks'
import type { PageName } from '../pages'
import { timeFilter } from './times'

interface Line {
  /** Of the icon font. */
  icon: string
  text?: string
  aside?: string
}

/** What a row shows under its type and time. */
export interface Card {
  headline?: string
  aside?: string
  picture?: string
  lines: Line[]
}

interface TaskType {
  page: PageName
  /** Its codes in the menu, each with the body that asks for its finished list. */
  tabs: Partial<Record<string, object>>
  /** The codes of its rows, where they are others. */
  rows?: string[]
  /**
   * Shared by the type's tabs; the body that stands beside each code in `tabs` is what can tell
   * their lists apart.
   */
  finishedPath: string
  /**
   * `finished` tells which of the two lists the card is for, as some cards show different things
   * there.
   */
  card(task: Task, finished: boolean): Card
}

const line = (icon: string, text?: string): Line => ({ icon, text })
const region = (task: Task) => line('location', placeNames(task).join(' '))
/**
 * Gives no line unless province, city and area are all known, whereas `region` makes a line from
 * whatever there is.
 */
const wholeRegion = (task: Task) => (task.provinceName && task.cityName && task.areaName ? [region(task)] : [])
/**
 * Every code but 3 and 1 ends as '文章'.
 */
const postKind = ({ createStyle }: Task) =>
  isCode(createStyle, 3) ? '短视频' : isCode(createStyle, 1) ? '想法' : '文章'

const words = (task: Task): Card => ({ headline: task.title, lines: [line('geren', task.authorName)] })
const event = (task: Task): Card => ({
  headline: task.goodsName,
  lines: [line('building', task.merchName), ...wholeRegion(task)],
})

/**
 * For example, 'koruCoachApply' gives '/koru/mobile/koruCoachApply/getFinishList'.
 */
const finishList = (record: string) => `/koru/mobile/${record}/getFinishList`
const content = '/context/mobile/conInformation/getFinish'
/**
 * The two steps of one type share a path and differ by `auditType`: the first code asks with '1',
 * the last with '2'.
 */
const bySteps = (first: string, last: string) => ({ [first]: { auditType: '1' }, [last]: { auditType: '2' } })

/**
 * The first entry that has a code wins, so no code may stand in two entries.
 */
const types: TaskType[] = [
  {
    page: 'addSite',
    tabs: { 'koru:apply:merch:committee': { isCommit: '0' }, 'koru:apply:merch:operation': { isCommit: '1' } },
    finishedPath: finishList('koruExamMerchApply'),
    card: (task) => ({ headline: task.name, lines: [line('trophy', task.levelGroup), region(task)] }),
  },
  {
    page: 'appendLevel',
    tabs: bySteps('koru:apply:merch:level:committee', 'koru:apply:merch:level:operation'),
    finishedPath: finishList('koruExamMerchLevelApply'),
    card: (task) => ({ headline: task.merchName, lines: [line('trophy', task.levelGroup), region(task)] }),
  },
  {
    page: 'addCoach',
    tabs: { 'koru:apply:coach': {} },
    finishedPath: finishList('koruCoachApply'),
    card: (task) => ({ headline: task.name, lines: [line('card', task.certName)] }),
  },
  {
    page: 'addChannel',
    tabs: { 'koru:apply:chnMerch': {} },
    finishedPath: finishList('koruChnMerchApply'),
    // The pending card drops an incomplete region; the finished one shows the part that is known.
    card: (task, finished) => ({
      headline: task.name,
      aside: task.merchType,
      lines: finished ? [region(task)] : wholeRegion(task),
    }),
  },
  {
    page: 'addToSite',
    tabs: { 'koru:apply:joinMerch': {} },
    finishedPath: finishList('koruUserMerchApply'),
    // A missing age, or 0, leaves the aside empty instead of showing a bare '岁'.
    card: ({ name, age, certName }) => ({
      headline: name,
      aside: age ? `${age}岁` : '',
      lines: [line('card', certName)],
    }),
  },
  {
    page: 'addChallenge',
    tabs: bySteps('koru:apply:challengeregion', 'koru:apply:challenge'),
    finishedPath: finishList('koruExamApply'),
    // The calendar line stays even when a time is missing, but then has an empty text.
    card: (task, finished) => ({
      headline: task.name,
      aside: finished ? '' : task.levelGroup,
      lines: [line('building', task.merchName), line('calendar', timeFilter(task.startTime, task.endTime))],
    }),
  },
  {
    page: 'refund',
    tabs: bySteps('koru:apply:refund:committee', 'koru:apply:refund:operation'),
    rows: ['koru:apply:refund:merch:detail', 'koru:apply:refund:org:detail'],
    finishedPath: finishList('koruRefundApply'),
    // The row's own code decides whose name is shown: `certName` for a refund at the organisation,
    // `merchName` for the others.
    card: (task) => ({
      headline: task.name,
      lines: [
        line('ticket', task.goodsName),
        line('building', task.applyCate === 'koru:apply:refund:org:detail' ? task.certName : task.merchName),
        line('comment', task.refundInfo),
      ],
    }),
  },
  {
    page: 'Trade',
    tabs: { 'con:ent:apply': {} },
    finishedPath: '/context/mobile/conEntAccountApply/getFinish',
    card: (task) => ({ headline: task.merchName, lines: wholeRegion(task) }),
  },
  {
    page: 'unitCont',
    tabs: { 'con:info': { auditCate: '1' } },
    finishedPath: content,
    // Only the first address in `thumbnail` becomes the picture.
    card: (task) => ({
      headline: task.title,
      picture: readAddresses(task.thumbnail)[0],
      lines: [{ ...line('geren', task.authorName), aside: postKind(task) }],
    }),
  },
  { page: 'unitComment', tabs: { 'con:info:comment': { auditCate: '2' } }, finishedPath: content, card: words },
  { page: 'Reply', tabs: { 'con:info:comment:reply': { auditCate: '3' } }, finishedPath: content, card: words },
  { page: 'Match', tabs: { 'thth:goods': {} }, finishedPath: finishList('ththGoodsInfo'), card: event },
  {
    page: 'youthGame',
    tabs: { 'qx:goods:committee': {}, 'qx:goods:operation': {} },
    finishedPath: finishList('qxGoodsInfo'),
    card: event,
  },
]

/**
 * Undefined for a code that no entry lists, which callers have to expect.
 */
export const typeOfTab = (code: string) => types.find(({ tabs }) => code in tabs)

/**
 * `rows` replaces the tab codes and doesn't add to them: 'koru:apply:refund:org:detail' finds the
 * refund type, while 'koru:apply:refund:operation' on a row finds nothing.
 */
export const typeOfRow = ({ applyCate }: Task) =>
  types.find(({ tabs, rows = Object.keys(tabs) }) => rows.includes(applyCate))

/** Path and body of a tab's finished list; nothing for a type that the app doesn't know. */
export function finishedCall(code: string): [path: string, body: object] | undefined {
  const type = typeOfTab(code)
  if (!type) return undefined
  // The community's lists come in pages, and by reviewer.
  const paging = { pageNum: '1', pageSize: '500', registerId: readStored('userData')?.registerUserId }
  // 'con:info' sends `pageNum` '1', `pageSize` '500', the reviewer's `registerId` and `auditCate`
  // '1'; 'koru:apply:coach' sends an empty body. No further page is asked for, so a community list
  // ends at 500 rows.
  return [type.finishedPath, { ...(code.startsWith('con:') && paging), ...type.tabs[code] }]
}
