/*
 * Turns a parsed workbook into plain data that a worker can post: texts, class names, merged
 * ranges and pixel offsets. `sheetsOf` builds each sheet on its own. Rows and columns count from 1
 * in ExcelJS and from 0 here. Column edges are computed before row edges, because the width
 * decides how a text wraps.
 */
import type { Alignment, Cell as SourceCell, CellValue, Workbook, Worksheet } from 'exceljs'
import { placeOf } from './address'

export interface Cell {
  text: string
  className: string
}

/** Counted from 0. */
export interface Range {
  row: number
  col: number
  rowspan: number
  colspan: number
}

export interface Sheet {
  id: number
  name: string
  /** By row and column, with holes where there is nothing. */
  cells: (Cell[] | undefined)[]
  merges: Range[]
  /** Where each row and column begins, in pixels; the last entry is where the sheet ends. */
  tops: number[]
  lefts: number[]
}

const FONT_SIZE = 13
const LINE_HEIGHT = 18
const PADDING = 12

const FIRST_DAY = Date.UTC(1899, 11, 30)

function dateText(date: Date): string {
  // `toISOString` throws on an invalid date.
  if (Number.isNaN(date.getTime())) return ''
  // A workbook's times have no zone, and a time of day or a duration counts from its first day.
  const moment = Math.round(date.getTime() / 10) * 10
  const [day = '', time = '', fraction = ''] = new Date(moment).toISOString().split(/[T.Z]/)
  // ISO days compare correctly as strings. Anything before 1901 is shown as hours since
  // `FIRST_DAY`: noon on 1899-12-31 gives "36:00:00".
  if (day >= '1901') return time === '00:00:00' ? day : `${day} ${time}`
  const hours = String(Math.floor((moment - FIRST_DAY) / 3_600_000)).padStart(2, '0')
  return `${hours}${time.slice(2)}${Number(fraction) ? `.${fraction.slice(0, 2)}` : ''}`
}

function textOf(value: CellValue): string {
  if (value === null || value === undefined) return ''
  // Fifteen digits drop the noise of binary fractions: 0.30000000000000004 becomes 0.3.
  if (typeof value === 'number') return String(Number(value.toPrecision(15)))
  if (typeof value === 'boolean') return value ? 'TRUE' : 'FALSE'
  if (typeof value === 'string') return value
  if (value instanceof Date) return dateText(value)
  if ('richText' in value) return value.richText.map(({ text }) => text).join('')
  // Any other kind of object shows as an empty cell.
  return 'error' in value ? value.error : ''
}

const alignToClass = ({ horizontal, vertical }: Partial<Alignment> = {}) =>
  [horizontal, vertical].flatMap((side) => (side ? `ht${side[0]!.toUpperCase()}${side.slice(1)}` : [])).join(' ')

function cellOf({ value, alignment, font }: SourceCell): Cell {
  return { text: textOf(value), className: `${alignToClass(alignment)}${font?.bold ? ' bold' : ''}` }
}

/**
 * "B2:C4" gives row 1, col 1, rowspan 3 and colspan 2; a single address spans one cell.
 */
function rangeOf(address: string): Range {
  const [first, last = first] = address.split(':').map(placeOf)
  const { row, col } = first!
  return { row, col, rowspan: last!.row - row + 1, colspan: last!.col - col + 1 }
}

/**
 * Running totals, one more than `count`: sizes 100 and 120 give 0, 100, 220.
 */
function edges(count: number, sizeOf: (at: number) => number): number[] {
  const all = [0]
  for (let at = 0; at < count; at++) all.push(all[at]! + sizeOf(at))
  return all
}

/** An estimate, since only the rows on screen are ever laid out: a Chinese sign is square, a letter narrower. */
function heightOf(text: string, width: number): number {
  const linesOf = (line: string) => {
    // Counts printable ASCII, each of which takes 0.6 of a square. At width 100 a line holds 6
    // squares, so 20 letters (12 squares) need 2 lines. An empty line still counts as one.
    const letters = line.replace(/[^ -~]/g, '').length
    const perLine = Math.floor((width - PADDING) / FONT_SIZE)
    return Math.ceil((line.length - 0.4 * letters) / perLine) || 1
  }
  return text.split('\n').reduce((lines, line) => lines + linesOf(line), 0) * LINE_HEIGHT + PADDING
}

function sheetOf(source: Worksheet): Sheet {
  const merges = source.model.merges.map(rangeOf)
  const cells: Sheet['cells'] = []
  // A merged range may reach beyond the last cell that holds anything, so the count starts from
  // the ranges.
  let columns = merges.reduce((most, { col, colspan }) => Math.max(most, col + colspan), 0)
  source.eachRow((row, rowNumber) =>
    row.eachCell((cell, column) => {
      // The covered cells of a merged range refer to its first cell, which alone is kept.
      if (cell.master !== cell) return
      ;(cells[rowNumber - 1] ??= [])[column - 1] = cellOf(cell)
      columns = Math.max(columns, column)
    }),
  )

  // Widths are in characters: 20 gives 150 pixels, while 10 or none gives the least, 100.
  const lefts = edges(columns, (col) => Math.max(100, Math.round((source.getColumn(col + 1).width ?? 0) * 7.5)))
  const merged = new Map(merges.map((range) => [`${range.row} ${range.col}`, range]))
  const rows = merges.reduce((most, { row, rowspan }) => Math.max(most, row + rowspan), cells.length)
  const plain = LINE_HEIGHT + PADDING
  const tops = edges(rows, (row) =>
    (cells[row] ?? []).reduce((height, { text }, col) => {
      const { rowspan = 1, colspan = 1 } = merged.get(`${row} ${col}`) ?? {}
      // A merged cell may also use the rows below it, each at least `plain` high. A text of 102
      // pixels over 3 rows asks 102 - 2 * 30 = 42 of its first row. Holes in `cells` are skipped
      // by `reduce`.
      return Math.max(height, heightOf(text, lefts[col + colspan]! - lefts[col]!) - (rowspan - 1) * plain)
    }, plain),
  )
  return { id: source.id, name: source.name, cells, merges, tops, lefts }
}

export const sheetsOf = (workbook: Workbook): Sheet[] => workbook.worksheets.map(sheetOf)
