import { nthOf } from '../core/lists'

/** The sample portraits come in fives: which of each five suit a woman, and which a man. */
const women = [2, 3]
const men = [0, 1, 4]

/** A portrait for a sample person of this sex, the same for the same number. */
export function samplePortrait(number: number, sex = '1') {
  const haircuts = sex === '0' ? women : men
  return `/files/sample/portrait/${(number % 23) * 5 + nthOf(haircuts, number)}.jpg`
}
