import type { RegionFields } from '@/records/places'
import { findRegion, loadRegionTable } from '../../src/common/regions'
import { fieldsOfRows } from '../../src/common/regions/fields'
import { pick } from '../../src/common/lib/pick'
import { needs, textOf } from '../core/forms'
import { timeText } from './calendar'

/** The organisation's sites, known to every area. Areas add what only they need, by `merchNo`. */
export interface Site extends RegionFields {
  merchNo: string
  merchName: string
  detailAddr: string
  /** Not known of a site that has just been approved. */
  longitude?: number
  latitude?: number
  /** When it came into force, if that was since the start. */
  since?: string
}

type Row = [
  merchNo: string,
  merchName: string,
  areaCode: string,
  detailAddr: string,
  longitude: number,
  latitude: number,
]

/** The sites that play a part in the samples of other areas. */
const mainRows: Row[] = [
  ['M1001', 'KORU朝阳训练中心', '110105', '工人体育场北路8号', 116.4477, 39.9312],
  ['M1002', '海淀青少年篮球公园', '110108', '中关村南大街32号', 116.3246, 39.9538],
  ['M2001', '浦东滨江篮球馆', '310115', '滨江大道1777号', 121.5065, 31.2336],
  ['M2002', '徐汇龙腾球场', '310104', '龙腾大道2350号', 121.4603, 31.1712],
  ['M3001', '天河星火篮球俱乐部', '440106', '体育西路191号', 113.3222, 23.1352],
  ['M3002', '南山海岸少年宫球场', '440305', '后海滨路3008号', 113.9345, 22.5186],
  ['M4001', '锦江府河篮球馆', '510104', '东大街芷泉段88号', 104.0953, 30.6466],
  ['M5001', '西湖之江训练基地', '330106', '之江路148号', 120.1348, 30.1899],
  ['M6001', '武昌东湖篮球中心', '420106', '中北路166号', 114.3421, 30.5576],
  ['M7001', '雁塔少年篮球学校', '610113', '雁塔南路396号', 108.9647, 34.2106],
]

