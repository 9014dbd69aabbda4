import type { Maybe, PageQuery } from './envelope'

/** What every form of a goods says. Prices are in yuan; a member price counts whenever it is there, 0 included. */
export interface GoodsFacts {
  goodsId: string
  goodsShortName: string
  goodsTags: Maybe<string>
  /** "1" where the organisation sells it itself. */
  proprietary: '0' | '1'
  /** The number of buyers. */
  saleNum: number
  /** JSON text of a list of `url` and `type` (1 picture, 2 video); the first is the cover. */
  thumbnail: Maybe<string>
}

/** A row of the goods list, with the range of its specifications' prices. */
export interface GoodsRow extends GoodsFacts {
  presentPriceMin: Maybe<number>
  presentPriceMax: Maybe<number>
  originalPriceMin: Maybe<number>
  originalPriceMax: Maybe<number>
  vipPresentPriceMin: Maybe<number>
}

export interface ShopGoodsInfo extends GoodsFacts {
  goodsName: string
  /** "2" is off the shelf; anything else is on sale. */
  status: string
  commentNum?: Maybe<number>
  /** The carousel, in the form of `thumbnail`. */
  detailImg: Maybe<string>
  /** The description, as HTML. */
  context: Maybe<string>
  sendTime: Maybe<string>
  sendProvinceName: Maybe<string>
  sendCityName: Maybe<string>
  merchNo: string
  orgCode: string
  category: string
  shopMerch: Maybe<ShopMerch>
  goodsAttrInfoList: Maybe<ShopGoodsAttrInfo[]>
}

/** A specification: the variant of a goods that is bought. */
export interface ShopGoodsAttrInfo {
  attrId: string
  goodsId: string
  merchNo: string
  attrName: string
  attrShortName: Maybe<string>
  presentPrice: number
  originalPrice: Maybe<number>
  vipPresentPrice: Maybe<number>
  /** All there ever were, or -1 for no limit. What is left is this less `saleNum`. */
  stock: number
  saleNum: number
  /** The address of one picture. */
  thumbnail: string
}

export interface ShopMerch {
  merchNo: string
  shopMerchName: string
  logoUrl: Maybe<string>
  contactPhone: Maybe<string>
  customerTel: Maybe<string>
  /** The web page of its customer service. */
  customerVisitUrl: Maybe<string>
}

export interface GoodsCategory {
  categoryNo: string
  categoryName: string
}

export interface ServiceGuarantee {
  title: string
  content: string
}

export interface GoodsQuery extends PageQuery {
  orgCode: string
  /** Empty for all categories, and `merchNo` for all merchants. */
  category: string
  merchNo: string
  registerUserId?: string
  keyWords?: string
  /** "1" by sales, "2" by price; empty for the shop's own order. */
  orderType?: '1' | '2' | ''
  /** Of the price: "0" falling, "1" rising. */
  orderSort?: '0' | '1' | ''
}

/** A line that the checkout gets with the event "goodsPlace". */
export interface GoodsToBuy {
  shopGoodsAttrInfo: ShopGoodsAttrInfo
  attrNum: number
  category: string
  /** The cart line, when it comes from the cart. */
  id?: string
}
