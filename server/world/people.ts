import type { CommunityAccount, OfficeRole, UserRecord } from '@/records/account'
import { takeOut } from '../core/lists'
import { timeText } from './calendar'
import { playersOf, unbindPlayer } from './players'
import { person, samples } from './sample-people'

/** What a sign-up keeps of whoever takes part. */
export const signUpFields = [
  'userId',
  'name',
  'nameSpell',
  'sex',
  'countryCode',
  'countryName',
  'idCard',
  'birthday',
  'idPhotoUrl',
] as const

/** Someone with an account: the record that the app gets, and what only the server knows. */
export interface Person extends Omit<UserRecord, 'ththUserRegMemberList'> {
  community: CommunityAccount
  roles: OfficeRole[]
  /** Permission codes such as "koru:apply:coach:audit". */
  permissions: string[]
  /** When the account was opened. */
  createdTime: string
}

export const people: Person[] = samples.map((sample) => sample.person)
let lastId = 810000

/** A number with its calling code; without one it is a number of the mainland. */
export const fullNumber = (phone: string) => (phone.startsWith('+') ? phone : `+86${phone}`)

/** A number as accounts keep it: one of the mainland goes without its calling code. */
export const plainNumber = (phone: string) => fullNumber(phone).replace(/^\+86/, '')

export const personByPhone = (phone: string) =>
  people.find((each) => fullNumber(each.phoneNumber) === fullNumber(phone))

export const personById = (registerUserId: string) => people.find((each) => each.registerUserId === registerUserId)

/** The account of a phone number, opened now if it has none. */
export function personFor(phone: string): Person {
  const known = personByPhone(phone)
  if (known) return known
  const phoneNumber = plainNumber(phone)
  const added = person({
    registerUserId: String(++lastId),
    phoneNumber,
    nickname: `球友${phoneNumber.slice(-4)}`,
    createdTime: timeText(),
  })
  people.push(added)
  return added
}

/** Deletes an account; its phone number and its players are free for a new one. */
export function removePerson(person: Person) {
  playersOf(person).forEach(unbindPlayer)
  takeOut(people, person)
}

// Fields without a value are left out of an answer.
const serverOnly = {
  community: undefined,
  roles: undefined,
  permissions: undefined,
  createdTime: undefined,
} satisfies Partial<Person>

/** What the app may see of a person: their record without what only the server knows. */
export const userRecord = (of: Person): UserRecord => ({
  ...of,
  ...serverOnly,
  ththUserRegMemberList: of.isRegisterThThPlayer === '1' ? [{ userId: of.userId, userName: of.name }] : [],
})

/** "2" a coach, "3" an examiner, "4" a 3x3 player. */
export const identitiesOf = (person: Person) => person.registerUserIdentityType.split(',').filter(Boolean)
