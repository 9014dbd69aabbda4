import type { PageQuery } from './envelope'

/** Province, city and district as records keep them. */
export interface RegionFields {
  provinceCode: string
  provinceName: string
  cityCode: string
  cityName: string
  areaCode: string
  areaName: string
}

export interface Country {
  countryName: string
  /** Three letters, as in ISO 3166. */
  countryCode: string
  /** The number that forms keep; "156" is China. */
  countryOrgCode: string
}

/** As the country page hands it over. */
export interface ChosenCountry extends Country {
  /** Its name with its letters. */
  countryCountry: string
}

export interface School {
  schoolName: string
  schoolNo: string
  provinceName: string
  cityName: string
  areaName: string
}

export interface SchoolQuery {
  orgCode: string
  schoolName: string
  provinceCode: string
  cityCode: string
  areaCode: string
  /** A value of the dictionary "zgkSchoolType". */
  schoolType: string
}

/** A site of the organisation, as pages hand it on. */
export interface SiteRecord {
  merchNo: string
  merchName: string
  provinceName: string
  cityName: string
  areaName: string
  detailAddr?: string
}

export interface SiteQuery extends PageQuery {
  orgCode: string
  merchName: string
  provinceCode: string
  cityCode: string
  /** "1": sites in force only. */
  effectStatus: string
  /** The site that the mobile office works for; its staff see no other. */
  merchNo: string
  userType: string
}
