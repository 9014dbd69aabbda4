import type { Locator, Page } from '@playwright/test'
import type { PushPayload } from '@/records/message'
import type { Fault } from '../../server/core/faults'

/** Keys and values as the app keeps them on the phone. */
type Stored = Record<string, unknown>

/** The app in a browser, and the server's developer desk beside it. */
export class App {
  constructor(
    readonly page: Page,
    readonly address: string,
  ) {}

  /** The page in front; the ones below it are in the document too. */
  get top(): Locator {
    return this.page.locator('.page-view:visible').last()
  }

  async desk<Answer>(method: 'GET' | 'POST' | 'DELETE', path: string, data?: object): Promise<Answer> {
    const response = await this.page.request.fetch(`${this.address}/dev/api/${path}`, { method, data })
    if (!response.ok()) throw new Error(`${path}: ${response.status()} ${await response.text()}`)
    return response.json()
  }

  /** Prepares what the phone has kept before the app starts. Consent is given, unless the test wants it asked for. */
  async remember(stored: Stored): Promise<void> {
    await this.page.goto(`${this.address}/static/img/zw_2.png`)
    await this.page.evaluate((entries) => {
      for (const [key, value] of entries) localStorage.setItem(key, JSON.stringify(value))
    }, Object.entries({ consent: true, ...stored }))
  }

  /** Starts the app, as a visitor or as the person with this phone number. */
  async start({ as, stored = {} }: { as?: string; stored?: Stored } = {}): Promise<void> {
    const login = as ? await this.desk<{ token: string }>('POST', 'sign-in', { phone: as }) : undefined
    const { token: Token, ...records } = login ?? {}
    await this.remember({ ...(login && { Token, ...records }), ...stored })
    await this.page.goto(this.address)
    await this.top.waitFor()
  }

  /** Opens a page over the home tab, as a reload would bring it back. */
  async open(path: string, query: Record<string, string> = {}): Promise<void> {
    await this.page.evaluate(
      ([path, query]) => history.pushState({ depth: 1, path, query }, '', path),
      [path, query] as const,
    )
    await this.page.reload()
    await this.page.locator(`.page-view[data-route="${path}"]`).waitFor()
  }

  /** Sends a push message to this installation. */
  async push(payload: PushPayload): Promise<void> {
    while (!(await this.stored('registerID'))) await this.page.waitForTimeout(50)
    await this.desk('POST', 'push', { clientId: await this.stored('registerID'), message: { payload } })
  }

  /** Spoils the next answers of a path, to see what the app makes of it. */
  fault(fault: Fault): Promise<unknown> {
    return this.desk('POST', 'faults', fault)
  }

  /** What the phone has kept under a key. */
  stored(key: string): Promise<unknown> {
    return this.page.evaluate((name) => JSON.parse(localStorage.getItem(name) ?? 'null'), key)
  }
}
