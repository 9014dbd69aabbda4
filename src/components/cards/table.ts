/** A column's name over the name of its second line. */
export interface Head {
  text: string
  note?: string
  /** Only where a tap sorts by it. */
  order?: 'none' | 'ascending' | 'descending'
}

export interface Line {
  text: string
  urgent?: boolean
}

/** A value, perhaps over a smaller one. */
export type Cell = Line[]
