import type { Maybe } from '@/records/envelope'

/** An ID photo, a logo or venue, a card or licence; or each uncut: in a row that scrolls sideways, or across the card. */
export type PictureShape = 'portrait' | 'square' | 'wide' | 'whole' | 'full'

interface Labelled {
  label: string
  /** Small print under the label. */
  hint?: string
  /** Left out when it is empty, in place of reading "-". */
  optional?: boolean
}

interface TextRow extends Labelled {
  value: Maybe<string | number>
  /** A passage: it stands under its label. */
  long?: boolean
}

interface PictureRow extends Labelled {
  /** One field of the record or several, each an address, addresses joined by "," or a JSON list. */
  pictures: Maybe<string> | Maybe<string>[]
  shape?: PictureShape
  /** The fields hold videos. */
  videos?: boolean
  /** A tap shows that picture alone, not the others of the row with it. */
  apart?: boolean
}

/** A row of a `RecordCard`. */
export type RecordRow = TextRow | PictureRow
