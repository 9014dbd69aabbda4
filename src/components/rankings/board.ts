import type { RankingRow } from '@/records/rankings'
import type { Figure } from '@/records/schedules'

interface RankLine {
  rank: Figure
  name?: string | null
  /** Under the name. */
  note?: string | null
  value: Figure
}

/** A kind of ranking: what its columns are called, what its rows show, and where a tap on one leads. */
export interface Board {
  heads: [rank: string, name: string, value: string]
  headsNeedRows?: boolean
  /** Players have a photo, alone, with the mark of their sex, or the first three in a frame. */
  photo?: 'plain' | 'marked' | 'framed'
  line: (row: RankingRow) => RankLine
  open: (row: RankingRow) => void
}
