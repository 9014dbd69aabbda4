import type { UserRecord } from '@/records/account'

export type OfficeUser = {
  [Field in 'orgCode' | 'merchNo' | 'registerUserId' | 'userType']?: UserRecord[Field] | number | null
}

/** The site that an entry's page works on, empty for the whole organisation; or that the user may not open it. */
type Passage = { merchNo: string } | 'refused'

const pass = (required: unknown, merchNo: OfficeUser['merchNo'] = ''): Passage =>
  required ? { merchNo: String(merchNo ?? '') } : 'refused'

function testVerify({ userType, orgCode, merchNo }: OfficeUser): Passage {
  if (Number(userType) === 2) return pass(orgCode)
  return pass(merchNo || Number(userType) !== 3, merchNo)
}

/** By the entry's `forUserType`; an entry of no known kind opens for nobody. */
export function passGate(kind: string | undefined, user: OfficeUser): Passage | undefined {
  switch (Number(kind)) {
    case 1:
      return pass(user.orgCode)
    case 2:
      return pass(user.merchNo, user.merchNo)
    case 3:
      return pass(user.registerUserId)
    case 4:
      return testVerify(user)
  }
}
