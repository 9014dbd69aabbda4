import { adult, youth, type Twin } from '../twins'

/** What entering a 3x3 competition and entering a youth game have under different names. */
export interface EntryTwin extends Twin {
  /** The parameter that opens and closes the sign-up. */
  signUpSwitch: string
  paths: Record<'whiteList' | 'checkSignup' | 'create' | 'team' | 'joinTeam', string>
}

export const competitionEntries: EntryTwin = {
  ...adult,
  signUpSwitch: 'ththMobileSignUp',
  paths: {
    whiteList: '/koru/mobile/ththTeamWhiteInfo/selectUserTeamWhite',
    checkSignup: '/koru/mobile/ththTeamSignupInfo/checkSignup',
    create: '/koru/mobile/ththOrderInfo/ththCreate',
    team: '/koru/mobile/ththTeamSignupInfo/querySignDetailByTeamSignNo/',
    joinTeam: '/koru/mobile/ththTeamSignupInfo/joinTeam',
  },
}

export const youthEntries: EntryTwin = {
  ...youth,
  signUpSwitch: 'qxMobileSignUp',
  paths: {
    whiteList: '/koru/mobile/qxTeamWhiteInfo/selectUserTeamWhite',
    checkSignup: '/koru/mobile/qxSignupInfo/checkSignup',
    create: '/koru/mobile/qxOrderInfo/qxCreate',
    team: '/koru/mobile/qxSignupInfo/querySignDetailByTeamSignNo/',
    joinTeam: '/koru/mobile/qxSignupInfo/joinTeam',
  },
}
