import { expect, test } from 'vitest'
import type { Holder } from '@/records/certificates'
import { testServer } from '../../testing'

const { post } = await testServer()

test.each([
  ['林一诺', ['P800021']],
  [' lin yinuo', ['P800021']],
  ['110105201406180024', ['P800021']],
  ['KORU100001', ['U800003']],
  ['林', []],
  ['1101052014', []],
  ['', []],
])('the search for "%s" finds %j', async (queryKeyWord, userIds) => {
  const reply = await post<Holder[]>('/koru/mobile/koruCertificate/queryUserCertificateGroupByUser', { queryKeyWord })
  expect(reply.data.map(({ userId }) => userId)).toEqual(userIds)
  expect(JSON.stringify(reply.data)).not.toContain('idCard')
})
