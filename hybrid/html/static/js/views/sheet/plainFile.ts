import JSZip from 'jszip'
import { letters, placeOf } from './address'

/** Drops the prefix that some writers put before every element's name. */
function unprefixed(xml: string): string {
  const prefix = /<(\w+:)?\w/.exec(xml)?.[1]
  return prefix ? xml.replaceAll(`<${prefix}`, '<').replaceAll(`</${prefix}`, '</') : xml
}

/** The reader visits every cell of a named range, and one may cover whole columns. */
const plainWorkbook = (xml: string) => xml.replace(/<definedNames>.*<\/definedNames>/s, '')

/** The reader knows none of the built-in Chinese date formats, and takes the unit in `0\c\m` for a date's month. */
const plainStyles = (xml: string) =>
  xml
    .replace(/numFmtId="(2[7-9]|3[0-6]|5[0-8])"/g, 'numFmtId="14"')
    .replace(/formatCode="[^"]*"/g, (code) => code.replace(/\\\w/g, ''))

/** A row or cell without an address follows the one before it. */
function addressed(xml: string): string {
  let row = 0
  let col = 0
  return xml.replace(/<(row|c)\b([^<>]*)>/g, (tag, name: string, attributes: string) => {
    const given = /\sr=["'](\w+)/.exec(attributes)?.[1]
    if (name === 'row') {
      row = given ? Number(given) : row + 1
      col = -1
    } else {
      col = given ? placeOf(given).col : col + 1
    }
    return given ? tag : `<${name} r="${name === 'row' ? '' : letters(col)}${row}"${attributes}>`
  })
}

/** The reader makes an object for every cell of a merged range. */
const MOST_MERGED = 100_000

function isBearable(first: string, last: string): boolean {
  const from = placeOf(first)
  const to = placeOf(last)
  return (Math.abs(to.row - from.row) + 1) * (Math.abs(to.col - from.col) + 1) <= MOST_MERGED
}

/** Without its formula a cell is its result; a date that is written out stays text. */
const plainSheet = (xml: string) =>
  addressed(xml)
    .replace(/<f\b[^<>]*\/>|<f\b[^<>]*>[^<]*<\/f>/g, '')
    .replaceAll(' t="d"', ' t="str"')
    .replace(/<mergeCell ref="(\w+):(\w+)"\s*\/>/g, (tag, first, last) => (isBearable(first, last) ? tag : ''))

const shownParts: [RegExp, ((xml: string) => string)?][] = [
  [/xl\/workbook\.xml$/, plainWorkbook],
  [/xl\/styles\.xml$/, plainStyles],
  [/xl\/worksheets\/[^/]+\.xml$/, plainSheet],
  [/xl\/(sharedStrings\.xml|_rels\/workbook\.xml\.rels)$/],
]

/**
 * A workbook with nothing but its cells, written as the reader expects them. It refuses a whole file over a chart,
 * note or table that another writer has put in another way.
 */
export async function plainFile(bytes: ArrayBuffer): Promise<ArrayBuffer> {
  const whole = await JSZip.loadAsync(bytes)
  const plain = new JSZip()
  for (const [path, rewrite] of shownParts) {
    for (const part of whole.file(path)) {
      const xml = unprefixed(new TextDecoder().decode(await part.async('uint8array')))
      plain.file(part.name, new TextEncoder().encode(rewrite?.(xml) ?? xml))
    }
  }
  return plain.generateAsync({ type: 'arraybuffer' })
}
