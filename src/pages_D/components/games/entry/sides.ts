/** What entering a 3x3 competition and entering a youth game have under different names. */
export interface Side {
  youth: boolean
  /** Where its pages are. */
  folder: string
  /** The parameter that opens and closes the sign-up. */
  signUpSwitch: string
  paths: Record<'event' | 'whiteList' | 'checkSignup' | 'create' | 'team' | 'joinTeam', string>
}

export const adult: Side = {
  youth: false,
  folder: '/pages_D/vivew',
  signUpSwitch: 'ththMobileSignUp',
  paths: {
    event: '/koru/mobile/ththGoodsInfo/detail/',
    whiteList: '/koru/mobile/ththTeamWhiteInfo/selectUserTeamWhite',
    checkSignup: '/koru/mobile/ththTeamSignupInfo/checkSignup',
    create: '/koru/mobile/ththOrderInfo/ththCreate',
    team: '/koru/mobile/ththTeamSignupInfo/querySignDetailByTeamSignNo/',
    joinTeam: '/koru/mobile/ththTeamSignupInfo/joinTeam',
  },
}

export const youth: Side = {
  youth: true,
  folder: '/pages_D/vivew/youthGame',
  signUpSwitch: 'qxMobileSignUp',
  paths: {
    event: '/koru/mobile/qxGoodsInfo/detail/',
    whiteList: '/koru/mobile/qxTeamWhiteInfo/selectUserTeamWhite',
    checkSignup: '/koru/mobile/qxSignupInfo/checkSignup',
    create: '/koru/mobile/qxOrderInfo/qxCreate',
    team: '/koru/mobile/qxSignupInfo/querySignDetailByTeamSignNo/',
    joinTeam: '/koru/mobile/qxSignupInfo/joinTeam',
  },
}

export const ORDER_LIST = '/pages_A/vivew/order/orderList'
