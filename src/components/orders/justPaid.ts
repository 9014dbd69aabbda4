import { reactive } from 'vue'
import { MINUTE, serverNow } from '@/common/lib/time'
import { readStored, store } from '@/platform/phone/storage'

declare module '@/platform/phone/storage' {
  interface StoredValues {
    /** When orders were paid on this phone, by their numbers and those of what they are for. */
    justPaid: Record<string, number>
  }
}

export const CONFIRMING = '支付确认中'

/** WeChat tells the phone of a payment at once, and the server a little later. After this time, the server is right. */
const PATIENCE = 30 * MINUTE

const paidAt = reactive(readStored('justPaid') ?? {})

export const isJustPaid = (number?: string | null): boolean =>
  Math.abs(serverNow() - (paidAt[number ?? ''] ?? 0)) < PATIENCE

export function notePayment(...numbers: (string | undefined)[]): void {
  for (const number of Object.keys(paidAt)) if (!isJustPaid(number)) delete paidAt[number]
  for (const number of numbers) if (number) paidAt[number] = serverNow()
  store('justPaid', paidAt)
}
