import type { SignUpPerson } from '@/records/events'
import type { MemberKind } from '@/records/members'
import { allAthletes } from './athletes'
import { campusOf } from './campuses'
import { identitiesOf, people, type Person } from './people'
import { allPlayers, playerById } from './players'
import { crowd } from './sample-signups'
import type { Signup } from './signups'
import { siteOf } from './sites'

/** Someone on the organisation's roll of players, coaches and examiners. */
export interface Enrolled extends SignUpPerson {
  /** Their own account, or the one that a player is bound to. */
  registerUserId?: string
  merchNo: string
  merchSubNo?: string
  signPhoto?: string
}

/** Where a sign-up's person trains. Who came to a site's desk belongs to that site, a player to its first campus. */
export function homeOf({ person, account, goods: { merchNo, category } }: Signup) {
  const desk = { merchNo, merchSubNo: merchNo && category === '0' ? `${merchNo}01` : '' }
  const known = playerById(person.userId) ?? (account && { merchNo: account.merchNo, merchSubNo: '' })
  return { merchNo: (known ?? desk).merchNo, merchSubNo: (known ?? desk).merchSubNo }
}

export const homeNames = ({ merchNo, merchSubNo = '' }: Pick<Enrolled, 'merchNo' | 'merchSubNo'>) => ({
  merchName: siteOf(merchNo)?.merchName ?? '',
  merchSubName: campusOf(merchSubNo)?.merchSubName ?? '',
})

const isYoung = ({ userId }: SignUpPerson) => userId.startsWith('P')

/** Those of the teams who have no record in the app. */
const clubPlayers = () =>
  allAthletes().filter(({ userId }) => !playerById(userId) && !people.some((person) => person.userId === userId))

const holding = (identity: string): Person[] => people.filter((person) => identitiesOf(person).includes(identity))

/** The players registered in the app, the latest first; then those known from tests and games. */
const youthPlayers = (): Enrolled[] => [
  ...allPlayers().reverse(),
  ...crowd.filter(({ person }) => isYoung(person)).map((signup) => ({ ...signup.person, ...homeOf(signup) })),
  ...clubPlayers().filter(isYoung),
]

export const rollOf = (kind: MemberKind): Enrolled[] => (kind === '1' ? youthPlayers() : holding(kind))

export const adultPlayers = (): Enrolled[] => [
  ...people.filter(({ isRegisterThThPlayer }) => isRegisterThThPlayer === '1'),
  ...clubPlayers().filter((athlete) => !isYoung(athlete)),
]
