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

export interface AlbumQuery extends PageQuery {
  /** The highlight review. */
  businessId: string
  businessType: 1
  sortMode: 0
}

export interface AlbumFile {
  fileUrl: string
  /** "1" photo, "2" video. */
  fileType: '1' | '2'
}
