/*
 * Turns the raw values of a test report into display text: its period, its score with three ranks,
 * and its percentages. The functions share no state and answer missing values with a placeholder
 * or an empty text.
 */
import { readJsonRecord } from '@/common/lib/json'
import { amountText, formattingNumbers, isBlank, rankText } from '@/common/lib/numbers'
import { slashTime } from '@/common/lib/time'
import type { EventTimes } from '@/records/events'
import type { ReportRow, ScoreRank } from '@/records/reports'
import type { Figure } from '@/records/schedules'

/** The first and last day of a test, or `withTime` to the minute; nothing unless both are known. */
export function attrPeriodInfo({ goodsInfo }: Pick<ReportRow, 'goodsInfo'>, { withTime = false } = {}): string {
  const { useStartTime, useEndTime } = readJsonRecord<Partial<EventTimes>>(goodsInfo) ?? {}
  if (!useStartTime || !useEndTime) return ''
  // Cutting by length relies on zero-padded times: of 2023/05/06 09:00:00, 10 characters keep the
  // day and 16 keep 09:00.
  return [useStartTime, useEndTime].map((time) => slashTime(time).slice(0, withTime ? 16 : 10)).join('-')
}

/**
 * Place and total are tested for blank separately, so one can be `missing` beside a real other;
 * the slash stays either way.
 */
function placeAmong(place: Figure, total: Figure, missing: string) {
  const text = (figure: Figure, write: (figure: Figure) => Figure) => (isBlank(figure) ? missing : write(figure))
  return { figure: text(place, rankText), among: `/${text(total, formattingNumbers)}` }
}

export const figuresOf = (rank: ScoreRank): { name: string; figure: Figure; among?: string }[] => [
  { name: '本场得分', figure: rank.score },
  { name: '本场排名', figure: rank.siteRank },
  { name: '全省排名', ...placeAmong(rank.provinceRank, rank.provinceTotalPeopleNums, '-') },
  { name: '全国排名', ...placeAmong(rank.countryRank, rank.countryTotalPeopleNums, '') },
]

/** A percentage with two decimals, unless both are 0. */
export const showLimt = (limt: Figure): string => amountText(limt).replace(/\.00$/, '')
