import { store as keep } from '@/platform/phone/storage'
import type { ParamRequest, SysParam } from '@/records/params'
import { useStore } from '@/store'
import { wholeParam } from '@/store/sysParam'
import type { PictureGroups } from '@/store/types'
import { readJsonRecord } from './json'
import { $H, common, type RequestOptions } from './request'

/** Reads one system parameter; `level` says how many levels of child records come with it. */
export async function selectSysParamAll(
  paramCode: string,
  level: string | number = '',
  options?: RequestOptions,
): Promise<SysParam> {
  const request: ParamRequest = { orgCode: common.orgCode, paramCode, level }
  return wholeParam(await $H.load<SysParam | null>('post', '/system/mobile/param/selectSysParamAll', request, options))
}

export const paymentWindows = {
  paramTimeData: 'invalidSeconds',
  qxparamTimeData: 'qxTeamInvalidSeconds',
  shopInvalidTimeData: 'shopInvalidSeconds',
} as const

/** Pages that count down to a payment's end read the time allowed from keys of their own. */
export function keepPaymentWindows(): void {
  for (const key of ['paramTimeData', 'qxparamTimeData', 'shopInvalidTimeData'] as const) {
    const param = useStore().getParamsValue(paymentWindows[key])
    if (param) keep(key, param)
  }
}

export const readPictureGroups = ({ value1 }: SysParam): PictureGroups => readJsonRecord<PictureGroups>(value1) ?? {}

/** Loads the organisation's pictures for backgrounds and posters. */
export async function serchImg(): Promise<void> {
  useStore().setMobilebackgroundImg(readPictureGroups(await selectSysParamAll('MobilebackgroundImg', '2')))
}
