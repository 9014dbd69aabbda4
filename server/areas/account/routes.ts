/*
 * Serves the login and the account behind it. A code goes out by SMS, and a login trades that
 * code, or an openid kept for renewal, for a session token; the later calls find their user by
 * that token. The phone's report after a login passes the same checks as a login by code.
 */
import type { LoginReport, LoginRequest, SmsRequest } from '@/records/account'
import { pick } from '../../../src/common/lib/pick'
import { area, type Call } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { personFor, removePerson, userRecord, type Person } from '../../world/people'
import { endSession, endSessionsOf, openSession, registerPhone, takeRenewal } from '../../core/sessions'
import { sendCode, takeCode } from '../../core/sms'
import { filled, needs, present } from '../../core/forms'
import { orgCode } from '../../world/sample-people'
import { regionOf } from '../../world/sites'
import { phoneCodes } from './data'

/** What a login by SMS code and its report say of the app and the phone. */
function checkPhone({ body, request: { headers } }: Pick<Call<LoginRequest | LoginReport>, 'body' | 'request'>) {
  needs({ version: headers.get('version') }, { version: '30' })
  // The registration type has to agree with the user agent: 0 where it names Android in any letter
  // case, otherwise 1, also when the header is missing.
  needs(body, {
    channelId: 'APP0001',
    channelType: '2',
    loginStyle: '1',
    registrationType: /Android/i.test(headers.get('user-agent') ?? '') ? 0 : 1,
  })
}

/** The last city, which only a phone with a location names, is one of the organisation's own list. */
const origin = ({ lastLoginCityCode }: Partial<LoginRequest | LoginReport>) => ({
  orgCode,
  lastLoginCityCode: regionOf(lastLoginCityCode).cityCode,
})

export default area(({ get, post }) => {
  get('/koru/dictCountry/getPhoneCode', () => phoneCodes)

  post<SmsRequest>('/koru/mobile/userLogin/sendSms', ({ body, token }) => {
    sendCode(body.phoneNumbers ?? '', token)
    return told('验证码已发送', true)
  })

  post<LoginRequest>('/koru/mobile/userLogin/login', (call) => {
    const { body } = call
    needs(body, { ...origin(body), recommendUserId: present })
    // Any style but '2' goes to checkPhone, which wants '1', so an unknown style does not get
    // through.
    if (body.loginStyle === '2') needs(body, { registrationType: '2' })
    else checkPhone(call)
    // Opened after the checks, because a code serves once: a request with a wrong field must not
    // use it up.
    const opened = openSession(body.loginStyle === '2' ? byOpenid(body) : bySms(body))
    registerPhone(opened, body.registrationId)
    return opened
  })

  post<LoginReport>('/koru/mobile/userLogin/editUserLogin', (call) => {
    // Reading `user` is what asks for a login; the value itself is not needed.
    void call.user
    checkPhone(call)
    needs(call.body, { ...origin(call.body), version: filled })
    registerPhone(call.token, call.body.registrationId)
    return true
  })

  get('/koru/mobile/userLogin/getUserInfo', ({ user }) => userRecord(user))

  get('/koru/mobile/userLogin/getRoleByChannelType', ({ user }) => user.roles)

  post('/context/mobile/conEntUserAcc/getAccByRegisterUserId', ({ user, body }) => {
    // The id is compared, not looked up: the answer comes from the caller's own record, so
    // another's id leads nowhere.
    needs(body, pick(user, 'orgCode', 'registerUserId'))
    return user.community
  })

  get('/koru/mobile/userLogin/logout', ({ token }) => endSession(token))

  post('/koru/mobile/koruUserRegister/logOffUser', ({ user }) => {
    removePerson(user)
    // True when at least one session was ended.
    return endSessionsOf(user) > 0
  })
})

function bySms({ loginName = '', verifyCode }: Partial<LoginRequest>): Person {
  // The result is not looked at, so a wrong code must throw here, before personFor makes an
  // account for an unknown number.
  takeCode(loginName, verifyCode)
  return personFor(loginName)
}

const byOpenid = ({ openid }: Partial<LoginRequest>): Person => takeRenewal(openid) ?? refuse('请使用短信验证码登录')
