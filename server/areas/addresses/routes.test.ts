/*
 * Adds addresses through the test server to check that city and district codes are read
 * separately: 429005 is the district in the first row and the city in the second, and each must
 * yield its own district name.
 */
import { expect, test } from 'vitest'
import type { DeliveryAddress } from '@/records/addresses'
import { testServer } from '../../testing'

const { post } = await testServer()

test.each([
  ['429004', '429005', '仙桃市'],
  ['429005', '429006', '潜江市'],
  ['429021', '429021', '神农架林区'],
  ['429000', '429021', '神农架林区'],
])(
  'an address in city %s, district %s lies in %s, whichever other city has that code',
  async (cityCode, areaCode, areaName) => {
    const form = { name: '高远', phone: '13900000041', provinceCode: '420000', cityCode, areaCode, fullAddress: '1号' }
    const path = '/shop/mobile/shopUserAddress/addAddress'
    expect((await post<DeliveryAddress>(path, form, { phone: form.phone })).data).toMatchObject({ cityCode, areaName })
  },
)
