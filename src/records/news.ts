import type { PageQuery } from './envelope'

/** The organisation's news (`conInfo`). */
export interface NewsItem {
  id: string
  title: string
  /** Addresses joined by ",", or a JSON list. */
  thumbnail: string
  publishTime: string
  /** A route or a web address that stands in for the news page. */
  contentUrl: string
  hitsNumber: number
  sharesNumber: number
  likeNumber: number
  /** 1: by who asks. */
  likeStatus: number
  collectionNumber: number
  collectStatus: number
}

export interface NewsDetail extends NewsItem {
  /** HTML. */
  content?: string | null
}

export interface NewsQuery extends PageQuery {
  orgCode: string
  merchNo: string
  category: string
  /** The home tab's city. */
  appletCityCode: string
}

/** The photo album of an event (`koruWonderfulReview`). */
export interface Review {
  id: string
  title: string
  shortTitle: string
  thumbnail: string
  hitNums: number
}

export interface ReviewQuery extends PageQuery {
  orgCode: string
  merchNo: string
  provinceCode: string
  cityCode: string
  appletCityCode: string
}
