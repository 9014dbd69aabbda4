import type { QueryInput } from '@/platform/pages'
import { toQuery } from '@/platform/pages/query'

/** Text that can't be decoded is kept as it came: a stray "%" in a name must not lose the name. */
function decode(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

function readPairs(query: string) {
  return query
    .split('&')
    .filter(Boolean)
    .map((piece): [string, string | undefined] => {
      const at = piece.indexOf('=')
      return at < 0 ? [decode(piece), undefined] : [decode(piece.slice(0, at)), decode(piece.slice(at + 1))]
    })
}

/**
 * The query of a route or a launch link: all that follows the first "?". Every value is text, a bare
 * key has the empty one, and the last of equal keys counts.
 */
export function parseQueryString(text: string): Record<string, string> {
  const at = text.indexOf('?')
  return Object.fromEntries(at < 0 ? [] : readPairs(text.slice(at + 1)).map(([key, value = '']) => [key, value]))
}

export type CodeParams = Record<string, string | true | (string | true)[]>

/**
 * The query of a scanned code: all that follows the last "?", since a code may hold a whole address
 * before its own keys. A bare key is true, and a repeated one collects its values.
 */
export function parseParam(text: string): CodeParams {
  const query = /^.+\?(.+)$/s.exec(text)?.[1] ?? ''
  const values = new Map<string, (string | true)[]>()
  for (const [key, value = true] of readPairs(query)) values.set(key, [...(values.get(key) ?? []), value])
  return Object.fromEntries([...values].map(([key, all]) => [key, all.length > 1 ? all : all[0]!]))
}

/** What follows a key's first place anywhere in a scanned code, which may end in a whole address with keys of its own. */
export function getUrlParamValue(key: string, text: string): string | undefined {
  const at = text.indexOf(`${key}=`)
  return at < 0 ? undefined : text.slice(at + key.length + 1).split('&', 1)[0]
}

/** Adds a record to an address or a route as its query, encoded once. */
export function withQuery(route: string, record: QueryInput): string {
  const query = Object.entries(toQuery(record))
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
    .join('&')
  return query ? `${route}${route.includes('?') ? '&' : '?'}${query}` : route
}
