/*
 * Opens the chosen pages of the walk twice in the same browser and compares the memory after each
 * round, so that what pages leave behind shows up as growth. The visits are put together in Node
 * first; the app then starts on the workbench page, whose global remote opens them one by one.
 * Each round ends with a reading of the script heap, nodes and listeners.
 */
import type { CDPSession } from '@playwright/test'
import type { App, Opening } from '../support/app'
import { watchScreen } from '../support/screen'
import { steps } from '../support/walk'
import { onPhone, type Phone } from './phone'
import type { Figure, Settings } from './table'

/** What `src/workbench/remote.vue` hands over. */
declare const remote: {
  navigateTo: (route: string, query?: object) => Promise<{ emit: (event: string, payload: unknown) => void }>
  switchTab: (route: string) => Promise<void>
  restoreSession: () => void
}

interface Visit extends Opening {
  route: string
}

const HOME = '/pages/index/index'

/** Runs in the browser. */
async function open({ route, stored = {}, query, events = {} }: Visit) {
  // Without this a visit that stores no login would run under the previous one's.
  for (const key of ['Token', 'userData', 'permissionsList']) localStorage.removeItem(key)
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, JSON.stringify(value))
  remote.restoreSession()
  // A tab isn't opened, and it stays when it is left.
  const page = await remote.navigateTo(route, query).catch(() => remote.switchTab(route))
  // switchTab gives nothing to emit on, so a tab gets no events.
  for (const [event, payload] of Object.entries(events)) page?.emit(event, payload)
}

/** Every face of every page, as the walk opens it. */
async function prepareVisits(app: App, only: string): Promise<Visit[]> {
  const visits: Visit[] = []
  for (const row of steps.flatMap(({ file, row }) => (file.includes(only) ? [row] : []))) {
    // What prepare returns wins over the row's own fields, and below, the row's stored values win
    // over the login's.
    const { route, as, stored, query, events } = { ...row, ...(await row.prepare?.(app)) }
    visits.push({ route, query, events, stored: { ...(await app.loginOf(as)), ...stored } })
  }
  return visits
}

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  nodes: number[]
}

/** The browser compiles a function to machine code once it has run often enough: that part of the memory is no leak. */
async function compiledBytes(devtools: CDPSession): Promise<number> {
  let text = ''
  const add = ({ chunk }: { chunk: string }) => (text += chunk)
  devtools.on('HeapProfiler.addHeapSnapshotChunk', add)
  await devtools.send('HeapProfiler.takeHeapSnapshot')
  devtools.off('HeapProfiler.addHeapSnapshotChunk', add)
  // The chunks are parts of one JSON text, complete once the command has answered.
  const { snapshot, nodes }: Snapshot = JSON.parse(text)
  const { node_fields: fields, node_types: types } = snapshot.meta
  const code = types[0].indexOf('code')
  const size = fields.indexOf('self_size')
  let bytes = 0
  // nodes is one flat list with the type first in each node. With four fields and self_size at
  // index 3, the third node would start at 8 and have its size at 11.
  for (let at = 0; at < nodes.length; at += fields.length) if (nodes[at] === code) bytes += nodes[at + size]!
  return bytes
}

async function readMemory(devtools: CDPSession) {
  // Elements go in the collection after the one that takes their scripts.
  for (let count = 0; count < 3; count++) await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  const { nodes, jsEventListeners } = await devtools.send('Memory.getDOMCounters')
  const data = usedSize - (await compiledBytes(devtools))
  return { all: Math.round(usedSize / 1024), data: Math.round(data / 1024), nodes, listeners: jsEventListeners }
}

async function openAll({ app, page, devtools }: Phone, only: string): Promise<Figure[]> {
  const screen = await watchScreen(app)
  const visits = await prepareVisits(app, only)
  await app.start({ at: '/workbench/remote' })
  await page.waitForFunction('globalThis.remote')

  async function round() {
    for (const visit of visits) {
      // open is sent to the page as text, so it can use only its argument and the page's globals.
      await page.evaluate(open, visit)
      await screen.settled()
      await page.evaluate((home) => remote.switchTab(home), HOME)
    }
    // The last toast and the last page's way out.
    await page.waitForTimeout(3000)
    return readMemory(devtools)
  }

  // Modules loaded in the first round stay in memory, so the growth is taken from here and not
  // from the start.
  const once = await round()
  const twice = await round()
  // For example, 40000 KB after once and 41000 after twice is a growth of 2.5 %, within the aim of
  // 5.
  const growth = (of: keyof typeof once, name: string): Figure => ({
    name: `${name}: ${once[of]} after once, ${twice[of]} after twice`,
    value: (twice[of] / once[of] - 1) * 100,
    unit: '%',
    aim: 5,
  })
  return [
    { name: 'pages opened and closed', value: new Set(visits.map(({ route }) => route)).size, unit: '' },
    growth('all', 'KB of script memory'),
    growth('data', 'KB without compiled code'),
    growth('nodes', 'nodes'),
    growth('listeners', 'listeners'),
  ]
}

export const memory = ({ address, only }: Settings): Promise<Figure[]> =>
  onPhone(address, (phone) => openAll(phone, only), { slow: false })
