import type { EventPlace } from '@/records/events'
import { nthOf } from '../core/lists'
import { orgCode } from './sample-people'
import { mainSites } from './sites'

export interface Venue extends EventPlace {
  detailAddr: string
}

const orgName = 'KORU篮球'

/** A place in a city without a site, where the organisation is host itself. */
const ownVenue = (
  areaCode: string,
  [provinceName, cityName, areaName]: [string, string, string],
  detailAddr: string,
): Venue => ({
  provinceCode: `${areaCode.slice(0, 2)}0000`,
  provinceName,
  cityCode: `${areaCode.slice(0, 4)}00`,
  cityName,
  areaCode,
  areaName,
  detailAddr,
  merchNo: '',
  merchName: orgName,
  orgCode,
  orgName,
})

export const venues: Venue[] = [
  ...mainSites.map(({ longitude: _, latitude: __, ...site }) => ({ ...site, orgCode, orgName })),
  ownVenue('120101', ['天津市', '天津市', '和平区'], '海河东路体育公园'),
  ownVenue('500103', ['重庆市', '重庆市', '渝中区'], '珊瑚滨江公园篮球场'),
  ownVenue('320104', ['江苏省', '南京市', '秦淮区'], '应天大街388号文体中心'),
  ownVenue('370202', ['山东省', '青岛市', '市南区'], '东海西路海滨球场'),
]

/** As many samples for each city as it says, at the city's venues in turn. */
export const inCities = <Sample>(
  counts: Record<string, number>,
  make: (venue: Venue, nth: number, number: number) => Sample,
): Sample[] => {
  let number = 0
  return Object.entries(counts).flatMap(([city, count]) => {
    const places = venues.filter(({ cityName }) => cityName === city)
    return Array.from({ length: count }, (_, nth) => make(nthOf(places, nth), nth, ++number))
  })
}

/** How people call a city: "北京" for "北京市". */
export const townOf = ({ cityName }: { cityName: string }) => cityName.replace('市', '')

/** Some offices write the region into the street address again. */
export const addressOf = ({ provinceName, cityName, areaName, detailAddr }: Venue, number: number) =>
  number % 2 ? `${provinceName}${cityName}${areaName}${detailAddr}` : detailAddr
