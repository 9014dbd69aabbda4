import type { RoutePath } from '@/config/routes'
import type { App, Opening } from './app'

export interface Visit extends Opening {
  /** Texts of the sample data that must be on screen; what a field holds counts too. White space is read as one blank. */
  shows: string | RegExp | (string | RegExp)[]
}

/** How the walk opens a page, and what it must find there. */
export interface Row extends Visit {
  route: RoutePath
  /** Tells the rows of one page apart. */
  variant?: string
  /** Runs once, before the app starts: makes or looks up records with `app.call`. What it gives replaces the row's own. */
  prepare?: (app: App) => Promise<Partial<Visit>>
  /** What the user does on the page before it shows anything, such as a search. Runs at both openings. */
  act?: (app: App) => Promise<unknown>
}
