/*
 * Holds the fixed list of colleges and two delivery addresses, both built once when the module
 * loads. The college list also serves the profile routes, which look up a school's number by its
 * name.
 */
import type { College, DeliveryAddress } from '@/records/profile'
import { personFor } from '../../world/people'
import { orgCode } from '../../world/sample-people'

const names = `
北京大学 中国人民大学 清华大学 北京交通大学 北京工业大学 北京航空航天大学 北京理工大学 北京科技大学 北京化工大学 北京邮电大学
中国农业大学 北京林业大学 首都医科大学 北京中医药大学 北京师范大学 首都师范大学 首都体育学院 北京外国语大学 北京语言大学 中国传媒大学
中央财经大学 对外经济贸易大学 北京体育大学 中央音乐学院 中央美术学院 中央民族大学 中国政法大学 华北电力大学 南开大学 天津大学
天津医科大学 天津师范大学 天津体育学院 河北大学 河北工业大学 燕山大学 河北师范大学 山西大学 太原理工大学 中北大学
内蒙古大学 内蒙古师范大学 辽宁大学 大连理工大学 东北大学 大连海事大学 中国医科大学 沈阳体育学院 东北财经大学 吉林大学
延边大学 东北师范大学 长春理工大学 吉林体育学院 黑龙江大学 哈尔滨工业大学 哈尔滨工程大学 东北林业大学 哈尔滨体育学院 复旦大学
同济大学 上海交通大学 华东理工大学 东华大学 华东师范大学 上海外国语大学 上海财经大学 上海体育大学 上海大学 南京大学
苏州大学 东南大学 南京航空航天大学 南京理工大学 中国矿业大学 河海大学 江南大学 南京师范大学 南京体育学院 浙江大学
浙江工业大学 浙江师范大学 杭州师范大学 宁波大学 安徽大学 中国科学技术大学 合肥工业大学 安徽师范大学 厦门大学 福州大学
福建师范大学 华侨大学 南昌大学 江西师范大学 山东大学 中国海洋大学 山东师范大学 山东体育学院 青岛大学 郑州大学
河南大学 河南师范大学 武汉大学 华中科技大学 中国地质大学（武汉） 武汉理工大学 华中农业大学 华中师范大学 武汉体育学院 中南财经政法大学
湘潭大学 湖南大学 中南大学 湖南师范大学 中山大学 暨南大学 华南理工大学 华南农业大学 华南师范大学 广州体育学院
深圳大学 广西大学 广西师范大学 海南大学 重庆大学 西南大学 四川大学 西南交通大学 电子科技大学 成都体育学院
四川师范大学 贵州大学 贵州师范大学 云南大学 昆明理工大学 云南师范大学 西藏大学 西北大学 西安交通大学 西北工业大学
西安电子科技大学 长安大学 陕西师范大学 西安体育学院 兰州大学 西北师范大学 青海大学 宁夏大学 新疆大学 石河子大学
`

/**
 * Numbers follow from position: the first name gets 10001 and the first of the second row 10011,
 * so a name inserted in the middle shifts those after it. trim keeps the outer line breaks from
 * yielding empty names.
 */
export const colleges: readonly College[] = names
  .trim()
  .split(/\s+/)
  .map((schoolName, index) => ({ schoolName, schoolNo: String(10001 + index) }))

/** Two addresses of the member with players, in the region where she lives. */
const { registerUserId, name, phoneNumber, provinceCode, provinceName, cityCode, cityName, areaCode, areaName } =
  personFor('13800000002')
/**
 * These are copies of the values at load time; a later change to the person's profile doesn't
 * reach the addresses.
 */
const owner = { registerUserId, orgCode, name, phone: phoneNumber }
const region = { provinceCode, provinceName, cityCode, cityName, areaCode, areaName }

export const addresses: readonly DeliveryAddress[] = [
  { id: '1', ...owner, ...region, fullAddress: '望京街道阜通东大街6号院3号楼1201', defaultStatus: 0 },
  { id: '2', ...owner, ...region, fullAddress: '朝阳公园南路1号 KORU朝阳训练中心前台', defaultStatus: 1 },
]
