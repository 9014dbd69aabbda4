import { readStored, store as keep } from '@/platform/phone/storage'

declare module '@/platform/phone/storage' {
  interface StoredValues {
    consent: true
  }
}

/** The app starts only after the user has accepted the agreements, once for this phone. */
export async function hasConsent(): Promise<boolean> {
  if (readStored('consent')) return true
  const { askConsent } = await import('@/components/consent')
  if (!(await askConsent())) return false
  keep('consent', true)
  return true
}
