import { expect, type Locator, type Page } from '@playwright/test'
import type { Envelope } from '@/records/envelope'
import type { PushPayload } from '@/records/message'
import type { Fault } from '../../server/core/faults'
import { signed } from '../../server/signed'

/** Keys and values as the app keeps them on the phone. */
type Stored = Record<string, unknown>

/** What the opener sends to a page: each event's name with its payload. */
type Events = Record<string, unknown>

/** Who starts the app, and what its first page is opened with. */
export interface Opening {
  /** A phone number; without one, a visitor. */
  as?: string
  stored?: Stored
  query?: Record<string, string>
  events?: Events
}

/** A page as the browser's history keeps it. */
export const entryOf = (path: string, query: Opening['query'] = {}, events: Events = {}) => ({
  path,
  query,
  letters: Object.entries(events).map(([event, payload]) => ({ event, payload: JSON.stringify(payload ?? null) })),
})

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

  private signIn(phone: string) {
    return this.desk<{ token: string }>('POST', 'sign-in', { phone })
  }

  /** Calls the server past the app, as the person with this phone number or as a visitor. Gives `data`; a refusal throws. */
  async call<Data>(
    as: string | undefined,
    method: 'GET' | 'POST' | 'PUT' | 'DELETE',
    path: string,
    body?: object,
  ): Promise<Data> {
    const headers = { ...signed(method, path.replace(/\?.*/, '')), token: as ? (await this.signIn(as)).token : '' }
    const response = await this.page.request.fetch(`${this.address}/gateway${path}`, { method, headers, data: body })
    const { code, msg, data }: Envelope<Data> = await response.json()
    if (Number(code) !== 200) throw new Error(`${path}: ${code} ${msg}`)
    return data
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

  /** What the phone keeps of this person's login; of a visitor, nothing. */
  async loginOf(as: string | undefined): Promise<Stored> {
    if (!as) return {}
    const { token: Token, ...records } = await this.signIn(as)
    return { Token, ...records }
  }

  /** Starts the app on the home tab, or `at` a page over it. */
  async start({ as, stored = {}, at, query, events }: Opening & { at?: string } = {}): Promise<void> {
    await this.remember({ ...(await this.loginOf(as)), ...stored })
    if (at) {
      const entry = { depth: 0, ...entryOf(at, query, events) }
      await this.page.evaluate((entry) => history.replaceState(entry, '', entry.path), entry)
      await this.page.reload()
    } else await this.page.goto(this.address)
    await this.top.waitFor()
  }

  /** Opens a page over the home tab, as a reload would bring it back. */
  async open(path: string, query?: Opening['query'], events?: Events): Promise<void> {
    const entry = { depth: 1, ...entryOf(path, query, events) }
    await this.page.evaluate((entry) => history.pushState(entry, '', entry.path), entry)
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

  /** Taps a tab of the page in front by its whole name. */
  tab(name: string): Promise<void> {
    return this.top.getByRole('tab', { name, exact: true }).click()
  }

  /** Waits until this page is in front, with exactly this query where one is given. */
  async isAt(path: string, query?: object): Promise<void> {
    await expect(this.top).toHaveAttribute('data-route', path)
    if (query) await expect.poll(() => this.page.evaluate(() => history.state.query)).toEqual(query)
  }

  /** Waits until the page in front has this text in it. */
  shows(text: string | RegExp): Promise<void> {
    return expect(this.top).toContainText(text)
  }

  /** Waits for a toast with this text in it. */
  says(text: string): Promise<void> {
    return expect(this.page.getByRole('alert').getByText(text)).toBeVisible()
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

  /** Has a path give this `data` in place of its own, once or so many times. */
  answer(path: string, data: unknown, times?: number): Promise<unknown> {
    return this.fault({ path, kind: 'refuse', code: 200, data, times })
  }

  /** Has the server send null or an empty text for whatever is empty, until the test ends. */
  sendNulls(on = true): Promise<unknown> {
    return this.desk('POST', 'nulls', { on })
  }

  /** What the phone has kept under a key. */
  stored<Value = unknown>(key: string): Promise<Value> {
    return this.page.evaluate((name) => JSON.parse(localStorage.getItem(name) ?? 'null'), key)
  }
}
