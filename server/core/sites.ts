/** The organisation's sites, known to every area. Areas add what only they need, by `merchNo`. */
export interface Site {
  merchNo: string
  merchName: string
  provinceCode: string
  provinceName: string
  cityCode: string
  cityName: string
  areaCode: string
  areaName: string
  detailAddr: string
  longitude: number
  latitude: number
}

/**
 * The province and city codes are cut from the area code, so the three can't disagree: '440305'
 * gives province '440000' and city '440300'. This needs an area code of six digits. The place
 * names come in the same order, widest first, and the coordinates with longitude before latitude.
 */
const site = (
  merchNo: string,
  merchName: string,
  [provinceName, cityName, areaName]: [string, string, string],
  areaCode: string,
  detailAddr: string,
  [longitude, latitude]: [number, number],
): Site => ({
  merchNo,
  merchName,
  provinceCode: `${areaCode.slice(0, 2)}0000`,
  provinceName,
  cityCode: `${areaCode.slice(0, 4)}00`,
  cityName,
  areaCode,
  areaName,
  detailAddr,
  longitude,
  latitude,
})

/**
 * Each `merchNo` may stand here once, since `siteOf` stops at the first match and would hide a
 * second.
 */
export const sites: readonly Site[] = [
  site('M1001', 'KORU朝阳训练中心', ['北京市', '北京市', '朝阳区'], '110105', '工人体育场北路8号', [116.4477, 39.9312]),
  site(
    'M1002',
    '海淀青少年篮球公园',
    ['北京市', '北京市', '海淀区'],
    '110108',
    '中关村南大街32号',
    [116.3246, 39.9538],
  ),
  site('M2001', '浦东滨江篮球馆', ['上海市', '上海市', '浦东新区'], '310115', '滨江大道1777号', [121.5065, 31.2336]),
  site('M2002', '徐汇龙腾球场', ['上海市', '上海市', '徐汇区'], '310104', '龙腾大道2350号', [121.4603, 31.1712]),
  site('M3001', '天河星火篮球俱乐部', ['广东省', '广州市', '天河区'], '440106', '体育西路191号', [113.3222, 23.1352]),
  site('M3002', '南山海岸少年宫球场', ['广东省', '深圳市', '南山区'], '440305', '后海滨路3008号', [113.9345, 22.5186]),
  site('M4001', '锦江府河篮球馆', ['四川省', '成都市', '锦江区'], '510104', '东大街芷泉段88号', [104.0953, 30.6466]),
  site('M5001', '西湖之江训练基地', ['浙江省', '杭州市', '西湖区'], '330106', '之江路148号', [120.1348, 30.1899]),
  site('M6001', '武昌东湖篮球中心', ['湖北省', '武汉市', '武昌区'], '420106', '中北路166号', [114.3421, 30.5576]),
  site('M7001', '雁塔少年篮球学校', ['陕西省', '西安市', '雁塔区'], '610113', '雁塔南路396号', [108.9647, 34.2106]),
]

/**
 * Gives undefined for a number that no site has, so callers must handle that. What it gives is the
 * shared entry itself, not a copy: a change to it would show wherever the site is used.
 */
export const siteOf = (merchNo: string) => sites.find((each) => each.merchNo === merchNo)
