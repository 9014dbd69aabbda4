import type { UserRecord } from '@/records/account'

export interface Theme {
  /** Also the folder of the theme's pictures. */
  name: string
  color: string
  style: Record<'--themes-color' | '--not-active-color' | '--light-theme' | '--link-line', string>
}

type ThemePicture =
  | 'homeBackdrop'
  | 'homeBackdropSub'
  | 'userBackdrop'
  | 'userBackdropSub'
  | 'publicLogo'
  | 'contextBackdrop'
  | 'conInfoBackdrop'
  | 'courseBackdrop'
  | 'shopBackdrop'
  | 'servicePhone'

export type ThemeImage = Record<ThemePicture, string> & {
  /** Shown when the server has no banners. */
  conAdImg: { url: string }[]
}

export interface UserInfo {
  signinStatus: boolean
  user?: UserRecord
}

export interface City {
  code: string
  name: string
}

/** Where the user is, or the city chosen by hand. */
export interface Location {
  province: string
  city: string
  adcode: string
  citycode: string
  /** Empty when the organisation's city list lacks the city. */
  matchCitycode: string
}

/** Picture addresses by group and name, set by the organisation. */
export type PictureGroups = Record<string, Record<string, string> | undefined>

/** The poster that was opened last, for the share cards of the pages behind it. */
export interface ShareRecord {
  /** Card kind: "1" promotion test, "2" challenge, "3" youth 3x3. */
  type: string
  coverImg?: string
}
