export interface Banner {
  imgUrl: string
  /** A web address, a route of the app, or empty. */
  adUrl: string
}

export interface BannerQuery {
  orgCode: string
  merchNo: string
  imgType: 'headImg'
  /** 2 is the app. */
  channelType: number
}

/** The code of a team that looks for players, and what its event page gets to know of it. */
export interface TeamInvitation {
  teamSignNo?: string
  attrId?: string
  goodsId?: string
  /** "4" 3x3 competition, "6" youth game. */
  qrCodeType?: string
}

/** An article of the catalogue, told by its entry. */
export interface CatalogArticle {
  /** HTML. */
  contentInfo: string
}
