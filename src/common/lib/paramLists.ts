import type { SysParam } from '@/records/params'
import { $H, common, type RequestOptions } from './request'

/** The system parameters directly below one. */
export async function paramsBelow<Param = SysParam>(parentParamCode: string, options?: RequestOptions) {
  const body = { orgCode: common.orgCode, parentParamCode }
  return (await $H.load<Param[] | null>('post', '/system/mobile/param/getparameters', body, options)) ?? []
}

/** A system parameter as the root of a tree of choices. */
export async function paramTree<Root>(parents: string, options?: RequestOptions): Promise<Root | undefined> {
  const body = { orgCode: common.orgCode, parents }
  return (await $H.load<Root[] | null>('post', '/system/mobile/param/getParamTreeByParents', body, options))?.[0]
}
