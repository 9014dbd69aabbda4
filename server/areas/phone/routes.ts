/*
 * Moves a member's account to another phone number in three calls. The first proves the old number
 * and notes the login in `proved` for ten minutes, the second checks the new number and announces
 * it, and the third takes its code and changes the account and its cards. The proof hangs on the
 * token, so another login of the same member can't use it.
 */
import type { PhoneChange } from '@/records/phone'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { needs, textOf, textsOf } from '../../core/forms'
import { cardsOf } from '../../world/cards'
import { personByPhone, plainNumber, type Person } from '../../world/people'
import { allowRenewal } from '../../core/sessions'
import { expectNumber, takeCode } from '../../core/sms'

const lifetime = 10 * 60_000

/** Until when a login may change the number, since its owner has proved the old one. */
const proved = new Map<string, number>()

function checkChange(token: string, newMobileNo: string) {
  // A login without proof counts as 0, which is long past, so it is refused like an expired one.
  if ((proved.get(token) ?? 0) < Date.now()) refuse('请先验证原手机号')
  if (!newMobileNo) refuse('新手机号不能为空')
  if (personByPhone(newMobileNo)) refuse('该手机号已绑定账号')
}

const checkOwner = (body: Partial<PhoneChange>, { orgCode, phoneNumber }: Person) =>
  needs(body, { orgCode, mobileNo: phoneNumber })

export default area(({ post }) => {
  post<PhoneChange>('/koru/mobile/koruUserMember/verificationCode', ({ user, token, body }) => {
    // Comes before `takeCode`, so a form that doesn't fit the member never gets as far as the
    // code.
    checkOwner(body, user)
    takeCode(user.phoneNumber, body.verifyCode)
    proved.set(token, Date.now() + lifetime)
    return true
  })

  post<PhoneChange>('/koru/mobile/koruUserMember/checkPhoneNumber', ({ user, token, body }) => {
    const newMobileNo = textOf(body.newMobileNo)
    checkChange(token, newMobileNo)
    checkOwner(body, user)
    expectNumber(token, newMobileNo)
    return true
  })

  post<PhoneChange>('/koru/mobile/koruUserMember/updateMember', ({ user, token, body }) => {
    const { newMobileNo, verifyCode } = textsOf(body, ['newMobileNo', 'verifyCode'])
    // The phone asks again when the first answer was lost on its way.
    if (newMobileNo && personByPhone(newMobileNo) === user) return told('手机号修改成功', true)
    // Must follow the check for a repeat: after a change the proof is gone and the number is
    // taken, by this very member, so a repeat would be refused here.
    checkChange(token, newMobileNo)
    checkOwner(body, user)
    takeCode(newMobileNo, verifyCode)
    // The cards are found by the old number, so they must change before `phoneNumber` does;
    // afterwards the search would miss them.
    for (const card of cardsOf(user.phoneNumber)) card.userPhone = plainNumber(newMobileNo)
    user.phoneNumber = plainNumber(newMobileNo)
    // One proof serves one change.
    proved.delete(token)
    allowRenewal(user)
    return told('手机号修改成功', true)
  })
})
