import type { Sex } from './account'
import type { PageQuery } from './envelope'

/** `koruReservationConfig` as lists show it: an activity that players sign up for without a fee. */
export interface Reservation {
  id: string
  reName: string
  thumbnail: string | null
  /** When it takes place. */
  reStartTime: string
  reEndTime: string
  /** When the sign-up ends. */
  endTime: string
  cityName: string | null
  /** The sign-up: 0 not started, 1 open, 2 ended. */
  reSignStatus: 0 | 1 | 2
}

export interface ReservationDetail extends Reservation {
  /** HTML. */
  description: string | null
  /** JSON text of its `ReservationItem`s. */
  signShowInformation: string | null
  /** Places; -1 without a limit. */
  presetNum: number
  salesNum: number
  /** Of the agreement, if there is one. */
  businessCode: string | null
  /** 1: sign-ups are reviewed before they count. */
  isArt: number
}

export interface ReservationQuery extends PageQuery {
  orgCode: string
  status: number
}

/** A row of the form. */
export interface ReservationItem {
  /** The field of `ReservationForm` that it fills. */
  key: string
  label: string
  required?: boolean | number | null
  maxLength?: number | null
}

export interface ReservationForm {
  custName: string
  countryCode: string
  countryName?: string
  idCard: string
  sex: Sex
  idPhoto?: string
  fullAddress: string
  birthday: string
}

/** `koruReservationStream`: a sign-up, with what it is for. */
export interface ReservationSignup
  extends
    Omit<ReservationForm, 'sex'>,
    Pick<Reservation, 'reName' | 'thumbnail' | 'reStartTime' | 'reEndTime' | 'cityName'> {
  reStream: string
  reId: string
  /** Null where the form didn't ask. */
  sex: Sex | null
  provinceName: string | null
  areaName: string | null
  configFullAddress: string | null
  /** 1: the activity's page can still be opened. */
  configStatus: number
  createdTime: string | null
  /** Of the dictionary "streamStatus"; 3 didn't pass the review. */
  status: number
  statusColour: string | null
  /** The reviewer's note. */
  accMsg: string | null
}
