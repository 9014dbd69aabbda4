import { expect, test } from 'vitest'
import { testServer } from '../../testing'

const { post } = await testServer()
const member = { phone: '13800000002' }
const stranger = { phone: '13800000008' }

test.each(['/koru/mobile/koruCertificate/queryUserMemberCertificateOfUserId', '/koru/mobile/koruSignupInfo/list'])(
  '%s opens a player to the own account only',
  async (path) => {
    const query = { userId: 'P800021', isPlayer: '1', category: '1' }
    expect((await post(path, query, member)).code).toBe(200)
    expect((await post(path, query, stranger)).code).not.toBe(200)
  },
)
