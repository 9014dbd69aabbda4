/*
 * Builds one line of a report from a drill and a sign-up: the player's value, its points, and how
 * it stands among others tested at the same level. Values are totals from the score sheets, and
 * whether more or less is better depends on the drill.
 */
import type { ItemResult, ReportItem } from '@/records/reports'
import { scored, sheetOf, totalOf } from '../../world/results'
import { gradeOf, lessIsBetter, pointsFor, valueFor, type Drill } from '../../world/score-model'
import { sum } from '../../world/scoring'
import type { Signup } from '../../world/signups'
import { advice, verdicts } from './data'

/**
 * Undefined means that the drill has no mark yet. A total of 0 is a real value, so callers have to
 * test for undefined and not for falsiness.
 */
function valueOf(signup: Signup, drill: Drill) {
  const mark = sheetOf(signup)?.marks.get(drill)
  return mark && totalOf(mark)
}

/** A player's value beside those of everyone in the country who was tested at the same level. */
function resultIn(drill: Drill, own: Signup, onRadar: boolean): ItemResult | null {
  const value = valueOf(own, drill)
  if (value === undefined) return null
  const level = own.option.identityLevel
  const others = scored()
    .filter(({ signup }) => signup !== own && signup.option.identityLevel === level)
    .flatMap(({ signup }) => valueOf(signup, drill) ?? [])
  const all = [value, ...others]
  // Equal values don't count as surpassed. Where less is better, 8 against 7, 8, 9 and 10
  // surpasses two of four, so limt is 50.
  const surpassed = others.filter((other) => (lessIsBetter(drill) ? value < other : value > other))
  const points = pointsFor(drill, level, value)
  const best = lessIsBetter(drill) ? Math.min(...all) : Math.max(...all)
  // With nobody to compare, limt is 0 instead of a division by zero. The verdict is graded from
  // the unrounded points, though singleScore shows them with one decimal.
  return {
    singleValue: value,
    singleScore: Number(points.toFixed(1)),
    // The radar calls this figure "最高分", the bars "均值".
    standardScore: onRadar ? best : Number((sum(all) / all.length).toFixed(drill.decimals || 1)),
    fullScore: valueFor(drill, level, 100),
    optimumScore: best,
    limt: others.length && (100 * surpassed.length) / others.length,
    commentInfo: `${verdicts[gradeOf(points)]}${advice[drill.paramCode]?.[1] ?? ''}`,
  }
}

export const reportItem = (drill: Drill, signup: Signup, onRadar: boolean): ReportItem => ({
  name: drill.name,
  unit: drill.unit,
  highestType: lessIsBetter(drill) ? '0' : '1',
  titleImgUrl: `/files/sample/icon/${advice[drill.paramCode]?.[0] ?? 0}.png`,
  koruScoreResult: resultIn(drill, signup, onRadar),
})
