import { isCode } from '@/common/lib/codes'
import { isBlank } from '@/common/lib/numbers'
import type { ReportItem } from '@/records/reports'
import type { Figure } from '@/records/schedules'

/** A row of a bar chart, or a corner of a radar. */
export interface Bar {
  label: string
  /** How far it is drawn: not at all when it is missing, below 0 or no number. */
  value: number
  /** Stands at the bar's end. */
  text: string
}

/** Null is a blank row. */
export type BarsData = (Bar | null)[]

export interface ItemChartData {
  chartTitle: string
  /** From 1. */
  chartIndex: number
  bars: Bar[]
}

export interface RadarAxis {
  name: string
  score: Bar
  standard: Bar
}

const barOf = (label: string | null, figure: Figure | undefined, unit: string | null, sign = ''): Bar => ({
  label: label ?? '',
  value: Math.max(0, Number(figure) || 0),
  text: isBlank(figure) ? '-' : `${sign}${figure}${unit ?? ''}`,
})

/** The mean and the player's value for each item, with a blank row between the pairs, or within the only one. */
export function barsData(items: ReportItem[]): BarsData {
  return items.flatMap(({ name, unit, koruScoreResult: result }, at) => {
    const mean = barOf('均值', result?.standardScore, unit)
    const own = barOf(name, result?.singleValue, unit)
    if (items.length === 1) return [mean, null, own]
    return at ? [null, mean, own] : [mean, own]
  })
}

export const itemChartData = (
  { name, unit, highestType, koruScoreResult: result }: ReportItem,
  at: number,
): ItemChartData => ({
  chartTitle: name ?? '',
  chartIndex: at + 1,
  bars: [
    barOf('满分', result?.fullScore, unit, isCode(highestType, 1) ? '≥' : '≤'),
    barOf('最优', result?.optimumScore, unit),
    barOf('得分', result?.singleValue, unit),
  ],
})

export const radarData = (items: ReportItem[]): RadarAxis[] =>
  items.map(({ name, unit, koruScoreResult: result }) => ({
    name: name ?? '',
    score: barOf('得分', result?.singleValue, unit),
    standard: barOf('最高分', result?.standardScore, unit),
  }))
