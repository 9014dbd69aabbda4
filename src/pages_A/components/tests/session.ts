import { slashTime } from '@/common/lib/time'
import { readStored, store } from '@/platform/phone/storage'
import type { TimeSlot } from '@/records/tests'

declare module '@/platform/phone/storage' {
  interface StoredValues {
    /** The sessions of tests that were signed up for on this phone, by order: no order tells its own. */
    testSessions: Record<string, string>
  }
}

export const sessionText = ({ startTime, title }: TimeSlot): string =>
  [slashTime(startTime).slice(0, 16), title].filter(Boolean).join(' ')

export const keepSession = (orderId: string, slot: TimeSlot): void =>
  store('testSessions', { ...readStored('testSessions'), [orderId]: sessionText(slot) })

export const sessionOf = (orderId: string): string | undefined => readStored('testSessions')?.[orderId]
