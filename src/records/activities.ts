import type { PageQuery } from './envelope'
import type { Activity } from './events'
import type { Amount, OrderState, RefundStatus } from './orders'

/** An entry of a choice. Those of a cascading choice have `children`. */
export interface FormOption {
  label: string
  children?: FormOption[] | null
}

export interface BookingDay {
  /** "2026-05-02". */
  date: string
  children?: { timeRange: string }[] | null
}

export interface FieldCheck {
  /** "1" phone, "2" ID number, "3" e-mail, "4" digits, "5" decimal number, "6" within `param`. */
  checkMethod: '1' | '2' | '3' | '4' | '5' | '6'
  param?: { min?: number | string | null; max?: number | string | null } | null
}

/** How the organiser has set up one field of a sign-up form. */
export interface FieldConfig {
  compKey?: string | null
  /** "2": `compKey` says what it is; "1" and "3": `compType` does. */
  compCategory?: '1' | '2' | '3' | null
  /** "1" text, "2" one choice, "3" cascading choice, "4" several choices, "5" pictures, "6" videos, "7" date or time. */
  compType?: '1' | '2' | '3' | '4' | '5' | '6' | '7' | '' | null
  label?: string | null
  placeholder?: string | null
  required?: boolean | null
  disabled?: boolean | null
  maxLength?: number | null
  /** "2": figures. */
  keyboardType?: string | null
  checkMethod?: FieldCheck[] | null
  /** A choice has its list in the first `value`, a linked one a list for each entry of its parent; a cascade is a tree. */
  options?: (Partial<FormOption> & { value?: FormOption[] | null })[] | null
  formId?: string | null
  /** `formId` of the choice that this one follows. */
  parentComKey?: string | null
  isCrop?: boolean | null
  fileMaxNumber?: number | null
  /** In rpx. */
  imgWidth?: number | null
  imgHeight?: number | null
  /** Such as "yyyy-MM-dd" or "HH:mm". */
  format?: string | null
  params?: BookingDay[] | null
  /** Of a group: country, ID number and perhaps birthday. */
  children?: FieldConfig[] | null
}

export interface FieldRecord {
  compKey: string
  /** Or its JSON text. */
  compJson: FieldConfig | string | null
}

/** An entry of `signupAllFormInfo`. Pictures and videos are addresses joined by ",". */
export interface FormAnswer {
  label: string
  compKey: string
  value: string
  compType: string
}

export interface ActivityDetail extends Activity {
  /** HTML. */
  context: string | null
  contactPhone: string | null
  /** The `stock` of the list, under the name that its own page reads. */
  presetNum: number
  /** Of the agreement, if there is one. */
  businessCode: string | null
  activReserveCompConfigList: FieldRecord[] | null
}

export interface ActivityOrderForm {
  activityNo: string
  orgCode: string
  merchNo: string
  /** JSON text of the answers; absent without a form. */
  signupAllFormInfo?: string
  disPrice: Amount
  couponDistriNo: string
  recommendUserId: string
}

/** An activity as its order names it. */
type OrderedActivity = Omit<Activity, 'activityNo'> & { id: string; activityNo?: string; category: string }

/** `activOrderInfo`. */
export interface ActivityOrder extends Omit<OrderState, 'createdTime'> {
  orderId: string
  orgCode: string
  /** The activity's type. */
  category: string
  refundStatus: RefundStatus
  goodsInfo: Pick<OrderedActivity, 'id' | 'category'> | null
  goodsAttrOrders: { goodsInfo: OrderedActivity | null }[] | null
  signupInfo: Pick<ActivitySignup, 'signNo' | 'signupAllFormInfo'> | null
}

/** `activReserveSignupInfo`. */
export interface ActivitySignup {
  signNo: string
  activityNo: string
  /** "0" to be paid, "1" signed up, "2" cancelled, "3" failed. */
  status: '0' | '1' | '2' | '3'
  createdTime: string | null
  /** Day and time of a booking. */
  reserveDate: string | null
  reserveTime: string | null
  signupAllFormInfo: string | null
  activReserveInfo: Activity | null
  /** A free sign-up has none. */
  activOrderInfo?: ActivityOrder | null
}

export interface ActivitySignupQuery extends PageQuery {
  orgCode: string
  merchNo: string
}
