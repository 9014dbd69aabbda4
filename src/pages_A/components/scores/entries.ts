import { isCode } from '@/common/lib/codes'
import { calc } from '@/common/lib/numbers'
import type { EnteredResult, ScoreItem } from '@/records/scores'
import { isMeasure, levelOf, readPenalties, writePenalties } from './rules'

/** A test item with what its inputs hold. */
export interface Entry {
  item: ScoreItem
  singleValue: string
  /** Three for a timed item, none for a plain one. */
  penalties: string[]
  /** The level that a plain item's value reaches. */
  level: string
}

export const isTimed = ({ standardType }: ScoreItem): boolean => isCode(standardType, '2')

export function entryOf(item: ScoreItem): Entry {
  const stored = item.koruScoreResult
  const timing = isTimed(item) ? stored?.koruScoreResultSub : undefined
  return {
    item,
    // The bare time stands with the penalties; the result's own value may include them.
    singleValue: String(timing?.singleValue ?? stored?.singleValue ?? ''),
    penalties: isTimed(item) ? readPenalties(timing?.violationValue) : [],
    level: stored?.singleResultLevel ?? '',
  }
}

const figuresOf = ({ item, singleValue, penalties }: Entry) =>
  [item.paramCode, ...[singleValue, ...penalties].map((figure) => figure && Number(figure))].join()

/** The same figures for the same item. */
export const isSameEntry = (one: Entry, other: Entry): boolean => figuresOf(one) === figuresOf(other)

/** What is typed, as a decimal with at most two places. */
export function numTwoFun(text: string): string {
  const digits = text
    .replace(/[^\d.]/g, '')
    .replace(/^0+(?=\d)/, '')
    .replace(/^\./, '0.')
  return /^\d+(\.\d{0,2})?/.exec(digits)?.[0] ?? ''
}

export function typeValue(entry: Entry, text: string): void {
  entry.singleValue = numTwoFun(text)
  const standards = entry.item.koruScoreStandardList
  if (standards) entry.level = levelOf(entry.singleValue, standards)
}

/** A penalty time is never zero; "0." and "0.0" stay, on their way to a part of a second. */
export function typePenalty(entry: Entry, at: number, text: string): void {
  const time = numTwoFun(text)
  entry.penalties[at] = ['0', '0.00'].includes(time) ? '' : time
}

/** The level of a plain item, the total of a timed one. */
export function outcomeOf({ item, singleValue, penalties, level }: Entry): string {
  if (!isTimed(item)) return level
  const total = [singleValue, ...penalties].reduce((sum, time) => calc(sum, time || 0, '+'), 0)
  return total ? `${total}${item.unit ?? ''}` : ''
}

/** An item with its figure, and the total where that is a time. */
export function summaryOf(entry: Entry): string {
  const { item, singleValue } = entry
  const figure = isTimed(item) ? outcomeOf(entry) : singleValue && `${singleValue}${item.unit ?? ''}`
  return `${item.name}：${figure || '无'}`
}

/** Why an entry can't be sent, if it can't. */
export function faultOf({ item, singleValue, penalties }: Entry): string | undefined {
  // An item without a value isn't sent: its stored result would stay, and its penalties be lost.
  if (!singleValue) return item.koruScoreResult || penalties.some(Boolean) ? `请填写${item.name}的成绩` : undefined
  if (!isMeasure(singleValue)) return `请填写正确格式的${item.name}`
  const zero = penalties.findIndex((time) => time && Number(time) === 0)
  return zero < 0 ? undefined : `${item.name}罚时${zero + 1}不能为0`
}

export function resultOf({ item, singleValue, penalties }: Entry): EnteredResult {
  const stored = item.koruScoreResult
  const result = { paramCode: item.paramCode, singleValue, paramName: item.name, id: stored?.id ?? '' }
  if (!isTimed(item)) return result
  const id = stored?.koruScoreResultSub?.id ?? ''
  // "2." is a time on its way to its decimals.
  const violationValue = writePenalties(penalties.map((time) => time.replace(/\.$/, '')))
  return { ...result, koruScoreResultSub: { singleValue, violationValue, id } }
}
