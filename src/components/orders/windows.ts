import { computed, ref, watchEffect, type ComputedRef } from 'vue'
import { paymentWindows } from '@/common/lib/params'
import { $H, common, RequestFailed } from '@/common/lib/request'
import { readStored, store } from '@/platform/phone/storage'
import type { SysParam } from '@/records/params'

declare module '@/platform/phone/storage' {
  interface StoredValues {
    teamInvalidSeconds: SysParam
    activInvalidSeconds: SysParam
  }
}

const paramCodes = {
  ...paymentWindows,
  teamInvalidSeconds: 'teamInvalidSeconds',
  activInvalidSeconds: 'activInvalidSeconds',
}

/** A time allowed for paying or for filling a team, by the key that the phone keeps it under. */
export type WindowKey = keyof typeof paramCodes

const reads = new Map<WindowKey, Promise<void>>()

async function readWindow(key: WindowKey): Promise<void> {
  const ofActivities = key === 'activInvalidSeconds'
  const path = ofActivities ? '/koru/mobile/param/selectSysParamAll' : '/system/mobile/param/selectSysParamAll'
  const request = { orgCode: common.orgCode, paramCode: paramCodes[key], ...(ofActivities && { level: '' }) }
  try {
    const param = await $H.load<SysParam | null>('post', path, request, { silent: true })
    if (param) store(key, param)
  } catch (error) {
    reads.delete(key)
    if (!(error instanceof RequestFailed)) throw error
  }
}

/** The window in milliseconds, 0 while it isn't known. One that the start doesn't bring is read once in each run. */
export function useWindow(key: () => WindowKey): ComputedRef<number> {
  const length = ref(0)
  const takeStored = () => (length.value = Number(readStored(key())?.value1) || 0)
  watchEffect(async () => {
    takeStored()
    if (key() in paymentWindows && readStored(key())) return
    if (!reads.has(key())) reads.set(key(), readWindow(key()))
    await reads.get(key())
    takeStored()
  })
  return computed(() => length.value)
}

/** A window in words: "24小时", "30分钟". */
export function windowText(ms: number): string {
  if (ms < 0) return '00 分 00 秒'
  return ms >= 3_600_000 ? `${Math.floor(ms / 3_600_000)}小时` : `${Math.floor(ms / 60_000)}分钟`
}
