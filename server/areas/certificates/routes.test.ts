/*
 * Checks that the certificate search finds a holder only by a complete name, ID number or
 * certificate number, and never returns the ID number.
 */
import { expect, test } from 'vitest'
import type { Holder } from '@/records/certificates'
import { testServer } from '../../testing'
import { personFor } from '../../world/people'
import { playersOf } from '../../world/players'

const { post } = await testServer()
const { idCard } = playersOf(personFor('13800000002'))[0]!

// Case and outer spaces don't matter, but part of a name or number finds nobody, nor does an empty
// search.
test.each([
  ['林一诺', ['P800021']],
  [' lin yinuo', ['P800021']],
  [idCard, ['P800021']],
  ['KORU100001', ['U800003']],
  ['林', []],
  [idCard.slice(0, 10), []],
  ['', []],
])('the search for "%s" finds %j', async (queryKeyWord, userIds) => {
  const reply = await post<Holder[]>('/koru/mobile/koruCertificate/queryUserCertificateGroupByUser', { queryKeyWord })
  expect(reply.data.map(({ userId }) => userId)).toEqual(userIds)
  expect(JSON.stringify(reply.data)).not.toContain('idCard')
})
