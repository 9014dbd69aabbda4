/** What the page hands to a view in its frame, together with the port on which the view reports. */
export interface Job {
  bytes: ArrayBuffer
  extension: string
  fitted: boolean
  /** The script of the view's worker, where it has one. */
  worker?: Blob
}

/** A wish for a `resource` comes with a port, which gets its bytes or nothing. */
export type Report = { drawn: true } | { failure: string } | { resource: string }
