import { pagesBelow, type Page } from '@/platform/pages'
import type { CountEvent } from './counts'

/** A page, or a part of one, that keeps its items in step with counts made elsewhere. */
export interface CountHost {
  calCountCB: (event: CountEvent) => void
}

/**
 * Tells the pages below of a count. `page` is where it was made: by the time the server has answered, the user may have
 * gone on, and that page, which knows already, would be told again.
 */
export const clacSendPage = (event: CountEvent, page?: Page): void =>
  pagesBelow<CountHost>(page).forEach((host) => host.calCountCB?.(event))
