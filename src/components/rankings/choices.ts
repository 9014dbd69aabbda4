import { $H, common } from '@/common/lib/request'
import type { Level } from '@/records/events'
import type { SysParam } from '@/records/params'

/** The stage and the level that a ranking begins with. */
export const FINAL = '34'
export const U9: Level = { name: 'U9', value: '6' }

export async function askStages(): Promise<Level[]> {
  const body = { orgCode: common.orgCode, parentParamCode: 'qxGoodsAttrStag' }
  const stages = await $H.load<SysParam[] | null>('post', '/system/mobile/param/getparameters', body, { toast: false })
  return (stages ?? []).map(({ value1, paramName }) => ({ value: value1, name: paramName }))
}

export async function askLevels(): Promise<Level[]> {
  const body = { orgCode: common.orgCode, parents: 'IDType1' }
  const path = '/system/mobile/param/getParamTreeByParents'
  return (await $H.load<{ children: Level[] | null }[] | null>('post', path, body))?.[0]?.children ?? []
}
