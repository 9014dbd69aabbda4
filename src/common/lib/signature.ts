import { createSigner, randomDigits } from '@/platform/phone/sign'
import { parseTime } from './time'

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

const sign = createSigner(import.meta.env.VITE_SIGNING_KEY)

/** The headers that prove a request to be the app's own: each request has its own nonce and signature. */
export async function scautographFun(method: Method, path: string): Promise<Record<string, string>> {
  const signed = {
    HTTPMETHOD: method,
    HTTPURI: `/gateway${path}`,
    NONCE: randomDigits(22),
    TIMESTAMP: parseTime(new Date()),
  }
  return { ...signed, SIGNATURE: await sign(JSON.stringify(signed)) }
}