const otherRows: Row[] = [
  ['M1003', '丰台丽泽篮球公园', '110106', '丽泽路18号院', 116.3216, 39.8655],
  ['M1004', '通州运河体育中心篮球馆', '110112', '玉带河东街358号', 116.6724, 39.9087],
  ['M1005', '昌平回龙观社区球场', '110114', '文华西路', 116.3312, 40.0712],
  ['M2003', '静安苏河湾篮球馆', '310106', '光复路195号', 121.4701, 31.2447],
  ['M2004', '闵行莘庄青少年篮球训练营', '310112', '莘朱路228号', 121.3867, 31.1129],
  ['M2005', '杨浦滨江三人篮球公园', '310110', '杨树浦路2866号', 121.5523, 31.2701],
  ['M1201', '天津海河篮球中心', '120101', '海河东路体育公园', 117.2043, 39.1251],
  ['M1202', '南开少年篮球俱乐部', '120104', '卫津南路172号', 117.1625, 39.1102],
  ['M3003', '番禺广场篮球馆', '440113', '清河东路319号', 113.3842, 22.9376],
  ['M3004', '福田莲花山篮球公园', '440304', '红荔路6030号', 114.0587, 22.5533],
  [
    'M3005',
    '宝安湾区青少年篮球发展中心（前海校区）',
    '440306',
    '宝兴路8号海滨广场北区体育综合体三层',
    113.8831,
    22.5547,
  ],
  ['M3006', '佛山岭南明珠训练馆', '440604', '季华五路', 113.1124, 23.0089],
  ['M3007', '东莞篮球中心', '441901', '寮步东部快速路', 113.8752, 22.9811],
  ['M4002', '高新天府球场', '510107', '', 104.0651, 30.5812],
  ['M4003', '绵阳涪江篮球公园', '510703', '滨江西路中段', 104.7461, 31.4672],
  ['M5002', '滨江奥体三人篮球场', '330108', '飞虹路3号', 120.2291, 30.2287],
  ['M5003', '萧山钱江篮球学校', '330109', '市心北路857号', 120.2701, 30.2112],
  ['M5004', '拱墅运河篮球公园', '330105', '学院北路85号', 120.1402, 30.3218],
  ['M5005', '余杭良渚少年篮球基地', '330110', '古墩路2300号', 120.0433, 30.3704],
  ['M5006', '宁波江东体育馆', '330212', '惊驾路576号', 121.5803, 29.8731],
  ['M5007', '温州瓯江篮球俱乐部', '330302', '望江东路', 120.6615, 28.0241],
  ['M5008', '义乌商城篮球馆', '330782', '江滨北路', 120.0751, 29.3068],
  ['M6002', '江汉滩篮球公园', '420102', '沿江大道', 114.3053, 30.6012],
  ['M6003', '宜昌夷陵球馆', '420506', '夷兴大道97号', 111.3262, 30.7708],
  ['M7002', '未央大明宫篮球公园', '610112', '太华南路', 108.9671, 34.2968],
  ['M8001', '秦淮应天篮球中心', '320104', '应天大街388号文体中心', 118.7921, 32.0103],
  ['M8002', '苏州金鸡湖篮球学校', '320508', '现代大道99号', 120.6702, 31.3205],
  ['M8003', '无锡太湖新城球馆', '320211', '金石东路', 120.3021, 31.4907],
  ['M8101', '青岛浮山湾海滨球场', '370202', '东海西路', 120.3871, 36.0612],
  ['M8102', '济南泉城篮球馆', '370102', '经十路11919号', 117.1194, 36.6563],
  ['M8201', '重庆珊瑚滨江篮球场', '500103', '长滨路', 106.5862, 29.5531],
  ['M8202', '沙坪坝大学城青训中心', '500106', '大学城中路', 106.3052, 29.6141],
  ['M8301', '长沙岳麓山下篮球公园', '430104', '麓山南路', 112.9381, 28.1803],
  ['M8401', '郑州金水少年篮球馆', '410105', '农业路东段', 113.6831, 34.7871],
  ['M8501', '沈阳浑南篮球中心', '210112', '浑南中路', 123.4571, 41.7212],
  ['M8502', '大连星海湾球场', '210204', '中山路', 121.5802, 38.8815],
  ['M8601', '昆明滇池篮球基地', '530111', '环湖南路', 102.7081, 24.9571],
  ['M8701', '厦门环岛路三人篮球场', '350203', '环岛南路', 118.1551, 24.4362],
  ['M8801', '呼和浩特敕勒川草原青少年篮球公园', '150102', '新华东街', 111.7231, 40.8512],
  ['M8901', '乌鲁木齐红山篮球馆', '650102', '红山路', 87.6141, 43.8021],
]

const table = await loadRegionTable()

/**
 * Codes and names of a district; all empty for a code that the table doesn't know. A few districts share their code with
 * another city, so `cityCode` tells them apart.
 */
export function regionOf(code: unknown, cityCode = code): RegionFields {
  const [province, city] = findRegion(table, textOf(cityCode), 2)
  return fieldsOfRows([province, city, city?.subList?.find((row) => row.code === textOf(code)) ?? city])
}

/** The region of a form, whose province and city have to be those of its district. */
export function regionIn(form: Partial<RegionFields>): RegionFields {
  const region = regionOf(form.areaCode, form.cityCode)
  needs(form, pick(region, 'provinceCode', 'cityCode', 'areaCode'))
  return region
}

/** Whether a place lies in the narrowest region that a query names. Every code below a region's begins with its stem. */
export const liesIn = ({ areaCode }: { areaCode: string }, region: Partial<RegionFields>) =>
  areaCode.startsWith(textOf(region.areaCode || region.cityCode || region.provinceCode).replace(/(00)+$/, ''))

const siteFrom = ([merchNo, merchName, code, detailAddr, longitude, latitude]: Row): Site => ({
  merchNo,
  merchName,
  ...regionOf(code),
  detailAddr,
  longitude,
  latitude,
})

export const mainSites: readonly Site[] = mainRows.map(siteFrom)
/** The sites in force. The record behind each is in `siteApplications.ts`. */
export const sites: Site[] = [...mainSites, ...otherRows.map(siteFrom)]

export const siteOf = (merchNo: string) => sites.find((each) => each.merchNo === merchNo)

/** Takes an approved site into the directory, and gives its number. */
export function addSite({ merchName, areaCode, detailAddr, ...site }: Site): string {
  const merchNo = site.merchNo || `M${9000 + sites.length}`
  sites.push({ merchNo, merchName, ...regionOf(areaCode), detailAddr, since: timeText() })
  return merchNo
}
