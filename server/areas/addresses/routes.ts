/*
 * Serves the caller's address book: list, detail, add, edit and delete. Adding and editing both go
 * through readAddress, which turns the posted body into checked fields before keepAddress stores
 * them. The calls that name an id pass it to ownAddress together with the user.
 */
import type { AddressForm } from '@/records/addresses'
import { pick } from '../../../src/common/lib/pick'
import { addressRules } from '../../../src/components/addresses/rules'
import { area } from '../../core/area'
import { told } from '../../core/envelope'
import { checked, needs, textsOf } from '../../core/forms'
import { addressesOf, keepAddress, ownAddress, removeAddress, type AddressFields } from '../../world/addresses'
import type { Person } from '../../world/people'
import { regionOf } from '../../world/sites'

function readAddress(user: Person, body: Partial<AddressForm>): Required<AddressFields> {
  const texts = textsOf(body, ['name', 'phone', 'fullAddress', 'defaultStatus'])
  // The region comes from the district and city codes together, and its codes, not the body's, go
  // into the address.
  const region = regionOf(body.areaCode, body.cityCode)
  // An address is kept by its district; without one it would have no province, and so no freight.
  const address = checked({ ...texts, ...region, provinceCode: region.areaCode && region.provinceCode }, addressRules)
  needs(body, {
    ...pick(user, 'orgCode', 'registerUserId'),
    ...pick(region, 'provinceCode', 'cityCode', 'areaCode'),
    defaultStatus: [0, 1],
  })
  return address
}

export default area(({ get, post }) => {
  post('/shop/mobile/shopUserAddress/myAddress', ({ user, body }) => {
    needs(body, pick(user, 'orgCode', 'registerUserId'))
    return addressesOf(user)
  })

  get('/shop/mobile/shopUserAddress/detail/:id', ({ user, params }) => ownAddress(user, params.id))

  post<AddressForm>('/shop/mobile/shopUserAddress/addAddress', ({ user, body }) =>
    told('保存成功', keepAddress(user, readAddress(user, body))),
  )

  // Arguments run left to right, so the form is read before the id is looked up. The third one
  // hands keepAddress an existing address, where adding passes none.
  post<AddressForm>('/shop/mobile/shopUserAddress/editAddress', ({ user, body }) =>
    told('保存成功', keepAddress(user, readAddress(user, body), ownAddress(user, body.id))),
  )

  get('/shop/mobile/shopUserAddress/delete/:id', ({ user, params }) => {
    removeAddress(ownAddress(user, params.id))
    return told('删除成功', true)
  })
})
