import { verify, type KeyObject } from 'node:crypto'
import { HOUR, readDate } from '../../src/common/lib/time'

/** By how much a phone's clock may be wrong. */
const tolerance = 3 * HOUR

export const REPEATED = '请求重复'

/**
 * Tells why a signed request can't be accepted, or nothing when it can.
 * While its time counts as now, no nonce changes anything twice.
 */
export function signatureChecker(key: KeyObject) {
  const nonces = new Map<string, number>()

  return ({ method, url, headers }: Request): string | undefined => {
    const header = (name: string) => Buffer.from(headers.get(name) ?? '', 'latin1').toString()
    const signed = {
      HTTPMETHOD: header('HTTPMETHOD'),
      HTTPURI: header('HTTPURI'),
      NONCE: header('NONCE'),
      TIMESTAMP: header('TIMESTAMP'),
    }
    const signature = Buffer.from(header('SIGNATURE'), 'base64')
    if (!verify('RSA-SHA1', Buffer.from(JSON.stringify(signed)), key, signature)) return '请求签名无效'
    if (signed.HTTPMETHOD !== method || !isFor(signed.HTTPURI, new URL(url))) return '请求签名不属于此请求'

    const now = Date.now()
    const sentAt = readDate(signed.TIMESTAMP).getTime()
    if (!(Math.abs(sentAt - now) < tolerance)) return '请求已过期'

    // A browser repeats a reading call by itself when its connection breaks.
    if (method !== 'GET' && nonces.has(signed.NONCE)) return REPEATED
    nonces.set(signed.NONCE, now)
    // Nonces stand in the order of their arrival, so the outdated ones come first.
    for (const [nonce, seen] of nonces) {
      if (now - seen < 2 * tolerance) break
      nonces.delete(nonce)
    }
    return undefined
  }
}

/** The app signs the path as it is written, with a query of its own if it has one; a GET's data is added after that. */
function isFor(signedUri: string, { pathname, searchParams }: URL) {
  const [path = ''] = signedUri.split('?', 1)
  const query = [...new URLSearchParams(signedUri.slice(path.length))]
  return decoded(path) === decoded(pathname) && query.every(([key, value]) => searchParams.getAll(key).includes(value))
}

function decoded(path: string) {
  try {
    return decodeURI(path)
  } catch {
    return path
  }
}
