import type { App } from './app'

let next = Date.now()
/** A phone number that has no account yet. */
export const newMember = () => `139${String(next++).slice(-8)}`

/** Gives an account a complete profile, without height, weight or photo. The answer is its phone number. */
export async function withProfile(app: App, phone: string, lastName: string, firstName: string) {
  await app.call(phone, 'POST', '/koru/mobile/koruUserRegister/perfectUserRegisterInfo', {
    name: lastName + firstName,
    lastName,
    firstName,
    nameSpell: 'WANG MING',
    sex: '1',
    areaCode: '110105',
    countryCode: '702',
    countryName: '新加坡',
    idCard: `E${phone.slice(3)}`,
    birthday: '1996-05-01',
  })
  return phone
}

/** Goes through the login page, which must be in front. */
export async function signIn(app: App, phone: string) {
  await app.isAt('/pages/login/login-App')
  await app.top.getByPlaceholder('请输入手机号').fill(phone)
  await app.tap('获取验证码')
  await app.top.getByText(/重新发送/).waitFor()
  await app.top.getByPlaceholder('请输入验证码').fill(await app.codeFor(phone))
  await app.top.getByText('我已阅读并同意').click()
  await app.tap('立即登录')
}

/** The phone number of whoever runs a sample site's office. */
export async function managerOf(app: App, merchNo: string) {
  const path = `/koru/mobile/koruExamMerchApply/detail/${merchNo.replace('M', 'S')}`
  return (await app.call<{ applyPhone: string }>('13800000005', 'GET', path)).applyPhone
}

/** Sends a site application with the papers of a sample, and gives its id. */
export async function applyAsSite(app: App, as: string, merchName = '青海湖球馆') {
  const path = '/koru/mobile/koruExamMerchApply'
  const sample = await app.call<object>('13800000004', 'GET', `${path}/detail/S1001`)
  return app.call<string>(as, 'POST', `${path}/apply`, {
    ...sample,
    id: '',
    applyNo: '',
    merchName,
    provinceCode: '630000',
    cityCode: '630100',
    areaCode: '630102',
  })
}
