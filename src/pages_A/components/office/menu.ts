import { openRoute } from '@/common/lib/open'
import { $H, type RequestOptions } from '@/common/lib/request'
import { readStored, store as keep } from '@/platform/phone/storage'
import { toast } from '@/platform/ui'
import type { MenuNode } from '@/records/office'
import { passGate } from './gate'

const whole = (node: Partial<MenuNode>): MenuNode => ({
  ...node,
  path: node.path ?? '',
  meta: node.meta ?? { title: '' },
  children: node.children?.map(whole),
})

export const getSysMenu = async (options?: RequestOptions): Promise<MenuNode[]> =>
  (await $H.load<MenuNode[] | null>('get', '/koru/mobile/userLogin/getSysMenuTreeDataApp', {}, options))?.map(whole) ??
  []

/** The task types that the user decides; nothing when the menu doesn't begin with them. */
export const pendingTypes = (menu: MenuNode[]) => menu[0]?.children?.[0]?.children

export const finishedTypes = (menu: MenuNode[]) => menu[0]?.children?.[1]?.children

/** The user's rights on the page of an entry, for whoever comes there by another way than the office. */
export async function rightsAt(route: string, options: RequestOptions): Promise<string[]> {
  const entries = (await getSysMenu(options)).flatMap(({ children }) => children ?? [])
  return entries.find(({ component }) => component?.includes(route))?.meta.permissions ?? []
}

async function jumpTo({ component, permission, meta }: MenuNode) {
  if (component) keep('permissionsList', meta.permissions ?? [])
  if (permission === 'koru:app:PlayersRecommended' && !readStored('userData')?.registerUserId) {
    return toast('暂无推荐球员权限请联系管理员')
  }
  if (component) await openRoute(component, { data: meta })
}

/** Opens an entry for a user who passes its gate, and leaves organisation, site and rights for its pages. */
export async function getUser(entry: MenuNode): Promise<void> {
  const user = readStored('userData')
  keep('mobileorgCode', user?.orgCode ?? '')
  const passage = passGate(entry.meta.forUserType, user ?? {})
  if (!passage) return
  if (passage === 'refused') return toast('您暂无权限')
  keep('mobileMerchNo', passage.merchNo)
  await jumpTo(entry)
}
