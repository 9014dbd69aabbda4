/*
 * Runs `useList` against small in-memory servers and checks which rows stand in the list after
 * paging, failing, reloading and changing the query. The page is a stub without scrolling, so the
 * tests make each call themselves and await it. Every list is made in an effect scope, because the
 * signal that drops old answers is tied to one. Much of what is checked is state carried between
 * calls: the page last asked for, the last one that came, and the count.
 */
import { expect, test, vi } from 'vitest'
import { computed, effectScope } from 'vue'
import { calCountCBList } from '@/common/lib/counts'
import { useList } from './list'

/**
 * Vitest moves `vi.mock` above the imports, so what a factory uses has to be hoisted as well.
 * Without an implementation it returns at once, and drawing by steps doesn't wait.
 */
const drawn = vi.hoisted(() => vi.fn<() => Promise<void>>())
// A page without a `scroller` keeps `fillScreen` from loading further pages, which would upset the
// expected rows.
vi.mock('@/platform/pages', () => ({ usePage: () => ({}), onReachBottom() {}, onShow() {}, scrollPageTo() {}, drawn }))
vi.mock('@/platform/ui', () => ({ toast() {} }))
vi.mock('@/common/lib/session', () => ({}))
vi.mock('@/common/lib/signature', () => ({}))
vi.mock('@/common/lib/settings', () => ({ common: {} }))

/** Three pages of one row each, named after the query and the page. */
function threePages({ numbered = false } = {}) {
  const server = { query: 'a', refuses: false, wait: Promise.resolve() }
  const fetchPage = async ({ pageNum }: { pageNum: number }) => {
    // Read before the wait, so a late answer still carries the query it was asked with.
    const { query, refuses, wait } = server
    await wait
    return { code: refuses ? 400 : 200, msg: '', data: [{ id: query + pageNum, likeNumber: 0 }], totalCount: 3 }
  }
  const list = effectScope().run(() => useList(fetchPage, { pageSize: 1, numbered }))!
  return { server, list, shown: () => list.rows.map(({ id }) => id).join() }
}

test('pages follow each other, a refused one is asked for again, and a reload replaces them', async () => {
  const { server, list, shown } = threePages()
  await list.reload()
  server.refuses = true
  await list.next()
  expect([shown(), list.failed]).toEqual(['a1', true])
  server.refuses = false
  // The second call finds the list loading and returns; otherwise page 2 would be asked for twice.
  await Promise.all([list.next(), list.next()])
  expect(shown()).toBe('a1,a2')
  await list.next()
  await list.next()
  expect([shown(), list.finished]).toEqual(['a1,a2,a3', true])
  await list.reload()
  expect([shown(), list.finished]).toEqual(['a1', false])
})

test('what is shown is read again in its place, also after a failure', async () => {
  const { server, list, shown } = threePages()
  await list.reload()
  await list.next()
  Object.assign(server, { query: 'b', refuses: true })
  await list.refresh()
  expect([shown(), list.failed]).toEqual(['a1,a2', true])
  server.refuses = false
  // The failed refresh began at page 1, but loading that page alone would cut the list to one row.
  // `next` therefore repeats the refresh over both pages.
  await list.next()
  expect([shown(), list.finished]).toEqual(['b1,b2', false])
  await list.next()
  expect([shown(), list.finished]).toEqual(['b1,b2,b3', true])
})

// Page 2 has one row of two, so the list reads as finished, yet `next` still asks for page 3. Only
// the empty page 4 stops it: the fifth scroll makes no call, which leaves four in all.
test.each([undefined, 0, 1, 99])('a list that ends at an empty page minds no totalCount %s', async (totalCount) => {
  const pages = [['a', 'b'], ['c'], ['d', 'e']]
  const fetchPage = vi.fn(async ({ pageNum }: { pageNum: number }) => ({
    code: 200,
    msg: '',
    data: pages[pageNum - 1] ?? [],
    totalCount,
  }))
  const list = effectScope().run(() => useList(fetchPage, { pageSize: 2, untilEmpty: true }))!
  await list.reload()
  const ends = []
  for (let scrolls = 0; scrolls < 5; scrolls++) {
    ends.push(list.finished)
    await list.next()
  }
  expect(ends).toEqual([false, true, false, true, true])
  expect(list.rows.join('')).toBe('abcde')
  expect(fetchPage).toHaveBeenCalledTimes(4)
})

