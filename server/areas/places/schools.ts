/*
 * Builds the sample schools while the module loads: for each listed city, five schools in every
 * district that passes the filter, and one sports school for the city as a whole. Province, city
 * and district names come from the region table, so the list exists only once that table has been
 * read.
 */
import type { School } from '@/records/places'
import { findRegion, loadRegionTable } from '../../../src/common/regions'

interface ListedSchool extends School {
  areaCode: string
  schoolType: string
}

const cities = [
  '110100', '120100', '310100', '500100', '130100', '210100', '320100', '320500', '330100', '330200', '340100',
  '350200', '370100', '370200', '410100', '420100', '430100', '440100', '440300', '441900', '510100', '530100',
  '610100', '650100',
]

/** In each district, with their type in the dictionary "zgkSchoolType". */
const kinds: [name: string, schoolType: string][] = [
  ['实验小学', '0'],
  ['第一中心小学', '0'],
  ['第二中学', '1'],
  ['外国语学校初中部', '1'],
  ['高级中学', '2'],
]

const table = await loadRegionTable()

export const schools: ListedSchool[] = cities.flatMap((code) => {
  const [province, city] = findRegion(table, code, 2)
  const at = { provinceName: province!.name, cityName: city!.name }
  // 市辖区 is left out, as it names no real place. At least one district must remain, since the
  // sports school takes its area from the first.
  const districts = (city!.subList ?? []).filter(({ name }) => /^(?!市辖).*区$/.test(name))
  // Numbers are the district code plus 1 to 5 by kind, and the city code plus 0 for the sports
  // school: 110100 gives 1101000.
  return [
    ...districts.flatMap((area) =>
      kinds.map(([name, schoolType], kind) => ({
        ...at,
        areaName: area.name,
        areaCode: area.code,
        schoolName: `${city!.name}${area.name}${name}`,
        schoolNo: `${area.code}${kind + 1}`,
        schoolType,
      })),
    ),
    {
      ...at,
      areaName: districts[0]!.name,
      areaCode: districts[0]!.code,
      schoolName: `${city!.name.replace('市', '')}体育学院`,
      schoolNo: `${code}0`,
      schoolType: '3',
    },
  ]
})
