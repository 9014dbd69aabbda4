import { spawn, type StdioOptions } from 'node:child_process'
import { once } from 'node:events'
import { createServer, type AddressInfo } from 'node:net'
import { expect } from '@playwright/test'
import { entryOf, type App, type Opening } from './app'
import { findProgram, phone } from './browser'
import type { Visit } from './row'
import { readText } from './screen'

/** WebKit is the engine of every browser on an iPhone. Debian has a build of it, which WebDriver drives. */
export const hasWebKit = () => Boolean(findProgram('WebKitWebDriver') && findProgram('Xvfb'))

/** This build draws without a graphics card, which takes a busy machine long. */
const patiently = { timeout: 20_000 }

/** Starts a program that ends with the tests, whatever becomes of them. */
function start(program: string, args: string[], stdio: StdioOptions, env = process.env) {
  const child = spawn(program, args, { stdio, env })
  const stop = () => void child.kill()
  process.once('exit', stop)
  return { child, stop }
}

async function findFreePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return port
}

export type WebKit = Awaited<ReturnType<typeof startWebKit>>

/** Opens a window of this engine on a screen that nobody sees. */
export async function startWebKit() {
  const screen = start(
    'Xvfb',
    ['-displayfd', '3', '-screen', '0', '500x1000x24'],
    ['ignore', 'ignore', 'ignore', 'pipe'],
  )
  const [display] = await once(screen.child.stdio[3]!, 'data')
  const port = await findFreePort()
  const driver = start('WebKitWebDriver', [`--port=${port}`], 'ignore', {
    ...process.env,
    TZ: phone.timezoneId,
    DISPLAY: `:${String(display).trim()}`,
  })
  let session = ''

  async function ask<Answer>(method: 'GET' | 'POST' | 'DELETE', path: string, body?: object): Promise<Answer> {
    const address = `http://127.0.0.1:${port}${session}${path}`
    const response = await fetch(address, { method, body: body && JSON.stringify(body) })
    const { value } = await response.json()
    if (value?.error) throw new Error(`${path}: ${value.error} ${value.message}`)
    return value
  }

  await expect(() => ask('GET', '/status')).toPass()
  const { sessionId } = await ask<{ sessionId: string }>('POST', '/session', { capabilities: {} })
  session = `/session/${sessionId}`
  await ask('POST', '/window/rect', { x: 0, y: 0, width: 390, height: 882 })

  /** Runs a function in the page, which may give a promise. */
  const run = <Args extends unknown[], Result>(work: (...args: Args) => Result, ...args: Args) =>
    ask<Awaited<Result>>('POST', '/execute/sync', { script: `return (${work})(...arguments)`, args })

  return {
    run,

    /** Waits until a function in the page gives true. */
    until: (holds: () => boolean) => expect.poll(() => run(holds), patiently).toBe(true),

    /** Starts the app with this page in front. */
    async open(app: App, route: string, { as, stored, query, events }: Opening = {}) {
      await ask('POST', '/url', { url: `${app.address}/static/img/zw_2.png` })
      await run(
        (entries, entry) => {
          localStorage.clear()
          for (const [key, value] of entries) localStorage.setItem(key, JSON.stringify(value))
          history.replaceState(entry, '', entry.path)
        },
        Object.entries({ consent: true, ...(await app.loginOf(as)), ...stored }),
        { depth: 0, ...entryOf(route, query, events) },
      )
      await ask('POST', '/refresh', {})
    },

    async shows(samples: Visit['shows']) {
      for (const sample of [samples].flat()) await expect.poll(() => run(readText), patiently).toMatch(sample)
    },

    /** Taps a button by its text. */
    async tap(text: string) {
      const place = { using: 'xpath', value: `(//button[normalize-space()="${text}"])[last()]` }
      const isMoving = () => document.querySelector('[class*="-enter-active"]') !== null
      await expect(async () => {
        const button = await ask<Record<string, string>>('POST', '/element', place)
        expect(await run(isMoving)).toBe(false)
        await ask('POST', `/element/${Object.values(button)[0]}/click`, {})
      }).toPass(patiently)
    },

    picture: async () => Buffer.from(await ask<string>('GET', '/screenshot'), 'base64'),

    async stop() {
      // This closes the window.
      await ask('DELETE', '').catch(() => {})
      driver.stop()
      screen.stop()
    },
  }
}
