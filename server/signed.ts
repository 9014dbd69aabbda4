import { createPrivateKey, randomInt, sign } from 'node:crypto'
import { ensureSettings } from '../build/settings'
import { parseTime } from '../src/common/lib/time'

const key = createPrivateKey({
  key: Buffer.from(ensureSettings().VITE_SIGNING_KEY, 'base64'),
  format: 'der',
  type: 'pkcs8',
})

/** The headers with which the app signs a request, for tests, whose bodies may be brief. */
export function signed(method: string, path: string, changes: Record<string, string> = {}, by = key) {
  const headers = {
    HTTPMETHOD: method,
    HTTPURI: `/gateway${path}`,
    NONCE: Array.from({ length: 22 }, () => randomInt(10)).join(''),
    TIMESTAMP: parseTime(Date.now()),
    ...changes,
  }
  const SIGNATURE = sign('RSA-SHA1', Buffer.from(JSON.stringify(headers)), by).toString('base64')
  return { ...headers, SIGNATURE, version: '30', brief: '1' }
}
