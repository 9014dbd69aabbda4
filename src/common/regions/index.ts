export interface RegionRow {
  /** Six digits as in GB/T 2260. */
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

export const provinceCodeOf = (code: string) => `${code.slice(0, 2)}0000`

/** Some cities directly under their province share its first four digits, so the full code goes first. */
function findCode(list: RegionRow[], code: string, level: number) {
  const exact = list.findIndex((row) => row.code === code)
  return exact < 0 ? list.findIndex((row) => row.code.startsWith(code.slice(0, 2 * level))) : exact
}

const findName = (list: RegionRow[], name?: string) => (name ? list.findIndex((row) => row.name.includes(name)) : -1)

/**
 * Where a picker over `rows` stands for a region: its position on each level, as far as the rows know it. The region
 * is a code, or a name for each level.
 */
export function regionPositions(rows: RegionRow[], region: string | string[], levels = 3): number[] {
  if (typeof region === 'string' && !/^\d{6}$/.test(region)) return []
  const positions: number[] = []
  let list: RegionRow[] | undefined = rows
  while (list && positions.length < levels) {
    const level = positions.length
    const at: number = typeof region === 'string' ? findCode(list, region, level + 1) : findName(list, region[level])
    if (at < 0) break
    positions.push(at)
    list = list[at]!.subList
  }
  return positions
}
