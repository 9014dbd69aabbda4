/** The width of a text at a font size. */
export type Measure = (text: string, size: number) => number

/** Chinese characters are twice as wide as Latin ones, and count so. */
const bytesCount = (character: string) => (character.codePointAt(0)! > 255 ? 2 : 1)

/** One line of at most this width, which ends in "..." where it was cut. */
export function cutLine(measure: Measure, text: string, size: number, maxWidth: number): string {
  if (measure(text, size) <= maxWidth) return text
  const kept = [...text]
  while (kept.length && measure(kept.join(''), size) > maxWidth) kept.pop()
  return `${kept.slice(0, -1).join('')}...`
}

interface Fitting {
  size: number
  minSize: number
  maxWidth: number
  maxLines: number
}

/** Shrinks a text until it fits one line, and wraps it when the smallest size isn't small enough. */
export function clacTextSizeAndLine(measure: Measure, text: string, { size, minSize, maxWidth, maxLines }: Fitting) {
  let fontSize = size
  while (fontSize > minSize && measure(text, fontSize) > maxWidth) fontSize--
  if (measure(text, fontSize) <= maxWidth) return { textList: [text], fontSize }

  const rest = [...text]
  const lines: string[][] = []
  while (rest.length && lines.length < maxLines) {
    const line = rest.splice(0, 1)
    while (rest.length && measure(line.join(''), fontSize) <= maxWidth - fontSize) line.push(rest.shift()!)
    lines.push(line)
  }
  const last = lines.at(-1)!
  if (rest.length) last.push('..'.repeat(bytesCount(last.pop()!)))
  return { textList: lines.map((line) => line.join('')), fontSize }
}
