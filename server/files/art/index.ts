import { portrait } from './people'
import type { Drawing } from './parts'
import { backdrop, banner, card, certificate, court, header, poster, reel, still } from './scenes'
import { blank, frame, template } from './templates'
import { goods, grade, icon, logo, medal, showcase, signature, wordmark } from './things'

const kinds: Partial<Record<string, (n: number) => Drawing>> = {
  backdrop,
  banner,
  blank,
  card,
  certificate,
  court,
  frame,
  goods,
  grade,
  header,
  icon,
  logo,
  medal,
  portrait,
  poster,
  reel,
  showcase,
  signature,
  still,
  template,
  wordmark,
}

/** The nth picture of a kind, as SVG. */
export function drawing(kind: string, n: number): Buffer | undefined {
  const drawn = Object.hasOwn(kinds, kind) && kinds[kind]?.(n)
  if (!drawn) return undefined
  const { width, height, shapes } = drawn
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${shapes}</svg>`,
  )
}
