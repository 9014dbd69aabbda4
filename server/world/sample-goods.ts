/*
 * Builds the shop's catalogue: categories, four merchants and the goods they sell. Everything
 * about a piece of goods follows from its index, so a restart gives the same catalogue and other
 * samples can name goods by number. The index picks a kind and a round through that kind's word
 * lists, and these in turn give the name, colours, prices and stock. The lists are matched by
 * position, so reordering one changes which goods carry what.
 */
import type { GoodsCategory } from '@/records/goods'
import { businesses } from '../../src/common/lib/businesses'
import { nthOf } from '../core/lists'
import type { Goods, Merchant, Spec } from './goods'

/**
 * In the same order as `kinds`, since one index picks from both.
 */
export const categories: GoodsCategory[] = ['球衣', '球鞋', '篮球', '背包', '训练配件'].map((categoryName, at) => ({
  categoryNo: `GC0${at + 1}`,
  categoryName,
}))

/**
 * Spread first in each merchant, so that what the merchant states itself wins over these blanks.
 */
const nothing = { logoUrl: '', contactPhone: '', customerTel: '', customerVisitUrl: '' }

export const merchants: Merchant[] = [
  {
    ...nothing,
    merchNo: 'M0001',
    shopMerchName: 'KORU官方商城',
    logoUrl: '/files/sample/logo/0.png',
    proprietary: true,
    sendTime: '24小时内',
    sendProvinceName: '北京市',
    sendCityName: '北京市',
    freight: { near: 6, far: 10, remote: 20, freeFrom: 299 },
  },
  {
    ...nothing,
    merchNo: 'M1001',
    shopMerchName: 'KORU朝阳训练中心装备店',
    logoUrl: '/files/sample/logo/2.png',
    contactPhone: '13800000004',
    customerTel: '010-55550104',
    proprietary: false,
    sendTime: '48小时内',
    sendProvinceName: '北京市',
    sendCityName: '北京市',
    freight: { near: 5, far: 12, remote: 25 },
  },
  {
    ...nothing,
    merchNo: 'M2001',
    shopMerchName: '浦东滨江篮球馆青少年运动装备与球迷用品专营店',
    customerVisitUrl: '/files/goodssource/service.html',
    proprietary: false,
    sendTime: '3天内',
    sendProvinceName: '上海市',
    sendCityName: '上海市',
    freight: { near: 0, far: 8, remote: 18 },
  },
  {
    ...nothing,
    merchNo: 'M3001',
    shopMerchName: '星火篮球装备',
    logoUrl: '/files/sample/logo/3.png',
    contactPhone: '13800000009',
    customerTel: '020-55550109',
    proprietary: false,
    sendTime: '48小时内',
    sendProvinceName: '广东省',
    sendCityName: '广州市',
    freight: { near: 6, far: 12.5, remote: 22, freeFrom: 499 },
  },
]

/** A row for each category, whose pictures come in the same order. */
const kinds = [
  {
    price: 89,
    things: ['训练背心', '双面篮球服', '速干短袖', '比赛服套装', '投篮热身服', '亲子球衣'],
    virtues: ['透气速干', '可印号码', '轻薄不闷汗', '宽松版型 男女同款'],
    sizes: ['130', '140', '150', '160'],
  },
  {
    price: 239,
    things: ['实战篮球鞋', '低帮训练鞋', '旋钮篮球鞋', '高帮护踝球鞋', '外场耐磨球鞋'],
    virtues: ['缓震回弹', '防滑耐磨', '网面透气 四季可穿'],
    sizes: ['34码', '36码', '38码'],
  },
  {
    price: 69,
    things: ['吸湿软皮篮球', '橡胶训练球', '3x3比赛用球', '静音拍拍球', '加重控球训练球', '反光花式篮球', '纪念球'],
    virtues: ['室内外通用', '赠气筒和球袋', '深沟槽 好控球'],
    sizes: ['5号', '6号', '7号'],
  },
  {
    price: 59,
    things: ['双肩训练包', '抽绳球袋', '客场装备包', '轻量鞋包'],
    virtues: ['独立鞋仓', '干湿分离', '防泼水 大容量'],
    sizes: ['标准款', '加大款'],
  },
  {
    price: 29,
    things: ['挤压式水壶', '保温运动杯', '吸管水壶', '大容量吨吨杯', '便携摇摇杯'],
    virtues: ['一键开盖', '耐摔防漏', '食品级材质'],
    sizes: ['550ml', '750ml'],
  },
]
const series = ['疾风', '启航', '追光', '少年', '锋芒', '主场', '破晓', '星火', '凌空', '全明星', '小将']
const colours = ['湖水青', '曜石黑', '海军蓝', '活力橙', '葡萄紫', '松林绿', '樱桃红', '雾霾蓝']
const tags = ['新品上市', '', '教练推荐 | 七天无理由退换', '', '限时特惠', '训练营同款', '']

