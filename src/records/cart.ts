/*
 * Nests a cart's lines in groups by merchant; `Maybe` marks the lists, the merchant and the count,
 * so handle its empty case at each level.
 */
import type { Maybe } from './envelope'
import type { ShopGoodsAttrInfo, ShopGoodsInfo, ShopMerch } from './goods'

export interface CartLine {
  id: string
  goodsId: string
  attrId: string
  attrNum: number
  /**
   * Only the three picked fields are required; any other may be undefined.
   */
  shopGoodsInfo: Pick<ShopGoodsInfo, 'goodsId' | 'goodsName' | 'category'> & Partial<ShopGoodsInfo>
  shopGoodsAttrInfo: ShopGoodsAttrInfo
}

export interface CartGroup {
  merchInfo: Maybe<ShopMerch>
  cartList: Maybe<CartLine[]>
}

export interface Cart {
  list: Maybe<CartGroup[]>
  /** The number of lines. */
  count: Maybe<number>
}
