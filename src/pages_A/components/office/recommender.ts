import type { Code } from '@/common/lib/codes'
import { eliminateAddress, type Place } from '@/common/lib/text'
import type { Maybe } from '@/records/envelope'

const kinds: Partial<Record<string, string>> = { 0: '个人', 1: '企业' }

export const recommenderKind = (merchType: Code): string | undefined => kinds[String(merchType)]

/** The address in a list, with "-" for a name that is missing; none without a province. */
export function detailAddress(recommender: Place & { detailAddr: Maybe<string> }): string {
  const { provinceName, cityName, areaName, detailAddr } = recommender
  if (!provinceName) return ''
  const names = provinceName === cityName ? [cityName, areaName] : [provinceName, cityName, areaName]
  return [...names.map((name) => name || '-'), eliminateAddress(detailAddr, recommender)].join(' ').trim()
}
