import type { ShipmentForm } from '@/records/shopOrders'
import { isCode } from '../../../common/lib/codes'

export const SHIPS = 'koru:apply:delivery:add'
export const MOST_PICTURES = 3
const OTHER_CHANNEL = 3

export const blankShipment = (expressType: ShipmentForm['expressType'] = 1): ShipmentForm => ({
  expressType,
  expressCompany: '',
  expressNo: '',
  remark: '',
  enclosure: '',
})

/** It goes without a courier: it is fetched, or brought. */
export const isByChannel = ({ expressType }: Pick<ShipmentForm, 'expressType'>): boolean => isCode(expressType, 2)

/** What a new shipment still lacks, in the user's words. */
export function lackOf(shipment: ShipmentForm): string | undefined {
  const { expressCompany, expressNo, remark, enclosure } = shipment
  if (!expressCompany) return '请选择发货渠道'
  if (!isByChannel(shipment)) return expressNo ? undefined : '请填写物流编号'
  if (isCode(expressCompany, OTHER_CHANNEL) && !remark && !enclosure) return '渠道选择其他时,说明或者附件需要填写一个'
}
