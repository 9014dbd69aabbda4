/*
 * Checks the contract routes from the side of a site: that it reaches only its own application,
 * hands in one voucher, and comes into force by doing so. The tests change the server's state, so
 * the order of the calls within each is part of what is tested.
 */
import { expect, test } from 'vitest'
import { testServer } from '../../testing'

const { post } = await testServer()
const path = '/koru/mobile/koruExamMerchApply'
const site = { phone: '13800000004' }
const voucher = (upBy: string) => ({ upTime: '2026-01-05 10:00:00', upBy, name: 'a.jpg', url: '/files/a.jpg' })

test('a site reads its own contract, and hands in its own voucher once', async () => {
  expect((await post(`${path}/queryAdoptAuditExamInfo`, {}, site)).data).toMatchObject({
    id: 'S1001',
  })
  // The order of the calls below matters. The wrong site and the five pictures must leave nothing
  // behind, or the four that follow would be refused as a repeat. The last call has just one
  // picture, so only the repeat can stop it.
  const handIn = async (id: string, count: number) => {
    const voucherUrl = JSON.stringify(Array.from({ length: count }, () => voucher('800004')))
    return (await post(`${path}/uploadRemittanceVoucher`, { id, voucherUrl }, site)).msg
  }
  expect(await handIn('S1002', 1)).toBe('没有权限查看')
  expect(await handIn('S1001', 5)).toBe('汇款凭证最多上传4张')
  expect(await handIn('S1001', 4)).toBe('提交成功')
  expect(await handIn('S1001', 1)).toBe('汇款凭证已提交，请勿重复提交')
})

test('a site comes into force with its voucher, and can then apply for tests', async () => {
  const founder = { phone: '13800000012' }
  // Looks at the site from three sides at once, and runs before and after the voucher so that the
  // two can be compared. The list is asked for without a login.
  const state = async () => ({
    contract: (await post(`${path}/queryAdoptAuditExamInfo`, {}, founder)).data,
    listed: (await post(`${path}/list`, { merchName: '椰城' })).totalCount,
    check: (await post(`${path}/checkIdentityType`, {}, founder)).code,
  })
  // An empty contract list is the JSON text '[]', not an empty text.
  expect(await state()).toMatchObject({ contract: { effectStatus: '0', contractUrl: '[]' }, listed: 0, check: 400 })
  await post(
    `${path}/uploadRemittanceVoucher`,
    { id: 'S8951', voucherUrl: JSON.stringify([voucher('800012')]) },
    founder,
  )
  expect(await state()).toMatchObject({ contract: { effectStatus: '1' }, listed: 1, check: 200 })
})
