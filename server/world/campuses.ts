import type { CampusRecord } from '@/records/campuses'
import { fromNow } from './calendar'
import { sampleName } from './sample-names'
import { orgCode } from './sample-people'
import { mainSites, regionOf, sites, type Site } from './sites'

/** What a site's staff say of a campus. */
export type CampusFields = Omit<CampusRecord, 'id' | 'orgCode' | 'merchNo' | 'merchName' | 'merchSubNo' | 'createdTime'>

/** The branches of the sites, where players train; the oldest of a site first. */
export const campuses: CampusRecord[] = []

/** By site: the number of a deleted campus is not given again. */
const opened = new Map<string, number>()

/** Its number is the site's and two digits: "M100101". */
export function addCampus({ merchNo, merchName }: Site, fields: CampusFields, createdTime: string) {
  const nth = (opened.get(merchNo) ?? 0) + 1
  opened.set(merchNo, nth)
  const merchSubNo = merchNo + String(nth).padStart(2, '0')
  const campus = {
    ...fields,
    id: merchSubNo.slice(1),
    orgCode,
    merchNo,
    merchName,
    merchSubNo,
    createdTime,
  }
  campuses.push(campus)
  return campus
}

export const campusOf = (merchSubNo: string) => campuses.find((each) => each.merchSubNo === merchSubNo)

const branches = [
  ['实验小学校区', '育才路16号实验小学体育馆'],
  ['文体中心校区', '文化路58号文体中心三层'],
  ['少年宫校区', '青年路9号少年宫南院'],
] as const

/** The first site is the largest. */
const furtherBranches = [
  ['望京校区', '北京市朝阳区阜通西大街18号'],
  ['亚运村校区', '安慧里二区4号'],
  ['双井校区', '广渠路31号九龙体育馆'],
  ['常营校区', '常通路3号院'],
  ['大悦城屋顶球场校区', '朝阳北路101号十层'],
  ['酒仙桥校区', '将台西路9号'],
  ['奥林匹克森林公园青少年户外训练校区', '科荟路33号南园西门'],
  ['垡头校区', '垡头西里44号'],
] as const

sites.forEach((site, number) => {
  const own = [
    ['总部校区', site.detailAddr] as const,
    ...(mainSites.includes(site) ? branches : []),
    ...(number ? [] : furtherBranches),
  ]
  own.forEach(([name, detailAddr], at) => {
    const fields: CampusFields = {
      ...regionOf(site.areaCode),
      detailAddr,
      merchSubName: site.areaName.replace(/(?<=..)(新区|区|市)$/, '') + name,
      contactsName: sampleName(campuses.length, at % 2 ? '0' : '1').name,
      contactsTel: String(13_620_104_400 + campuses.length * 1373),
      status: at === 3 ? '0' : '1',
    }
    addCampus(site, fields, fromNow(number * 7 + at * 25 - 385, `1${at % 8}:20:00`))
  })
})
