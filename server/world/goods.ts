import type { GoodsFacts, ShopGoodsAttrInfo, ShopGoodsInfo, ShopMerch } from '@/records/goods'
import { pick } from '../../src/common/lib/pick'
import { available } from '../../src/components/shop/rules'
import { refuse } from '../core/envelope'
import { sumOf } from '../core/lists'
import { goods, merchants } from './sample-goods'
import { orgCode } from './sample-people'

export { categories, goods } from './sample-goods'

/** Who sells: the organisation itself (`proprietary`), or a site under its own number. */
export interface Merchant extends ShopMerch {
  proprietary: boolean
  sendTime: string
  sendProvinceName: string
  sendCityName: string
  /** For one parcel: within its own province, beyond it, and to the far west. */
  freight: { near: number; far: number; remote: number; freeFrom?: number }
}

/** Kept as it is sent. `saleNum` includes what unpaid orders hold. */
export type Spec = ShopGoodsAttrInfo

export interface Goods {
  goodsId: string
  goodsName: string
  goodsShortName: string
  goodsTags: string
  category: string
  merchant: Merchant
  onSale: boolean
  pictures: string[]
  /** Where there is one, it is the cover. */
  video: string
  specs: Spec[]
  /** How many have paid for it. */
  buyers: number
  /** The businesses (`commType`) after whose payment it is recommended. */
  recommendedAfter: string[]
}

/** So many pieces of one specification. */
export interface GoodsLine {
  goods: Goods
  spec: Spec
  quantity: number
}

export const merchantOf = (merchNo: unknown) => merchants.find((each) => each.merchNo === merchNo)

export const goodsById = (goodsId: unknown) => goods.find((each) => each.goodsId === goodsId)

/** The line that a request names; it refuses what doesn't exist. Whether it can be had, `checkStock` says. */
export function lineOf(goodsId: unknown, attrId: unknown, count: unknown): GoodsLine {
  const found = goodsById(goodsId) ?? refuse('商品不存在')
  const spec = found.specs.find((each) => each.attrId === attrId) ?? refuse('商品规格不存在')
  const quantity = Number(count)
  if (!Number.isSafeInteger(quantity) || quantity < 1) refuse('请选择购买数量')
  return { goods: found, spec, quantity }
}

/** Refuses unless all these lines can be had together. */
export function checkStock(lines: readonly GoodsLine[]) {
  for (const { goods, spec } of lines) {
    if (!goods.onSale) refuse(`${goods.goodsShortName}已下架`)
    const wanted = sumOf(lines, (line) => (line.spec === spec ? line.quantity : 0))
    if (wanted > available(spec)) refuse(`${goods.goodsShortName}（${spec.attrShortName}）库存不足`)
  }
}

/** For a new order: takes all its lines, or refuses and takes none. */
export function takeStock(lines: readonly GoodsLine[]) {
  checkStock(lines)
  for (const { spec, quantity } of lines) spec.saleNum += quantity
}

/** For an order that has ended unpaid, or was refunded. */
export function giveBackStock(lines: readonly GoodsLine[]) {
  for (const { spec, quantity } of lines) spec.saleNum -= quantity
}

/** For a paid order: each of its goods has one more buyer. */
export function countSale(lines: readonly GoodsLine[]) {
  for (const each of new Set(lines.map((line) => line.goods))) each.buyers += 1
}

const remoteProvinces = /^(新疆|西藏|青海|内蒙古)/

/** What a merchant asks for sending goods worth `amount` to a province, named as in an address; nothing without one. */
export function freightOf({ freight, sendProvinceName }: Merchant, amount: number, provinceName?: string): number {
  if (!provinceName) return 0
  if (remoteProvinces.test(provinceName)) return freight.remote
  if (amount >= (freight.freeFrom ?? Infinity)) return 0
  return provinceName === sendProvinceName ? freight.near : freight.far
}

export function merchantRecord(merchant: Merchant): ShopMerch {
  return pick(merchant, 'merchNo', 'shopMerchName', 'logoUrl', 'contactPhone', 'customerTel', 'customerVisitUrl')
}

const files = (type: 1 | 2, urls: string[]) => urls.filter(Boolean).map((url) => ({ url, type }))

/** What a list row and the whole record have in common. */
export function goodsFacts(item: Goods): GoodsFacts {
  return {
    ...pick(item, 'goodsId', 'goodsShortName', 'goodsTags'),
    saleNum: item.buyers,
    proprietary: item.merchant.proprietary ? '1' : '0',
    thumbnail: JSON.stringify([...files(2, [item.video]), ...files(1, item.pictures)].slice(0, 1)),
  }
}

/** The record of a goods, as cart lines carry it. The goods page gets a description and `commentNum` too. */
export function goodsRecord(item: Goods): ShopGoodsInfo {
  const { goodsName, category, merchant, pictures, video } = item
  return {
    ...goodsFacts(item),
    goodsName,
    category,
    orgCode,
    ...pick(merchant, 'merchNo', 'sendTime', 'sendProvinceName', 'sendCityName'),
    status: item.onSale ? '1' : '2',
    detailImg: JSON.stringify([...files(1, pictures), ...files(2, [video])]),
    context: '',
    shopMerch: merchantRecord(merchant),
    goodsAttrInfoList: item.specs,
  }
}
