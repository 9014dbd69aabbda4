import type { Penalties, ScoreStandard } from '@/records/scores'
import { readJsonRecord } from '../../../common/lib/json'

/** The first level with a range that holds the value, both ends included. */
export function levelOf(value: string, standards: readonly ScoreStandard[]): string {
  const holds = (range: string) => {
    const [low = NaN, high = NaN] = range.split('~').map(Number)
    return low <= Number(value) && Number(value) <= high
  }
  return (value && standards.find(({ paramRange }) => paramRange?.split(';').some(holds))?.standardLevel) || ''
}

export const isMeasure = (value: string): boolean => /^\d+(\.\d{1,3})?$/.test(value)

/** The three penalty times of a result; what can't be read is none. */
export function readPenalties(json: string | null | undefined): string[] {
  const { violationValue1, violationValue2, violationValue3 } = readJsonRecord<Penalties>(json) ?? {}
  return [violationValue1, violationValue2, violationValue3].map((time) => String(time ?? ''))
}

export const writePenalties = ([violationValue1 = '', violationValue2 = '', violationValue3 = '']: string[]): string =>
  JSON.stringify({ violationValue1, violationValue2, violationValue3 } satisfies Penalties)
