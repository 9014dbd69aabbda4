/*
 * Serves the shop: its categories, the goods list, an item's detail, a merchant's guarantees and
 * the goods recommended after an order. Categories and list both start from `onSaleAt`, so a
 * category is offered only if the list has something in it for the same merchant. Price ranges
 * aren't stored but worked out from an item's specs by `rowOf` for each request.
 */
import type { GoodsQuery, GoodsRow, ShopGoodsInfo } from '@/records/goods'
import type { RecommendedGoods, RecommendQuery } from '@/records/orders'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { fits, mentions } from '../../core/filters'
import { needs, textOf } from '../../core/forms'
import { categories, goods, goodsById, goodsFacts, goodsRecord, merchantOf, type Goods } from '../../world/goods'
import { reviewsOf } from '../../world/goods-reviews'
import { orgCode } from '../../world/sample-people'
import { descriptionOf, guaranteesOf } from './data'

/** A home merchant's shop has its own goods only. */
const onSaleAt = (merchNo: unknown) =>
  goods.filter((each) => each.onSale && fits(textOf(merchNo), each.merchant.merchNo))

function rowOf(item: Goods): GoodsRow {
  // The result has one array per price field, in the order of the names. `flatMap` with `?? []`
  // leaves out a spec that lacks the price: member prices of 30, none and 45 become [30, 45].
  const [present = [], original = [], member = []] = (
    ['presentPrice', 'originalPrice', 'vipPresentPrice'] as const
  ).map((price) => item.specs.flatMap((spec) => spec[price] ?? []))
  // `Math.min()` of nothing is Infinity, so an item needs at least one present and one original
  // price. Member prices may be absent altogether, which gives null.
  return {
    ...goodsFacts(item),
    presentPriceMin: Math.min(...present),
    presentPriceMax: Math.max(...present),
    originalPriceMin: Math.min(...original),
    originalPriceMax: Math.max(...original),
    vipPresentPriceMin: member.length ? Math.min(...member) : null,
  }
}

export default area(({ post }) => {
  post('/shop/mobile/shopGoodsCategory/parentCategoryNo', ({ body }) => {
    needs(body, { orgCode, levelCode: 1 })
    const stocked = new Set(onSaleAt(body.merchNo).map(({ category }) => category))
    return categories.filter(({ categoryNo }) => stocked.has(categoryNo))
  })

  post<GoodsQuery>('/shop/mobile/shopGoodsInfo/list', ({ body, visitor }) => {
    needs(body, { orgCode, registerUserId: visitor?.registerUserId })
    // Splitting an empty text gives one empty word, not none, so a list without a search relies on
    // `mentions` accepting ''.
    const words = textOf(body.keyWords).split(/\s+/)
    const rows = onSaleAt(body.merchNo)
      .filter(({ category }) => fits(textOf(body.category), category))
      .filter(({ goodsName }) => words.every((word) => mentions(word, goodsName)))
      .map(rowOf)
    // Only '0' means descending; '1', '' or a missing value sorts prices upwards. Sales ignore
    // this and go from most to least.
    const direction = body.orderSort === '0' ? -1 : 1
    if (body.orderType === '1') rows.sort((a, b) => b.saleNum - a.saleNum)
    // Sorting in place is harmless to the shop's data, since `map(rowOf)` has already made a new
    // array.
    if (body.orderType === '2') rows.sort((a, b) => direction * (Number(a.presentPriceMin) - Number(b.presentPriceMin)))
    return paged(rows, body)
  })

  post('/shop/mobile/shopGoodsInfo/detail', ({ body, visitor }): ShopGoodsInfo => {
    needs(body, { registerUserId: visitor?.registerUserId })
    const item = goodsById(body.id) ?? refuse('商品不存在')
    return { ...goodsRecord(item), context: descriptionOf(item), commentNum: reviewsOf(item).length }
  })

  post('/shop/mobile/shopMerch/getServiceGuarantee', ({ body }) =>
    guaranteesOf(merchantOf(body.merchNo) ?? refuse('商户不存在')),
  )

  post<RecommendQuery>('/shop/mobile/shopGoodsRecommend/list', ({ body }) => {
    needs(body, { orgCode, status: '1' })
    // The large image is found by swapping the folder in the first picture's path, so both folders
    // need a file of the same name. An item without pictures gets '' for both.
    const cards = goods
      .filter(({ recommendedAfter }) => recommendedAfter.includes(String(body.commType)))
      .map(({ goodsId, goodsName, pictures: [picture = ''] }): RecommendedGoods => ({
        goodsShowName: goodsName,
        mainImgUrl: picture.replace('/sample/goods/', '/sample/showcase/'),
        sonImgUrl: picture,
        goodsUrl: `/pages_C/vivew/shopping/shoppinGoods?id=${goodsId}`,
      }))
    return paged(cards, body)
  })
})
