import type { UserRecord } from './account'
import type { School } from './places'

/** The personal information as it is saved: the whole record, with its spelling in two parts as well. */
export interface ProfileForm extends UserRecord {
  enlastName: string
  enfirstName: string
}

export interface ProfileSaved {
  /** "1" when this save made a 3x3 player of the user. */
  firstRegisterThThPlayer: '0' | '1'
}

export interface AccountChange extends UserRecord {
  /** "1": name and picture are those of the community account. */
  contInfo?: '1'
}

export type AccountSaved = Pick<UserRecord, 'nickname' | 'headImg'>

/** Without a number it is a name that the organisation doesn't list. */
export type College = Pick<School, 'schoolName' | 'schoolNo'>
