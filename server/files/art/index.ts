/*
 * Looks a picture's kind up in one table of drawing functions, calls the function with the number,
 * and wraps the shapes it returns in an `svg` root of the same size.
 */
import { events } from './events'
import { film } from './film'
import { portrait } from './people'
import type { Drawing } from './parts'
import { backdrop, card, certificate, court, header, poster } from './scenes'
import { icon, tab } from './signs'
import { blank, frame, template } from './templates'
import { goods, grade, logo, medal, showcase, signature, wordmark } from './things'

const kinds: Partial<Record<string, (n: number) => Drawing>> = {
  ...events,
  backdrop,
  blank,
  card,
  certificate,
  court,
  film,
  frame,
  goods,
  grade,
  header,
  icon,
  logo,
  medal,
  portrait,
  poster,
  showcase,
  signature,
  tab,
  template,
  wordmark,
}

/** The nth picture of a kind, as SVG. */
export function drawing(kind: string, n: number): Buffer | undefined {
  // `Object.hasOwn` keeps inherited names such as `toString` from passing for kinds; an unknown
  // kind gives undefined.
  const drawn = Object.hasOwn(kinds, kind) && kinds[kind]?.(n)
  if (!drawn) return undefined
  const { width, height, shapes } = drawn
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${shapes}</svg>`,
  )
}
