import { computed, onScopeDispose, ref, watchEffect, type ComputedRef } from 'vue'
import { paymentWindows } from '@/common/lib/params'
import { $H, common, RequestFailed } from '@/common/lib/request'
import { readDate } from '@/common/lib/time'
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
  const request = { orgCode: common.orgCode, paramCode: paramCodes[key] }
  try {
    const path =
      key === 'activInvalidSeconds' ? '/koru/mobile/param/selectSysParamAll' : '/system/mobile/param/selectSysParamAll'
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

// All count-downs on screen read one clock, so they move together.
const now = ref(0)
let readers = 0
let ticking: ReturnType<typeof setInterval> | undefined

function useClock() {
  now.value = Date.now()
  if (!readers++) ticking = setInterval(() => (now.value = Date.now()), 1000)
  onScopeDispose(() => --readers || clearInterval(ticking))
  return now
}

/** Whole seconds until the window that opened at `since` closes, then 0; undefined while either isn't known. */
export function useTimeLeft(key: () => WindowKey, since: () => string | null | undefined) {
  const length = useWindow(key)
  const clock = useClock()
  return computed(() => {
    const end = readDate(since()).getTime() + length.value
    return length.value && end ? Math.max(0, Math.floor((end - clock.value) / 1000)) : undefined
  })
}
