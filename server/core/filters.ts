import { textOf } from './forms'

/** An empty wish takes all. */
export const fits = (wish: string | undefined, value: string) => !wish || wish === value

/** The same for a wish of several codes joined by ",". */
export const isAmong = (codes: unknown, code: string) => !textOf(codes) || textOf(codes).split(',').includes(code)

/** Whether a place lies within the depth that a ranking is asked for; no depth takes all. */
export const reaches = (depth: unknown, place: unknown) => Number(place) <= (Number(depth) || Infinity)

/** Whether one of the texts has the keyword in it, in capitals or not. */
export function mentions(keyword: unknown, ...texts: string[]) {
  const word = textOf(keyword).toLowerCase()
  return texts.some((text) => text.toLowerCase().includes(word))
}

/** A name or a number as it is compared: in capitals, without spaces. */
export const bare = (text: unknown) => textOf(text).replace(/\s/g, '').toUpperCase()
