/** The reply of every call to the organisation's server. `code` may arrive as text: compare by value. */
export interface Envelope<Data = unknown> {
  code: number | string
  msg: string
  data: Data
  /** Number of all rows, on paged lists. */
  totalCount?: number
  /** What all rows are worth in yuan, on lists of orders. */
  orderTotal?: number | string
}

/** A field that the server may leave out, or send as null. */
export type Maybe<Value> = Value | null | undefined

export interface PageQuery {
  pageNum?: number | string
  pageSize?: number | string
}
