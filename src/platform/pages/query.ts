import type { Query, QueryInput } from './types'

/** Every value as text, records as JSON text; what has no value is left out. */
export function toQuery(input: QueryInput): Query {
  return Object.fromEntries(
    Object.entries(input)
      .filter(([, value]) => value !== undefined && value !== null)
      .map(([key, value]) => [key, typeof value === 'object' ? JSON.stringify(value) : String(value)]),
  )
}
