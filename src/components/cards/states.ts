import type { Code } from '@/common/lib/codes'
import type { CardStatus, CardUse } from '@/records/cards'

/** What a card's status decides. */
interface Standing {
  /** The desk recharges and debits it. Otherwise it shows as stopped. */
  served: boolean
  /** Its holder finds it on the mine tab. */
  shownToHolder: boolean
}

const standings: Record<CardStatus, Standing> = {
  0: { served: false, shownToHolder: false },
  1: { served: true, shownToHolder: true },
}

/** What the use of a card decides. */
interface Remainder {
  /** There is nothing left to use, which shows in red. */
  spent: boolean
  /** It has expired: its face has lost its colours, and says so. */
  faded: boolean
}

const remainders: Record<CardUse, Remainder> = {
  0: { spent: false, faded: false },
  1: { spent: false, faded: false },
  2: { spent: true, faded: true },
  3: { spent: true, faded: false },
}

// The server may know more than the app.
const byStatus: Partial<Record<string, Standing>> = standings
const byUse: Partial<Record<string, Remainder>> = remainders

export const standingOf = ({ status }: { status: Code }): Standing | undefined => byStatus[String(status)]

export const remainderOf = ({ useStatus }: { useStatus: Code }): Remainder | undefined => byUse[String(useStatus)]

/** The statuses of the cards on the mine tab, joined by ",". */
export const shownToHolder = Object.entries(standings)
  .flatMap(([status, standing]) => (standing.shownToHolder ? status : []))
  .join()
