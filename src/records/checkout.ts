import type { Maybe } from './envelope'
import type { ShopGoodsAttrInfo, ShopGoodsInfo } from './goods'
import type { Amount } from './orders'

export interface WantedLine {
  goodsId: string
  attrId: string
  goodsNumber: number
  category?: string
}

export interface ShopCouponQuery {
  registerId?: string
  bussType: '5'
  orgCode: string
  goods: { goodsId: string; attrId: string; subBussType: string; price: Amount; goodsNum: number; merchNo: string }[]
}

/** The cart asks with `orderInfo` and `orgCode` alone, to hear whether the goods can be had. */
export interface CalculationQuery {
  orderInfo: WantedLine[]
  orgCode: string
  /** The address. */
  receiveId?: string
  registerUserId?: string
  /** Joined by ",". */
  cartIds?: string
  couponDistriNo?: string
}

export interface CalculatedLine
  extends
    Required<WantedLine>,
    Pick<ShopGoodsInfo, 'goodsName' | 'sendProvinceName' | 'sendCityName'>,
    Pick<ShopGoodsAttrInfo, 'merchNo' | 'attrShortName' | 'thumbnail' | 'presentPrice' | 'stock' | 'saleNum'> {
  /** The member price, where there is one. */
  discountPrice: Maybe<Amount>
  presentPriceSum: Amount
  discountPriceSum: Maybe<Amount>
}

export interface CalculatedPart {
  logoUrl: Maybe<string>
  shopMerchName: string
  sendTime: Maybe<string>
  freightAmt: Maybe<Amount>
  orderInfo: Maybe<CalculatedLine[]>
}

/** What an order would cost. */
export interface Calculation {
  orgCode: string
  /** Pieces. */
  orderNum: number
  /** The goods alone. */
  orderAmount: Amount
  freightAmt: Amount
  discountAmt: Maybe<Amount>
  payAmount: Amount
  /** These two go back with the order. */
  remark: Maybe<string>
  cartIds: Maybe<string>
  merchOrderlist: Maybe<CalculatedPart[]>
}

export interface OrderLineForm extends Required<WantedLine> {
  merchNo: string
  price: Amount
  payAmt: Amount
  /** What the buyer tells this line's merchant. */
  remark: string
}

export interface ShopOrderForm
  extends
    Omit<CalculationQuery, 'orderInfo' | 'cartIds'>,
    Pick<Calculation, 'freightAmt' | 'payAmount' | 'remark' | 'cartIds'> {
  /** JSON text of the `OrderLineForm`s. */
  orderInfo: string
  recommendUserId: string
  discountAmt?: Maybe<Amount>
}
