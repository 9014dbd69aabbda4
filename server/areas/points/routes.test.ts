/*
 * Checks through the routes that point flows add up to the balances reported, that exchangeable
 * points and flows stay with their owner, and that a newly bound player starts with nothing. `ask`
 * posts as the account with the given phone, and `balance` sums a list of flows, so that two
 * separate calls can be held against each other.
 */
import { expect, test } from 'vitest'
import { pick } from '@/common/lib/pick'
import type { AccountPoints, PlayerPoints, PointFlow } from '@/records/points'
import { testServer } from '../../testing'
import { personFor } from '../../world/people'
import { bindPlayer, playersOf } from '../../world/players'

const { post } = await testServer()
const ask = <Data>(phone: string, call: string, body: object) =>
  post<Data>(`/koru/mobile/koruUserMemberIntegral/${call}`, body, { phone })

/** Adds up the flows from the oldest on; nobody has ever spent more than they had. */
async function balance(phone: string, userId: string, kind?: unknown) {
  // Without a kind this asks for exchangeable points ('1'), with one for ranking points ('2'). The
  // page has to hold the whole history, since a list cut off at its end would give a wrong sum.
  const query = { userId, pageSize: 999, integralType: kind ? '2' : '1', rankIntegralTypes: kind }
  const { data } = await ask<PointFlow[]>(phone, 'getUserIntegralFlowList', query)
  // The list comes newest first, so folding from the right replays it in time order. Flows of 200
  // and then -150 pass through 200 and 50; the other way round they would fail at -150.
  return data.reduceRight((before, { integral }) => {
    expect(before + Number(integral)).toBeGreaterThanOrEqual(0)
    return before + Number(integral)
  }, 0)
}

test.each(['01', '02', '03', '08', '11'])('every balance of 138000000%s is the sum of its flows', async (end) => {
  const phone = `138000000${end}`
  const person = personFor(phone)
  const { data: own } = await ask<AccountPoints>(phone, 'getRegisterUserIntegralRankDetail', { integralTypes: '1,2' })
  expect(own.availableIntegral).toBe(person.availableIntegral)
  expect(await balance(phone, person.registerUserId)).toBe(own.availableIntegral)
  // Both kinds are asked for in one list, whose sum must match the combined ranking points.
  expect(await balance(phone, person.registerUserId, '1,2')).toBe(own.integral)

  for (const { userId, availableIntegral } of playersOf(person)) {
    const { data } = await ask<PlayerPoints>(phone, 'getUserIntegralRankDetail', { userId })
    expect([data.availableIntegral, await balance(phone, userId)]).toEqual([availableIntegral, availableIntegral])
    // Here each kind is summed separately, so points booked under the wrong kind show up even if
    // the total is right.
    for (const { integralType, integral } of data.userIntegralTypeRankDetail!)
      expect(await balance(phone, userId, integralType)).toBe(integral)
  }
})

test("flows and exchangeable points are their owner's alone", async () => {
  for (const userId of ['800002', 'P800021'])
    expect((await ask('13800000003', 'getUserIntegralFlowList', { userId, integralType: '1' })).msg).toBe(
      '没有权限查看',
    )
  // Ranking points can be read for a player bound elsewhere, but the exchangeable balance must be
  // left out.
  const { data } = await ask('13800000003', 'getUserIntegralRankDetail', { userId: 'P800021' })
  expect(data).not.toHaveProperty('availableIntegral')
})

test('a player who has taken part in nothing has no points', async () => {
  const [model] = playersOf(personFor('13800000002'))
  // The new player repeats the personal details of a sample player under another account and with
  // another card number, so it must not inherit the points of its model.
  const { userId } = bindPlayer(personFor('13900007701'), {
    ...pick(model!, 'lastName', 'firstName', 'name', 'nameSpell', 'sex', 'birthday', 'countryCode', 'countryName'),
    idCard: 'E7701',
    idPhotoUrl: '',
    merchSubNo: '',
  })
  // `toEqual` allows no further defined field, so the details by kind must be missing too.
  expect((await ask('13900007701', 'getUserIntegralRankDetail', { userId })).data).toEqual({ availableIntegral: 0 })
})
