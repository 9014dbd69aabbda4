import type { Maybe } from '@/records/envelope'
import { isCode, type Code } from './codes'

export const maskPhone = (phone: Maybe<string | number>): string =>
  phone ? `${String(phone).slice(0, 3)}****${String(phone).slice(7)}` : ''

/** A phone or card number without what was copied with it: blanks, hyphens, "+86", signs that nobody sees. */
export function bareNumber(text: string): string {
  const number = text.replace(/[\s\p{Cf}-]/gu, '').replace(/^\+86/, '')
  return /^\d+$/.test(number) ? number : text.trim()
}

/** Keeps the first three and the last four characters of an ID number. */
export const formatIdcard = (id: Maybe<string>): string =>
  id && id.length > 7 ? id.slice(0, 3) + '*'.repeat(id.length - 7) + id.slice(-4) : (id ?? '')

/** Empty where it isn't known. */
export const sexName = (sex: Code): string => (isCode(sex, 1) ? '男' : isCode(sex, 0) ? '女' : '')

export interface Place {
  provinceName?: Maybe<string>
  cityName?: Maybe<string>
  areaName?: Maybe<string>
}

/** The names that say where a place is, for the caller to join; a municipality is named once. */
export const placeNames = ({ provinceName, cityName, areaName }: Place): string[] =>
  [provinceName === cityName ? '' : provinceName, cityName, areaName].flatMap((name) => name || [])

/** The same as one text with every name as it is recorded, a municipality's twice, and then the street. */
export const recordedPlace = ({ provinceName, cityName, areaName }: Place, street?: Maybe<string>): string =>
  [provinceName, cityName, areaName, street].filter(Boolean).join(' ')

/** The street address without the region names that stand before it on screen. */
export const eliminateAddress = (address: Maybe<string>, { provinceName, cityName, areaName }: Place): string =>
  [provinceName, cityName, areaName].reduce<string>((rest, name) => rest.replace(name ?? '', ''), address ?? '')
