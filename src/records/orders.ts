import type { Sex } from './account'
import type { Audited } from './audit'
import type { PageQuery } from './envelope'
import type { Game, TestOrTraining } from './events'
import type { FeeModel, GoodsType, TeamIdentity, TeamStatus } from './games'

/** In yuan; "0.00" and 0 are the same. */
export type Amount = number | string

/** "0" level test, "1" training, "2" 3x3 team, "3" course, "4" youth game. */
export type OrderCategory = '0' | '1' | '2' | '3' | '4'

/** "2" valid; "0" and "1" cancelled or run out. */
export type OrderStatus = '0' | '1' | '2'

/** "2" paid; "0", "1" and "3" not yet. */
export type PayStatus = '0' | '1' | '2' | '3'

/** "0" none, "1" refunded, "2" failed (in the shop: partly refunded), "3" under way. */
export type RefundStatus = '0' | '1' | '2' | '3'

/** "0" the deadline has passed, "1" may be asked for, "2" not offered. */
export type RefundButton = '0' | '1' | '2'

/** What orders of every family say about their payment. */
export interface OrderState {
  orderStatus: OrderStatus
  payStatus: PayStatus
  /** When the time to pay began. */
  addTime: string
  createdTime: string
  lastPayTime?: string | null
  orderAmt: Amount
  /** What a coupon took off. */
  discountAmt?: Amount | null
  /** To be paid. */
  canpayAmt: Amount
  /** Has been paid. */
  payAmt?: Amount | null
}

export interface RefundForm {
  orderId: string
  /** The reason. */
  refundAuditInfo: string
  /** JSON text of at most three `{name, url}`. */
  refundAuditImg: string
}

export interface RefundApply extends RefundForm {
  applyNo: string
  applyTime: string
  applyAmount: Amount
  /** Why staff refused it. */
  auditInfo?: string | null
}

export interface RefundState extends Pick<OrderState, 'payAmt'> {
  refundStatus?: RefundStatus | null
  refundButton?: RefundButton | null
  /** The newest first. */
  koruRefundApplyList?: RefundApply[] | null
}

/** The event of an order line. */
interface OrderedEvent {
  id?: string
  category?: TestOrTraining['category']
  goodsName: string
  goodsShortName?: string
  thumbnail?: string
  goodsLevel?: string
  goodsType?: GoodsType
  provinceName?: string
  cityName?: string
  areaName?: string
  fullAddress?: string
  detailAddr?: string
  useStartTime?: string
  useEndTime?: string
}

/** Its level or group. */
interface OrderedOption {
  attrShortName?: string
  presentPrice?: Amount
}

/** Event and option stand under the names of the order's category. */
export interface OrderLine {
  goodsId: string
  thumbUrl: string
  goodsName: string
  attrName: string
  originalPrice?: Amount
  goodsNumber?: number
  goodsInfo?: OrderedEvent | null
  goodsAttrInfo?: OrderedOption | null
  ththGoodsInfo?: OrderedEvent | null
  ththGoodsAttrInfo?: OrderedOption | null
  qxGoodsInfo?: OrderedEvent | null
  qxGoodsAttrInfo?: OrderedOption | null
}

export interface OrderedPerson {
  nameSpell?: string
  sex?: Sex
  idCard?: string
  birthday?: string
  idPhotoUrl?: string
}

/** What those who decide on a refund read of any sign-up. */
export interface OrderedSignup extends OrderedPerson {
  goodsName?: string
  identityLevelName?: string
  attrName?: string
  createdTime?: string
  realName?: string
  teamName?: string
  teamLogo?: string
}

interface PersonSignup extends OrderedSignup {
  signNo: string
  /** -1 for none. */
  clothingSize?: string | number
  referrerUserName?: string
}

interface TeamSignup extends OrderedSignup {
  teamSignNo: string
  goodsId: string
  attrId: string
}

