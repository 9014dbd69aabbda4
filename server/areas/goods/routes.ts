import type { RecommendedGoods, RecommendQuery } from '@/records/orders'
import { area } from '../../core/area'
import { paged } from '../../core/envelope'
import { goods } from '../../world/goods'

export default area(({ post }) => {
  post<RecommendQuery>('/shop/mobile/shopGoodsRecommend/list', ({ body }) => {
    const cards = goods
      .filter(({ recommendedAfter }) => recommendedAfter.includes(String(body.commType)))
      .map(({ goodsId, goodsName, pictures: [thumbnail = ''] }): RecommendedGoods => ({
        goodsShowName: goodsName,
        mainImgUrl: thumbnail,
        sonImgUrl: thumbnail,
        goodsUrl: `/pages_C/vivew/shopping/shoppinGoods?id=${goodsId}`,
      }))
    return paged(cards, body)
  })
})
