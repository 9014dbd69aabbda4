import { versionName } from '@/config/app'
import { clearFront, navigateTo, openLink, switchTab, topPage } from '@/platform/pages'
import { platform } from '@/platform/phone/system'
import { onStoredElsewhere, readStored, removeStored, store as keep } from '@/platform/phone/storage'
import { confirm } from '@/platform/ui'
import type { CommunityAccount, LoginReport, LoginRequest, UserRecord } from '@/records/account'
import { useStore } from '@/store'
import { asLoaded, withTexts } from './codes'
import { $H, common, RequestFailed, whenLoginEnds, type RequestOptions } from './request'

export const LOGIN_PAGE = '/pages/login/login-App'

/** Whose link brought the user here; logins and orders name them. */
export const recommender = () => readStored('recommendUserId') ?? ''

/** What pages compare, show and edit. */
const userTexts = [
  'registerUserId',
  'userId',
  'merchNo',
  'merchName',
  'userType',
  'nickname',
  'headImg',
  'isPerfect',
  'registerUserIdentityType',
  'name',
  'nameSpell',
  'lastName',
  'firstName',
  'sex',
  'countryCode',
  'countryName',
  'idCard',
  'birthday',
  'schoolName',
] as const

/** Signed in means that both the token and the user's record are there. */
export const isSignedIn = (): boolean => useStore().userInfo.signinStatus

/** Takes up the login of the last run. */
export function restoreSession(): void {
  const user = readStored('Token') ? readStored('userData') : undefined
  useStore().setUserinfo({ signinStatus: Boolean(user), user: user && withTexts(user, userTexts) })
}

/** What is on screen belongs to the user no longer. */
function leaveSession(): void {
  const store = useStore()
  store.setUserinfo({ signinStatus: false })
  store.setshareObj()
  clearFront()
}

/** Forgets all that belongs to the user; what the phone keeps for everyone stays. */
export function endSession(): void {
  removeStored('Token', 'userData', 'permissionsList', 'mobileorgCode', 'mobileMerchNo')
  useStore().setCommunityInfo('')
  leaveSession()
}

async function goHome(): Promise<void> {
  const { linked, route, query } = topPage()
  await switchTab('/pages/index/index')
  // What a link has opened is nowhere in the app to be tapped again. A visitor sees it too, or the way to the login.
  if (linked) await openLink(route.path, query)
}

whenLoginEnds(() => {
  endSession()
  void goHome()
})

/** Follows what another tab of the browser does to the login. The pages of one that is over end here too. */
export function followLogin(): void {
  onStoredElsewhere('userData', () => {
    const { user } = useStore().userInfo
    const isOver = user && user.registerUserId !== readStored('userData')?.registerUserId
    if (isOver) leaveSession()
    restoreSession()
    if (isOver) void goHome()
  })
}

const lastLoginCityCode = () => readStored('addressComponent')?.matchCitycode

const registrationType = platform === 'android' ? 0 : 1

const smsLogin = (phone: string, verifyCode: string): LoginRequest => ({
  channelId: 'APP0001',
  channelType: '2',
  loginName: phone,
  loginPass: '',
  loginStyle: '1',
  openid: '',
  registrationId: readStored('registerID') ?? '',
  registrationType,
  verifyCode,
  orgCode: common.orgCode,
  recommendUserId: recommender(),
  lastLoginCityCode: lastLoginCityCode(),
})

const openidLogin = (openid: string): LoginRequest => ({
  channelId: common.APPID,
  loginName: '',
  loginPass: '',
  loginStyle: '2',
  openid,
  registrationType: '2',
  verifyCode: '',
  orgCode: common.orgCode,
  recommendUserId: recommender(),
  lastLoginCityCode: lastLoginCityCode(),
})

/** Tells the server from where and with which version the user came. */
export function updateuserLogin(): void {
  const report: LoginReport = {
    channelId: 'APP0001',
    channelType: '2',
    loginStyle: '1',
    orgCode: common.orgCode,
    registrationId: readStored('registerID') ?? '',
    registrationType,
    version: versionName,
    lastLoginCityCode: lastLoginCityCode(),
  }
  $H.post('/koru/mobile/userLogin/editUserLogin', report, { toast: false }).catch(() => {})
}

export async function getAccByRegisterUserId(
  registerUserId: string,
  options?: RequestOptions,
): Promise<CommunityAccount> {
  const query = { orgCode: common.orgCode, registerUserId }
  const account = await $H.load<CommunityAccount>(
    'post',
    '/context/mobile/conEntUserAcc/getAccByRegisterUserId',
    query,
    options,
  )
  return account && withTexts(account, ['userType', 'permissionStatus', 'myCategory', 'userNickName', 'userHeadImg'])
}

/**
 * Stores nothing until token and record are there. Then the user is signed in, since the code by SMS has served: only a
 * refused community account still ends the caller's work, while one that got no answer is read where it is needed.
 */
async function signIn(login: LoginRequest, options?: RequestOptions): Promise<void> {
  const before = readStored('Token')
  const token = await $H.load<string>('post', '/koru/mobile/userLogin/login', login, { ...options, token: '' })
  const user = await $H.load<UserRecord>('get', '/koru/mobile/userLogin/getUserInfo', {}, { ...options, token })
  const asked = getAccByRegisterUserId(user.registerUserId, { ...options, token })
  const account = await asked.catch(() => undefined)
  // Signed out, or in as somebody else, while this was under way.
  if (readStored('Token') !== before) throw new RequestFailed()
  keep('Token', token)
  useStore().setCommunityInfo(account ?? '')
  takeUp(user)
  updateuserLogin()
  await asked.catch((error) => {
    if (!(error instanceof RequestFailed) || error.reason === 'refused') throw error
  })
}

/** For calls with a code by SMS, which is used up even when no answer comes. */
export const codeIsUsed = { unanswered: '网络异常,请重新获取验证码' }

export const signInBySms = (phone: string, code: string): Promise<void> => signIn(smsLogin(phone, code), codeIsUsed)

/** Renews the login after the account's phone number has changed. */
export async function queryUser(openid: string | undefined): Promise<void> {
  if (!openid) throw new RequestFailed()
  await signIn(openidLogin(openid), { toast: false })
}

function takeUp(record: UserRecord): UserRecord {
  const user = withTexts(record, userTexts)
  keep('userData', user)
  useStore().setUserinfo({ signinStatus: true, user })
  return user
}

/** Changes a part of the signed-in user's record. */
export function updateUser(changes: Partial<UserRecord>): void {
  const { user } = useStore().userInfo
  if (user) takeUp({ ...user, ...changes })
}

/** As the server last gave it. */
let loadedUser = {}

/** The user's record on its way back to the server, with its changes. */
export const changedUser = <Changed extends UserRecord>(record: Changed): Changed => asLoaded(record, loadedUser)

/** Reads the user's record anew; a refusal leaves the last one in place, as does a field that the answer lacks. */
export async function refreshUser(options?: RequestOptions): Promise<UserRecord | undefined> {
  const token = readStored('Token')
  if (!token) return undefined
  const user = await $H.load<UserRecord>('get', '/koru/mobile/userLogin/getUserInfo', {}, options)
  if (readStored('Token') !== token) throw new RequestFailed()
  loadedUser = user
  return takeUp({ ...useStore().userInfo.user, ...user })
}

/** Asks a visitor to sign in. True when the user is signed in already. */
export async function signinFun(): Promise<boolean> {
  if (isSignedIn()) return true
  if (await confirm('您还未登录，是否去登录？')) void navigateTo(LOGIN_PAGE)
  return false
}
