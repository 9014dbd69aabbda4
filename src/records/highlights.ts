import type { PageQuery } from './envelope'

/** Photos of an event: "1" promotion test, "2" youth game, "3" 3x3 competition. */
export interface HighlightsQuery extends PageQuery {
  category: string | number
  goodsId: string | number
  businessType: 1
  fileType: '1'
  sortMode: 0
}

export interface Highlights {
  /** The event's highlight review. */
  id: string
  koruResourceFileList: { fileUrl: string }[]
}
