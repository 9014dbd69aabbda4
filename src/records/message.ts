/** What a push message, or an entry of the message list, says of its target. */
export interface PushPayload {
  /** Route of the page, without its leading "/". */
  url: string
  extrasMap: {
    id?: string
    goodsId?: string
    sort?: string
    orderId?: string
    orderNoMerch?: string
    teamSignNo?: string
    /** "1": the page needs a complete personal profile. */
    isUserPerfect?: string
    /** Set for community posts: "1" idea, "2" article, "3" short video. */
    createStyle?: string
  }
}
