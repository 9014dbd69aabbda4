/** What a message says of the record that it is about. */
export interface MessageExtras {
  id?: string
  goodsId?: string
  sort?: string
  orderId?: string
  orderNoMerch?: string
  teamSignNo?: string
  /** "1": the page needs a complete personal profile. */
  isUserPerfect?: string | number
  /** Set for community posts: "1" idea, "2" article, "3" short video. */
  createStyle?: string | number
}

/** What a push message, or an entry of the message list, says of its target. */
export interface PushPayload {
  /** Route of the page, without its leading "/". A community post needs none. */
  url?: string | null
  extrasMap: MessageExtras
}

/** An entry of the message list (`koruUserMessage`). */
export interface UserMessage {
  id: string
  messageTitle: string
  messageSketch: string
  messageContext: string
  createdTime: string
  /** "0" unread; anything else is read. */
  status: string | number
  /** Route of the page that the message leads to, without its leading "/"; empty when there is none. */
  redirectUrl: string
  /** `MessageExtras` as JSON text. */
  extrasInfo: string
}
