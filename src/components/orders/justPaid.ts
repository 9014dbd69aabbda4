import { ref } from 'vue'
import { MINUTE, serverNow } from '@/common/lib/time'
import { onStoredElsewhere, readStored, store } from '@/platform/phone/storage'

declare module '@/platform/phone/storage' {
  interface StoredValues {
    /** When orders were paid on this phone, by their numbers and those of what they are for. */
    justPaid: Record<string, number>
  }
}

export const CONFIRMING = '支付确认中'

/** WeChat tells the phone of a payment at once, and the server a little later. After this time, the server is right. */
const PATIENCE = 30 * MINUTE

const readNotes = () => readStored('justPaid') ?? {}
const paidAt = ref(readNotes())
onStoredElsewhere('justPaid', () => (paidAt.value = readNotes()))

const isRecent = (time = 0) => Math.abs(serverNow() - time) < PATIENCE

export const isJustPaid = (number?: string | null): boolean => isRecent(paidAt.value[number ?? ''])

export function notePayment(...numbers: (string | undefined)[]): void {
  const kept = Object.entries(readNotes()).filter(([, time]) => isRecent(time))
  const added = numbers.flatMap((number) => (number ? [[number, serverNow()] as const] : []))
  paidAt.value = Object.fromEntries([...kept, ...added])
  store('justPaid', paidAt.value)
}
