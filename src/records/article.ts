/**
 * Plain data for one titled text, with no checks at run time.
 */
export interface Article {
  businessCode: string
  contentTitle: string
  /** HTML. */
  contentInfo: string
}
