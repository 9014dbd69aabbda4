import type { Maybe, PageQuery } from './envelope'
import type { Amount, OrderStatus, PayStatus, RefundStatus } from './orders'

type Code = Maybe<string | number>

/** -1 nothing shipped, "1" to be shipped, "2" shipped, "3" received. */
export type LogisticsStatus = -1 | '1' | '2' | '3'

/** One specification of one goods in an order. */
export interface ShopOrderLine {
  goodsId: string
  attrId: string
  orderNo: string
  merchNo: string
  orgCode: string
  merchName: string
  goodsName: string
  attrName: string
  thumbUrl: string
  goodsPrice: Amount
  goodsNumber: number
  /** By when and from where it is shipped. */
  distribution?: Maybe<string>
  shopGoodsInfo?: Maybe<{ goodsId: string }>
}

export interface Receiver {
  receiveName: string
  receivePhone: string
  receiveAddress: string
}

/** What a whole order and each of its merchant parts say alike. */
interface ShopSale extends Receiver {
  orderNo: string
  orgCode: string
  payStatus: PayStatus
  refundStatus?: Maybe<RefundStatus>
  createdTime: string
  /** The goods alone. */
  orderAmt: Amount
  freightAmt: Amount
  /** What a coupon took off. */
  discountAmt?: Maybe<Amount>
  /** To be paid. */
  canpayAmt: Amount
  shopOrderGoodsAttr?: Maybe<ShopOrderLine[]>
}

/** `shopOrderInfoMerch`: what one merchant delivers of an order. It is shipped, refunded and reviewed by itself. */
export interface MerchantPart extends ShopSale {
  orderNoMerch: string
  merchName: string
  logoUrl?: Maybe<string>
  logisticsStatus: Maybe<LogisticsStatus>
  /** 1 while the buyer may still write reviews. */
  showCommentButton?: Code
  goodsNum: number
  /** Has been paid. */
  payAmt: Amount
  /** The buyer's, for this merchant. */
  remark?: Maybe<string>
  lastPayTime?: Maybe<string>
  lastPayBank?: Maybe<string>
  /** Hours that the merchant has for shipping, from the payment on. */
  sendTimes?: Code
  bankRefundTime?: Maybe<string>
  refundAmount?: Maybe<Amount>
  refundFreightAmt?: Maybe<Amount>
  koruUserRegister?: Maybe<{ name?: Maybe<string>; nickname?: Maybe<string> }>
}

/** `shopOrderInfo`: what a buyer pays as a whole. */
export interface ShopOrder extends ShopSale {
  orderStatus: OrderStatus
  goodsNumberTotal: number
  shopOrderInfoMerchList?: Maybe<MerchantPart[]>
}

/** Each state is one code or several joined by ","; an empty one selects all. */
interface StateFilters {
  orderStatus?: string
  payStatus?: string | number
  refundStatus?: string | number
  logisticsStatus?: string | number
}

export interface ShopOrderQuery extends PageQuery, StateFilters {
  orgCode: string
  registerUserId: string
  merchNo?: string
  goodsName?: string
}

export interface MerchantPartQuery extends PageQuery, Omit<StateFilters, 'orderStatus'> {
  orgCode: string
  merchNo: string
  /** "2" for a buyer, 3 for a merchant. */
  orderByRule: string | number
  payType: string | number
  /** A buyer's own parts; without it, those that the merchant has to deliver. */
  registerUserId?: string
}

export interface ShipmentForm {
  /** 2 goes through a channel, every other kind by courier. */
  expressType: string | number
  /** The courier company, or the channel. */
  expressCompany: string
  expressNo: string
  remark: string
  /** Pictures, joined by ",". */
  enclosure: string
}

/** `shopOrderLogistics`: one parcel or hand-over of a merchant part. */
export interface Shipment extends ShipmentForm {
  id: string
  logisticsLogo?: Maybe<string>
  /** Its tracking state. */
  status?: Code
  /** JSON text of its `TrackingStep`s, the newest first. */
  fullDetail?: Maybe<string>
}

export interface TrackingStep {
  ftime: string
  context?: Maybe<string>
  enclosure?: Maybe<string>
}

export interface Logistics {
  shopOrderLogistics?: Maybe<Shipment[]>
  shopOrderInfoMerch?: Maybe<MerchantPart>
}

export interface DeliveryRequest {
  expressList: ShipmentForm[]
  orderNoMerch: string
  orgCode: string
  receivePhone: string
}
