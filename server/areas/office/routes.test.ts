/*
 * Reads the office menu through the server as several sample people. The expected paths and codes
 * come from the review steps and from the rights of those people, so a change to either shows up
 * here.
 */
import { expect, test } from 'vitest'
import { routes } from '@/config/routes'
import type { MenuNode } from '@/records/office'
import { testServer } from '../../testing'

const { get } = await testServer()
const menuOf = async (phone: string) =>
  (await get<MenuNode[]>('/koru/mobile/userLogin/getSysMenuTreeDataApp', {}, { phone })).data
/**
 * Looks into the first list of the first group, the unfinished tasks, and maps each path to its
 * codes. It throws for a person without approvals.
 */
const pendingOf = async (phone: string) =>
  Object.fromEntries(
    (await menuOf(phone))[0]!.children![0]!.children!.map(({ path, meta }) => [path, meta.permissions]),
  )

test('the committee gets the first steps, operations the rest', async () => {
  expect(await pendingOf('13800000007')).toEqual({
    'koru:apply:merch:operation': ['koru:apply:merch:committeebtn'],
    'koru:apply:merch:level:committee': ['koru:apply:merch:level:committeebtn'],
    'koru:apply:challengeregion': ['koru:apply:challenge:regioncheck'],
    'koru:apply:refund:committee': ['koru:apply:refund:merch:committeebtn', 'koru:apply:refund:org:committeebtn'],
    'qx:goods:committee': ['qx:goods:committeebtn'],
  })
  // `koru:apply:merch:operation` turns up for both people, each time with the code that this
  // person holds.
  const last = await pendingOf('13800000006')
  expect(Object.keys(last)).toHaveLength(13)
  expect(last).toMatchObject({
    'koru:apply:merch:operation': ['koru:apply:merch:operationbtn'],
    'thth:goods': ['thth:goods:audit'],
  })
})

test('every entry leads to a route, and a member has none', async () => {
  const menus = await Promise.all(['13800000004', '13800000005'].map(menuOf))
  // Takes the second level of the menu, where each node has a page. The task types one level
  // deeper have none and aren't visited.
  const pages = menus.flat().flatMap(({ children }) => children!.map(({ component }) => component!))
  // Compares the pages left over, not a yes or no, so a failure names them.
  expect(pages.filter((page) => !routes.has(page))).toEqual([])
  expect(await menuOf('13800000001')).toEqual([])
})