/** The number of the sample picture that shows a kind of thing in a colour. */
const pictureOf = (kind: number, colour: number) => (colour % colours.length) * kinds.length + kind

/** The first goods, which result pages recommend and banners show. */
const known: [name: string, recommendedAfter: string[]][] = [
  ['KORU 青训比赛服套装 透气速干 可印号码', [businesses.test, businesses.youthGame]],
  ['KORU 少年实战篮球鞋 防滑耐磨', [businesses.test, businesses.youthGame, businesses.shop]],
  ['KORU 晋级测试指定用球 5号', [businesses.test, businesses.competition, businesses.shop]],
  ['KORU 教练员装备包 独立鞋仓', [businesses.training, businesses.shop]],
  ['KORU 运动水壶 750ml', [businesses.test, businesses.shop, businesses.activity]],
]

/** SG1067 costs members nothing but its freight. */
const GIVEN_AWAY = 66

/** The first specification of SG1007 is sold out and its second has one piece left; all of SG1012 is gone. */
function leftOf(n: number, at: number) {
  // Also hits each sixtieth after SG1012, such as SG1072.
  if (n % 60 === 11) return 0
  // Here the position doubles as the number left: 0 for the first specification, 1 for the second.
  if (n % 20 === 6 && at < 2) return at
  // Infinity stands for unlimited and becomes a stock of -1 below. As there are five kinds, it
  // falls to the whole last kind; others have 200 to 499 left.
  return n % 5 === 4 ? Infinity : 200 + ((n * 7 + at * 13) % 300)
}

/**
 * Take n = 7, which is SG1008: kind 2 (balls), round 1, merchant 7 - 4 = 3, so M3001. Its colours
 * are 2 * 3 + 1 = 7 and 12, and 12 wraps round to 4; the pictures are 7 * 5 + 2 = 37 and 4 * 5 + 2
 * = 22.
 */
function sample(n: number): Goods {
  const goodsId = `SG${1001 + n}`
  const kind = n % kinds.length
  const round = Math.floor(n / kinds.length)
  const { price, things, virtues, sizes } = nthOf(kinds, kind)
  const merchant = nthOf(merchants, n < known.length ? 0 : n - 4)
  const shortName = `${nthOf(series, round + kind * 2)}系列 ${nthOf(things, round)}`
  const [goodsName, recommendedAfter] = known[n] ?? [`${shortName} ${nthOf(virtues, round)}`, []]
  const shades = [kind * 3 + round, kind * 3 + round + 5].map((colour) => ({
    name: nthOf(colours, colour),
    picture: `/files/sample/goods/${pictureOf(kind, colour)}.jpg`,
  }))

  // Sizes run within a colour, and `attrId` counts along this list. The fewest are two colours by
  // two sizes, so a "-3" exists for all goods, which the sample orders rely on.
  const variants = shades.flatMap((shade) => sizes.map((size, step) => ({ shade, size, step })))
  const specs = variants.map(({ shade, size, step }, at): Spec => {
    // A step in size costs 10 more, a colour nothing. SG1008 starts at 69 + 70 = 139, with 149 and
    // 159 for the larger sizes.
    const presentPrice = price + ((round * 7) % 12) * 10 + step * 10 + nthOf([0, 0, 0.9, 0, 0.5, 0, 0], n)
    // Stock includes what has been sold: the second specification of SG1007 has 71 sold and 1
    // left, so its stock is 72. Sold out means that the two are equal.
    const saleNum = (n * 11 + at * 5) % 90
    const left = leftOf(n, at)
    return {
      attrId: `${goodsId}-${at + 1}`,
      goodsId,
      merchNo: merchant.merchNo,
      thumbnail: shade.picture,
      attrName: `颜色：${shade.name}；规格：${size}`,
      attrShortName: `${shade.name} ${size}`,
      presentPrice,
      originalPrice: n % 3 === 2 ? presentPrice : Math.ceil(presentPrice * 0.13) * 10,
      vipPresentPrice: n === GIVEN_AWAY ? 0 : n % 7 === 1 ? Math.round(presentPrice * 9) / 10 : null,
      stock: left === Infinity ? -1 : saleNum + left,
      saleNum,
    }
  })

  return {
    goodsId,
    goodsName,
    merchant,
    specs,
    recommendedAfter,
    goodsShortName: n % 3 && n >= known.length ? shortName : goodsName,
    goodsTags: nthOf(tags, n),
    category: nthOf(categories, kind).categoryNo,
    onSale: n < 300,
    pictures: shades.map(({ picture }) => picture),
    video: n % 13 === 9 ? `/files/sample/video/${n}.mp4` : '',
    buyers: n % 9 === 8 ? 0 : ((n + 3) * 431) % (n % 4 ? 320 : 1500),
  }
}

/** Three hundred on sale, SG1001 to SG1300, and three off the shelf. */
export const goods = Array.from({ length: 303 }, (_, n) => sample(n))
