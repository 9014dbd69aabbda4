/*
 * Says what an address form must contain and turns a saved address into what an order keeps. Of
 * several defaults the last one is taken, without one the first address, and an empty book gives
 * undefined. The order's text names a municipality twice.
 */
import type { Rule } from '@/common/lib/validate'
import type { AddressForm, DeliveryAddress } from '@/records/addresses'
import { isCode } from '../../common/lib/codes'
import { recordedPlace } from '../../common/lib/text'

/**
 * `validate` reports the first rule that fails, so this order decides which message comes first.
 */
export const addressRules: Rule<'name' | 'phone' | 'provinceCode' | 'fullAddress'>[] = [
  { name: 'name', type: 'required', errmsg: '请输入收货人姓名' },
  { name: 'phone', type: 'required', errmsg: '请输入手机号' },
  { name: 'provinceCode', type: 'required', errmsg: '请选择收货地址' },
  { name: 'fullAddress', type: 'required', errmsg: '请输入详细地址' },
]

/**
 * `Partial` lets it take a form without a status as well as a saved address.
 */
export const isDefault = ({ defaultStatus }: Partial<AddressForm>): boolean => isCode(defaultStatus, 1)

/** Where parcels go unless the user says otherwise. */
export const usualAddress = (book: readonly DeliveryAddress[]): DeliveryAddress | undefined =>
  book.filter(isDefault).at(-1) ?? book[0]

/** The whole address as an order keeps it. */
export const receiveAddress = (address: DeliveryAddress): string => recordedPlace(address, address.fullAddress)

/** Who gets an order, and where. */
export const receiverAt = (address: DeliveryAddress) => ({
  receiveName: address.name,
  receivePhone: address.phone,
  receiveAddress: receiveAddress(address),
})
