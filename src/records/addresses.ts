import type { RegionFields } from './places'

/** An address as it is saved; the server knows the names of the regions. */
export interface AddressForm extends Pick<RegionFields, 'provinceCode' | 'cityCode' | 'areaCode'> {
  /** Empty for a new address. */
  id: string
  registerUserId: string
  orgCode: string
  name: string
  /** Free form: a number outside the mainland carries its calling code. */
  phone: string
  /** Street and house. */
  fullAddress: string
  /** 1 or "1" for the default address. */
  defaultStatus: number | string
}

/** An entry of the user's address book for deliveries. */
export interface DeliveryAddress extends AddressForm, RegionFields {}
