/*
 * Turns race records into display text, with a fallback where a date, name or figure is absent.
 */
import { isCode, type Code } from '@/common/lib/codes'
import { isBlank } from '@/common/lib/numbers'
import type { Maybe } from '@/records/envelope'
import type { Figure } from '@/records/schedules'
import type { RaceGroup, RaceStage } from '@/records/timeScoring'

/** "2024.05.01 - 05.03"; the end has its year only when that is another. */
export function rangeText(raceRangeDate: Maybe<string>): string {
  const [first = '', last = ''] = (raceRangeDate ?? '').split('~').map((date) => date.trim().replaceAll('-', '.'))
  // Five characters cover the year and its dot, so "2024.05.03" shortens to "05.03". A single day
  // has an empty end, which the filter drops along with the dash.
  const sameYear = first.slice(0, 5) === last.slice(0, 5)
  return [first, sameYear ? last.slice(5) : last].filter(Boolean).join(' - ')
}

/**
 * A code that no stage has is shown as it is, and a null one as empty text.
 */
export const stageName = (stages: RaceStage[], code: Code): string =>
  stages.find(({ stageCode }) => isCode(stageCode, code ?? ''))?.name ?? String(code ?? '')

export const groupName = (groups: RaceGroup[], code: Code): string =>
  groups.find((group) => isCode(group.code, code ?? ''))?.label ?? String(code ?? '')

/** Games against the clock show hundredths. */
export function averageText(average: Figure, gameType: Code): string {
  if (isBlank(average)) return '-'
  return isCode(gameType, 1, 3, 5) ? Number(average).toFixed(2) : String(average)
}
