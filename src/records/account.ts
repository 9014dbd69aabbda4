import type { RegionFields } from './places'

/** "1" male, "0" female; empty until it is known. */
export type Sex = '0' | '1' | ''

/** The signed-in user's record ("userData"). Fields that a new account doesn't have yet are empty texts. */
export interface UserRecord extends RegionFields {
  id: string
  /** Key of the account. */
  registerUserId: string
  /** Member (player) id of the account holder. */
  userId: string
  orgCode: string
  orgName: string
  merchNo: string
  merchName: string
  /** "2" organisation staff, "3" site staff. */
  userType: string
  openid: string
  phoneNumber: string
  nickname: string
  headImg: string
  userName: string
  /** "1" when the personal profile is complete. */
  isPerfect: '0' | '1'
  /** Exchangeable points. */
  availableIntegral: number
  /** Identity codes joined by ",": "2" coach, "3" examiner, "4" 3x3 player. */
  registerUserIdentityType: string
  isRegisterThThPlayer: '0' | '1'
  /** The holder's own registration as a 3x3 player, if there is one; never the account's youth players. */
  ththUserRegMemberList: { userId: string; userName: string }[]

  name: string
  nameSpell: string
  lastName: string
  firstName: string
  enName: string
  sex: Sex
  countryCode: string
  countryName: string
  countryEnCode: string
  idCard: string
  birthday: string
  idPhotoUrl: string
  /** In cm and kg; a player tells them when entering a 3x3 team. */
  height: string
  weight: string
  signPhoto: string
  experience: string
  email: string
  fullAddress: string
  schoolName: string
  schoolNo: string
  updateAreaTime: string
  updateSchoolTime: string
}

/** The user's account in the community ("communityInfo"). */
export interface CommunityAccount {
  id: string
  conAccNo: string
  orgCode: string
  registerUserId: string
  /** "0" personal, "1" enterprise-certified. */
  userType: '0' | '1'
  /** "0" may post, "1" muted until `unblockTime`, "2" muted for ever. */
  permissionStatus: '0' | '1' | '2'
  unblockTime: string
  /** Dictionary values joined by ",". */
  myCategory: string
  userNickName: string
  userHeadImg: string
  userBackgroundImg: string
}

export interface OfficeRole {
  roleCode: string
  roleShowName: string
}

export interface PhoneCode {
  countryName: string
  /** With its plus sign, such as "+86". */
  phoneCode: string
}

export interface SmsRequest {
  /** Calling code directly followed by the number. */
  phoneNumbers: string
}

export interface LoginRequest {
  /** "1" by SMS code, "2" by `openid`. */
  loginStyle: '1' | '2'
  loginName: string
  loginPass: string
  verifyCode: string
  openid: string
  orgCode: string
  channelId: string
  channelType?: string
  registrationId?: string
  registrationType: number | string
  recommendUserId: string
  lastLoginCityCode?: string
}

/** What the app reports about this login at each start. */
export interface LoginReport {
  channelId: string
  channelType: string
  loginStyle: string
  orgCode: string
  registrationId: string
  registrationType: number
  version: string
  lastLoginCityCode?: string
}
