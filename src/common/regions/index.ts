export interface RegionRow {
  /** Six digits as in GB/T 2260; empty on the rows that stand for all. */
  code: string
  name: string
  /** One level down: provinces and nearly all cities have it, districts never. */
  subList?: RegionRow[]
}

function readDistricts(city: string, names: string[]): RegionRow[] {
  let last = 0
  return names.map((text) => {
    last = Number.parseInt(text) || last + 1
    return { code: city + String(last).padStart(2, '0'), name: text.replace(/^\d+/, '') }
  })
}

function readProvince(text: string): RegionRow {
  const [head = '', ...lines] = text.split('\n')
  const province = head.slice(0, 2)
  const cities = lines.map((line): RegionRow => {
    const [city = '', ...districts] = line.split(' ')
    const row = { code: province + city.slice(0, 4), name: city.slice(4) }
    return districts.length ? { ...row, subList: readDistricts(row.code.slice(0, 4), districts) } : row
  })
  return { code: `${province}0000`, name: head.slice(2), subList: cities }
}

let table: RegionRow[] | undefined

/** Provinces, cities and districts as one tree, fetched when it is first needed. */
export async function loadRegionTable(): Promise<RegionRow[]> {
  const text = (await import('./table')).default
  return (table ??= text.split('\n\n').map(readProvince))
}

const all: RegionRow = { code: '', name: '全部' }

/** The table for filters: every level begins with a row that leaves it open. */
export function withOpenRows(provinces: RegionRow[]): RegionRow[] {
  const whole = { ...all, subList: [all] }
  const openCity = (city: RegionRow) => (city.subList ? { ...city, subList: [all, ...city.subList] } : city)
  return [
    { code: '', name: '全国', subList: [whole] },
    ...provinces.map((province) => ({ ...province, subList: [whole, ...(province.subList ?? []).map(openCity)] })),
  ]
}

export const provinceCodeOf = (code: string) => `${code.slice(0, 2)}0000`

/** Some cities directly under their province share its first four digits, so the full code goes first. */
const findCode = (rows: RegionRow[], code: string, level: number) =>
  rows.find((row) => row.code === code) ?? rows.find((row) => row.code.startsWith(code.slice(0, 2 * level)))

const findName = (rows: RegionRow[], name?: string) => (name ? rows.find((row) => row.name.includes(name)) : undefined)

/** The rows of a region, from its province down as far as the table knows it. A region is a code, or a name a level. */
export function findRegion(rows: RegionRow[], region: string | string[], levels = 3): RegionRow[] {
  if (typeof region === 'string' && !/^\d{6}$/.test(region)) return []
  const path: RegionRow[] = []
  let list: RegionRow[] | undefined = rows
  while (list && path.length < levels) {
    const level = path.length
    const row: RegionRow | undefined =
      typeof region === 'string' ? findCode(list, region, level + 1) : findName(list, region[level])
    if (!row) break
    path.push(row)
    list = row.subList
  }
  return path
}
