import type { Fault } from '../../server/core/faults'
import type { App } from './app'

/** What a browser says in the console of lost answers. */
export const lostAnswers = /ERR_(EMPTY_RESPONSE|CONNECTION_RESET)/

/** Taps while these paths have their faults, reads that no answer came, and taps again once the network is back. */
export async function tapAgain(app: App, faults: Record<string, Fault['kind']>, tap: () => Promise<unknown>) {
  // What the page itself still asks for must not be lost.
  await app.page.waitForLoadState('networkidle')
  // The browser repeats a dropped call on each connection that it has kept open.
  for (const [path, kind] of Object.entries(faults)) await app.fault({ path, kind, times: kind === 'drop' ? 999 : 1 })
  await tap()
  await app.says('网络异常,请重试')
  await app.desk('DELETE', 'faults')
  await tap()
}
