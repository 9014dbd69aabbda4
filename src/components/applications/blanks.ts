/*
 * Supplies empty region and legal fields for blank forms, and lays a server's record over a blank.
 */
import type { LegalFields } from '@/records/applications'
import type { RegionFields } from '@/records/places'

export const noRegion: RegionFields = {
  provinceCode: '',
  provinceName: '',
  cityCode: '',
  cityName: '',
  areaCode: '',
  areaName: '',
}

export const noPapers: LegalFields = {
  corName: '',
  corId: '',
  corIdFrontUrl: '',
  corIdBackUrl: '',
  entCreditCode: '',
  entLicenseUrl: '',
}

/** The whole record, with a text in each field of the blank form. */
export function filledIn<Form extends object>(blank: Form, record: object | null): Form {
  // A null record spreads to nothing, so the blank stands.
  const given = { ...blank, ...record }
  // `??` keeps zero: 0 becomes '0', while null becomes ''.
  const texts = Object.keys(blank).map((field) => [field, String(Reflect.get(given, field) ?? '')])
  return { ...given, ...Object.fromEntries(texts) }
}
