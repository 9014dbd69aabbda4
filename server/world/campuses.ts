import type { Campus } from '@/records/players'
import { mainSites, sites } from './sites'

const branches = [
  ['实验小学校区', '育才路16号实验小学体育馆'],
  ['文体中心校区', '文化路58号文体中心三层'],
  ['少年宫校区', '青年路9号少年宫南院'],
] as const

/** The branches of the sites, where players train. Their numbers are the site's and two digits: "M100101". */
export const campuses: Campus[] = sites.flatMap((site) => {
  const own = [['总部校区', site.detailAddr] as const, ...(mainSites.includes(site) ? branches : [])]
  return own.map(([name, detailAddr], at) => ({
    ...{ ...site, detailAddr },
    merchSubNo: `${site.merchNo}0${at + 1}`,
    merchSubName: site.areaName.replace(/(?<=..)(新区|区|市)$/, '') + name,
    status: at === 3 ? '0' : '1',
  }))
})

export const campusOf = (merchSubNo: string) => campuses.find((each) => each.merchSubNo === merchSubNo)
