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
