import type { SignUpPerson } from '@/records/events'
import type { RegionFields } from '@/records/places'
import { pick } from '../../src/common/lib/pick'
import { thisYear } from './calendar'
import { regionFields } from '../../src/common/regions/fields'
import { signUpFields, type Person } from './people'
import type { Player } from './players'

/** Someone who plays in competitions or youth games. */
export interface Athlete extends SignUpPerson, RegionFields {
  /** The athlete's own account, or the one that a youth player is bound to now: none after an unbinding. */
  registerUserId: string
  height: string
  weight: string
  schoolName: string
  schoolNo: string
  merchNo: string
  merchName: string
}

const known = new Map<string, () => Athlete>()

/** Anyone who has ever been in a team, as they are now. */
export const athleteById = (userId?: string) => known.get(userId ?? '')?.()

export const allAthletes = () => [...known.values()].map((read) => read())

/** For someone without an account, whose record never changes. */
export const addAthlete = (athlete: Athlete) => void known.set(athlete.userId, () => athlete)

/** Makes the account holder, or a youth player of the account, an athlete. The answer is their `userId`. */
export function enrol(person: Person, player?: Player): string {
  const who = player ?? person
  // Read anew each time, so that a changed profile shows in every team.
  known.set(who.userId, () => {
    const { height = '', weight = '', schoolName = '', schoolNo = '' } = player ? {} : person
    return {
      ...pick(who, ...signUpFields, 'merchNo', 'merchName', 'registerUserId'),
      height,
      weight,
      schoolName,
      schoolNo,
      ...regionFields(person),
    }
  })
  return who.userId
}

/** Years reached in this calendar year, which is what groups go by. */
export const ageOf = ({ birthday }: Pick<Athlete, 'birthday'>) => thisYear() - Number(birthday.slice(0, 4))