interface YouthSignup extends TeamSignup {
  goodsType: GoodsType
  goodsCategory: Game['goodsCategory']
  feeModel: FeeModel
  goodsLevel?: string
  userName?: string
  countryName?: string
}

/** `koruOrderInfo`: the order of a test, a training, a team, a course or a youth game. */
export interface Order extends OrderState, RefundState {
  orderId: string
  orgCode: string
  category: OrderCategory
  /** Who takes part. */
  userId?: string
  realName?: string
  countryName?: string
  /** -1 for none. */
  clothingSize?: string | number
  signupInfo?: PersonSignup | null
  ththTeamSignupInfo?: TeamSignup | null
  qxSignupInfo?: YouthSignup | null
  goodsAttrOrders?: OrderLine[] | null
  /** How many lines it has. */
  goodNum?: string
  /** Of a 3x3 event. */
  goodsLevel?: string
}

/** `koruRefundApply`, as those who decide on it get it. */
export interface RefundApplication extends Omit<RefundForm, 'orderId'>, Audited {
  orderInfo?: Order | null
}

export interface OrderQuery extends PageQuery {
  orderStatus: OrderStatus
  merchNo: string
}

export interface PaymentRequest {
  appid: string
  lastPayBank: 'WECHAT'
  orgCode: string
  openid: string
  payAmt: Amount
  scene: '05'
  orderId?: string
  signNo?: string
  /** The shop's name for `orderId`. */
  orderNo?: string
  receiveId?: string
}

export interface PaymentReply {
  /** "0" pay now, with `payInfo`; "1" paid already; "2" refused, with `msg`. */
  status: '0' | '1' | '2'
  /** JSON text for WeChat. */
  payInfo?: string
  msg?: string
}

/**
 * What is sold: "1" level test, "2" youth game, "3" 3x3 competition, "4" training, "5" the shop's goods, "6" course,
 * "8" activity.
 */
export type Business = '1' | '2' | '3' | '4' | '5' | '6' | '8'

export interface CouponQuery {
  bussType: Business
  subBussType?: string
  goodsId: string
  /** The price. */
  consumeAmt: Amount
  /** A player's coupons, or with `registerId` the user's. */
  userId?: string
  registerId?: string
}

export interface UsableCoupon {
  couponDistriNo: string
  discountAmt: Amount
}

export interface RecommendQuery extends PageQuery {
  status: string
  orgCode: string
  merchNo: string
  /** The business that was paid for; empty for any other. */
  commType: string
  commTypeSub?: string
}

export interface RecommendedGoods {
  goodsShowName: string
  /** Wide, for a card that stands alone. */
  mainImgUrl: string
  sonImgUrl: string
  /** A route with its query. */
  goodsUrl: string
}

/** A 3x3 or youth team that the user belongs to, with their role in it and their own order for it. */
export interface MyTeam extends Partial<Pick<OrderState, 'orderStatus' | 'payStatus' | 'addTime'>> {
  teamSignNo: string
  /** "2" 3x3, "4" youth. */
  orderCategory: Extract<OrderCategory, '2' | '4'>
  goodsType: GoodsType
  goodsId: string
  attrId: string
  goodsThumbnail: string
  goodsName: string
  goodsLevel: string
  attrName: string
  useEndTime: string
  teamName: string
  teamStatus: TeamStatus
  teamUserMin: number
  teamPlayerNum: string
  createTeamTime: string
  /** When the time to fill the team began. */
  signTime: string
  createdTime: string
  userTeamIdentity: TeamIdentity
  /** "1" and "2" may hand out the invite code. */
  userTeamIdentityLevel?: string
  isLeader?: number
  /** Who made the sign-up. */
  registerUserId?: string
  orderNo?: string
  feeModel?: FeeModel
  /** "0" while nothing stands against deleting it. */
  qxTeamIsDelete?: '0' | '1'
  teamQrPosterCodeUrl?: string
}

export interface MyTeamQuery extends PageQuery {
  /** Joined by ",". */
  teamStatus: string
  merchNo: string
}
