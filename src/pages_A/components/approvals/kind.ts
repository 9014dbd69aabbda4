import type { RequestOptions } from '@/common/lib/request'
import type { Audited, AuditRecord, FormStatus } from '@/records/audit'
import type { Maybe } from '@/records/envelope'
import type { PageName } from './pages'
import type { Rights } from './rights'

/** What the blocks under a record show. A row without its value is left out. */
export interface Review {
  /** "申请时间" */
  time?: Maybe<string>
  /** "申请人姓名/电话" */
  name?: Maybe<string>
  phone?: Maybe<string>
  /** What the note field starts with. */
  note?: Maybe<string>
  history?: Maybe<AuditRecord[]>
  /** Over the history, in place of "审核详情". */
  historyTitle?: string
  /** The history's times stay as they come. */
  plainTimes?: boolean
}

/** What every application holds of its last decision. */
export interface Decided {
  auditStatus: FormStatus
  auditInfo: string
}

/** All in which the pending and the finished page of one kind of application differ from those of another. */
export interface ApprovalKind<Item extends Decided> {
  page: PageName
  load(id: string, options: RequestOptions): Promise<Item | null>
  /** The page closes when the server refuses its record. */
  closesWhenRefused?: boolean
  /** When the pending page gives way to the finished one; never, when not given. */
  handsOver?: 'decided' | 'approvedInMessage'
  /** The bar's title once the record is there. */
  title?(record: Item, finished: boolean): string | undefined
  review(record: Item, finished: boolean): Review
  rights: Rights
  /** What the reviewer has still to choose, as a message. The note is checked before it. */
  lacks?(record: Item, passes: boolean): string | undefined
  auditPath: string
  /** What a decision repeats of the application and the reviewer. */
  auditBody(record: Item): object
  /** What the reviewer chooses beside the note. A decision carries it too, and the application keeps it with a pass. */
  chosen?: (keyof Item)[]
}

/** The review of most kinds: the time of application stands on the pending page only. */
export const usualReview = (record: Partial<Audited>, finished: boolean): Review => ({
  time: finished ? undefined : record.applyTime,
  name: record.applyName,
  phone: record.applyPhone,
  history: record.auditRecords,
})
