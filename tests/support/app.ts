import { expect, type Locator, type Page } from '@playwright/test'
import type { PushPayload } from '@/records/message'
import type { Fault } from '../../server/core/faults'

/** Keys and values as the app keeps them on the phone. */
type Stored = Record<string, unknown>

/** Icons are signs of a font, so a browser takes them for a part of the name. */
const wholeName = (name: string | RegExp) =>
  typeof name === 'string'
    ? new RegExp(`^[\\s\\ue000-\\uf8ff]*${name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}[\\s\\ue000-\\uf8ff]*$`)
    : name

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
    await this.page.evaluate(
      (entries) => {
        for (const [key, value] of entries) localStorage.setItem(key, JSON.stringify(value))
      },
      Object.entries({ consent: true, ...stored }),
    )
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
    await this.page.evaluate(([path, query]) => history.pushState({ depth: 1, path, query }, '', path), [
      path,
      query,
    ] as const)
    await this.page.reload()
    await this.page.locator(`.page-view[data-route="${path}"]`).waitFor()
  }

  /** Taps a button by its whole name, or by a part as RegExp: the last one on screen, which lies over the others. */
  tap(name: string | RegExp): Promise<void> {
    return this.page
      .getByRole('button', { name: wholeName(name) })
      .locator('visible=true')
      .last()
      .click()
  }

  /** Waits until this page is in front, with exactly this query where one is given. */
  async isAt(path: string, query?: object): Promise<void> {
    await expect(this.top).toHaveAttribute('data-route', path)
    if (query) await expect.poll(() => this.page.evaluate(() => history.state.query)).toEqual(query)
  }

  /** Waits for a toast with this text in it. */
  says(text: string): Promise<void> {
    return expect(this.page.locator('.van-toast').getByText(text)).toBeVisible()
  }

  /** The SMS code that waits for a number. */
  async codeFor(phone: string): Promise<string> {
    return (await this.desk<{ code: string }>('GET', `code/${phone}`)).code
  }

  /** Sends a push message to this installation. */
  async push(payload: PushPayload): Promise<void> {
    await this.page.waitForFunction(() => localStorage.getItem('registerID'))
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