test('the late answer to an older query is dropped', async () => {
  const { server, list, shown } = threePages()
  server.wait = new Promise((resolve) => setTimeout(resolve))
  const older = list.reload()
  Object.assign(server, { query: 'b', wait: Promise.resolve() })
  // Waiting for both makes sure the older answer has come before the rows are compared.
  // `fetchPage` ignores the signal, so it is `load` that has to drop it.
  await Promise.all([older, list.restart()])
  expect(shown()).toBe('b1')
})

test.each([2, 3])('a new query, refused on page %i, is tried again from its first page', async (number) => {
  const { server, list, shown } = threePages({ numbered: true })
  await list.goTo(number)
  Object.assign(server, { query: 'b', refuses: true })
  await list.restart()
  // With a count of 0 the list reads as finished, and only `failed` keeps it from being called
  // empty.
  expect(list).toMatchObject({ rows: [], totalCount: 0, failed: true, isEmpty: false })
  server.refuses = false
  await list.next()
  expect([shown(), list.pageNum]).toEqual(['b1', 1])
})

test('a change to a row redraws', async () => {
  const { list } = threePages()
  await list.reload()
  const drawn = computed(() => list.rows[0]?.likeNumber)
  // This first read caches the value, so the later 1 shows that the change went through the
  // reactive row.
  expect(drawn.value).toBe(0)
  calCountCBList({ id: 'a1', countType: 3 }, list.rows)
  expect(drawn.value).toBe(1)
})

// After `abcd`, taking out `b` moves `e` back to page 2, and page 3 brings `f` and `g`. The count
// fell by one, so page 2 is read again and gives `e`. Three gone means two pages back. A row put
// in front raises the count instead: `d` comes a second time and is left out, and `new` isn't
// shown.
test.each([
  ['one is taken out', (all: string[]) => all.splice(1, 1)],
  ['more than a page is taken out', (all: string[]) => all.splice(0, 3)],
  ['one is put in front', (all: string[]) => all.unshift('new')],
])('with a key, each row shows once although %s between two pages', async (_, change) => {
  const all = [...'abcdefghi']
  const fetchPage = async ({ pageNum }: { pageNum: number }) => {
    const data = all.slice(pageNum * 2 - 2, pageNum * 2).map((id) => ({ id }))
    return { code: 200, msg: '', data, totalCount: all.length }
  }
  const list = effectScope().run(() => useList(fetchPage, { pageSize: 2, key: 'id' }))!
  await list.reload()
  await list.next()
  change(all)
  while (!list.finished) await list.next()
  expect(list.rows.map(({ id }) => id).join('')).toBe('abcdefghi')
})

test('a refusal while fetching the rows that slipped back fails the page, and the retry brings them', async () => {
  const all = [...'abcdef']
  let refused = 0
  const fetchPage = async ({ pageNum }: { pageNum: number }) => {
    if (pageNum === refused) return { code: 400, msg: '', data: [] }
    const data = all.slice(pageNum * 2 - 2, pageNum * 2).map((id) => ({ id }))
    return { code: 200, msg: '', data, totalCount: all.length }
  }
  const list = effectScope().run(() => useList(fetchPage, { pageSize: 2, key: 'id' }))!
  await list.reload()
  all.shift()
  // Page 2 itself is answered, but the lower count sends the list back to page 1 for `c`. As the
  // refusal leaves the old count in place, the retry finds the same gap again.
  refused = 1
  await list.next()
  expect(list.failed).toBe(true)
  refused = 0
  await list.next()
  expect(list.rows.map(({ id }) => id).join('')).toBe('abcde')
})

test('a screenful is drawn before the rest, and a new query in between gets none of that rest', async () => {
  let data = ['a1', 'a2', 'a3']
  const list = effectScope().run(() => useList(async () => ({ code: 200, msg: '', data }), { screenful: 2 }))!
  const frames: string[] = []
  drawn.mockImplementation(async () => {
    frames.push(list.rows.join())
    // The second query is drawn by steps too, and without this stop each of its frames would start
    // another restart.
    if (frames.length > 1) return
    data = ['b1', 'b2', 'b3']
    await list.restart()
  })
  await list.reload()
  expect([...frames, list.rows.join()]).toEqual(['a1,a2', 'b1,b2', 'b1,b2,b3'])
})
