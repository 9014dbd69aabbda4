import type { DeliveryAddress } from '@/records/addresses'
import { isDefault, usualAddress } from '../../src/components/addresses/rules'
import { refuse } from '../core/envelope'
import { takeOut } from '../core/lists'
import { personFor, type Person } from './people'
import { regionOf } from './sites'

export { receiverAt } from '../../src/components/addresses/rules'

/** What the owner says of an address. */
export type AddressFields = Omit<DeliveryAddress, 'id' | 'registerUserId' | 'orgCode'>

type Entry = Pick<AddressFields, 'areaCode' | 'fullAddress'> & Partial<AddressFields>

/** Of all address books, the latest first. */
const addresses: DeliveryAddress[] = []
let lastId = 0

/** Someone's address book. The default address stands anywhere in it. */
export const addressesOf = (person: Person): DeliveryAddress[] =>
  addresses.filter(({ registerUserId }) => registerUserId === person.registerUserId)

export const ownAddress = (person: Person, id: unknown): DeliveryAddress =>
  addressesOf(person).find((address) => address.id === String(id)) ?? refuse('收货地址不存在')

/** Adds an address, or changes the one that is given. A book has one default address at most. */
export function keepAddress(owner: Person, entry: Entry, kept?: DeliveryAddress): DeliveryAddress {
  if (isDefault(entry)) for (const other of addressesOf(owner)) other.defaultStatus = 0
  const fields = {
    name: owner.name || owner.nickname,
    phone: owner.phoneNumber,
    ...entry,
    ...regionOf(entry.areaCode, entry.cityCode),
    defaultStatus: Number(isDefault(entry)),
  }
  if (kept) return Object.assign(kept, fields)
  const address = { id: String(++lastId), registerUserId: owner.registerUserId, orgCode: owner.orgCode, ...fields }
  addresses.unshift(address)
  return address
}

export const removeAddress = (address: DeliveryAddress) => takeOut(addresses, address)

/** Where a sample order of this person goes; one who has no address gets one near home. */
export const sampleAddress = (person: Person): DeliveryAddress =>
  usualAddress(addressesOf(person)) ??
  keepAddress(person, {
    areaCode: person.areaCode || '110105',
    fullAddress: person.fullAddress || `文化路${Number(person.phoneNumber.slice(-2)) + 8}号2单元302`,
    defaultStatus: 1,
  })

const samples: [phone: string, areaCode: string, fullAddress: string, more?: Partial<Entry>][] = [
  ['13800000002', '110105', '望京街道阜通东大街6号院3号楼1201'],
  ['13800000002', '110105', '朝阳公园南路1号 KORU朝阳训练中心前台', { defaultStatus: 1 }],
  ['13800000002', '650102', '解放北路112号天山花园5栋602', { name: '林建军', phone: '13909910236' }],
  ['13800000003', '110108', '学院路38号教工宿舍7号楼402', { defaultStatus: 1 }],
  ['13800000008', '440106', '体育东路116号财富广场东塔1808', { defaultStatus: 1 }],
  [
    '13800000011',
    '650102',
    '幸福路街道幸福南路三十七号天山脚下青少年篮球训练基地综合楼西侧教练员公寓二单元五层五〇三室（请放门卫处）',
    { defaultStatus: 1 },
  ],
]
for (const [phone, areaCode, fullAddress, more] of samples) {
  keepAddress(personFor(phone), { areaCode, fullAddress, ...more })
}
