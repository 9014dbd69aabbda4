import type { CreateStyle } from './community'
import type { RegionFields } from './places'

/** What a task's card shows. Each kind of application fills in some of it. */
export interface TaskFace extends Partial<RegionFields> {
  name?: string
  merchName?: string
  goodsName?: string
  /** By name, as "U4-U9". */
  levelGroup?: string
  certName?: string
  /** Of a recommender: "个人" or "企业". */
  merchType?: string
  age?: number
  startTime?: string
  endTime?: string
  refundInfo?: string
  title?: string
  authorName?: string
  createStyle?: CreateStyle
  thumbnail?: string
}

/** A row of the pending or the finished list. */
export interface Task extends TaskFace {
  id: string
  applyNo: string
  /** Its task type. Refunds have two codes of their own, by who sold the order. */
  applyCate: string
  applyCateName: string
  applyTime: string
}
