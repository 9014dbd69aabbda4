import type { CountEvent } from '@/common/lib/counts'
import type { Post } from '@/records/community'
import type { Reel } from './posts'

export interface CardProps extends Reel {
  item: Post
  /** With the time of its making in place of its publication. */
  isMy?: boolean
  showAudit?: boolean
  showDelete?: boolean
  /** A tap on the author opens their home page, unless the audit state is shown. */
  showOthers?: boolean
}

/** Whoever shows a card applies the counts that it reports to `item`. */
export interface CardEvents {
  calCount: [event: CountEvent]
  deleteCard: [item: Post]
}
