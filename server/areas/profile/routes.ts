/*
 * Saves the personal profile and the account's name and picture, and lists the colleges. A profile
 * passes through a fixed order: it is read into a uniform shape, checked against the rules,
 * compared with the saved document, matched with the parts the client derived, and then written to
 * the shared person record. Registration as a player comes last, so that a refused form leaves no
 * trace.
 */
import type { AccountChange, AccountSaved, ProfileForm, ProfileSaved } from '@/records/profile'
import { birthdayOf, CHINA } from '../../../src/common/lib/identity'
import { joinSpelling, splitSpelling } from '../../../src/common/lib/names'
import { pick } from '../../../src/common/lib/pick'
import { profileRules, timeText } from '../../../src/common/lib/profile'
import { parseTime } from '../../../src/common/lib/time'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { checked, filled, needs, textOf } from '../../core/forms'
import { identitiesOf, type Person } from '../../world/people'
import { orgCode } from '../../world/sample-people'
import { regionIn } from '../../world/sites'
import { colleges } from './data'

export default area(({ post }) => {
  post<ProfileForm>('/koru/mobile/koruUserRegister/perfectUserRegisterInfo', ({ user, body }) => {
    const profile = { ...readProfile(body), ...regionIn(body) }
    // The rules get the spelling both joined and split into its parts.
    checked({ ...profile, ...splitSpelling(profile.nameSpell) }, profileRules(profile.countryCode))
    if (user.isPerfect === '1') checkDocument(user, profile)
    // What the client derived must agree with what is derived here. For 张伟 with last name 张, the
    // first name has to be 伟; a name with Latin letters has to come back whole as both firstName
    // and enName. A school outside the list may come with an empty number only.
    needs(body, {
      ...pick(user, 'orgCode', 'registerUserId'),
      ...splitSpelling(profile.nameSpell),
      ...partsOf(profile),
      // A listed name that was typed comes without its number.
      schoolNo: ['', colleges.find(({ schoolName }) => schoolName === profile.schoolName)?.schoolNo ?? ''],
    })
    // Arguments are evaluated before assign writes, so changeTimes still sees the old region and
    // school, and its refusal leaves the person untouched.
    Object.assign(user, profile, changeTimes(user, profile), { isPerfect: '1' })
    return told('保存成功', { firstRegisterThThPlayer: registerPlayer(user) } satisfies ProfileSaved)
  })

  post<AccountChange>('/koru/mobile/userLogin/editUserInfo', ({ user, body }) => {
    const isCommunity = body.contInfo === '1'
    if (isCommunity && user.community.userType === '1') refuse('企业认证账户的信息不能在此修改')
    const nickname = textOf(body.nickname)
    // Spreading the name counts code points, so an emoji made of one surrogate pair counts as 1,
    // where length would give 2.
    const before = isCommunity ? user.community.userNickName : user.nickname
    // An older name may be longer: it goes back as it came when only the picture changes.
    if (!nickname || ([...nickname].length > 20 && nickname !== before)) refuse('请输入1到20个字的名称')
    const headImg = textOf(body.headImg)
    needs(body, pick(user, 'orgCode', 'registerUserId'))
    if (isCommunity) Object.assign(user.community, { userNickName: nickname, userHeadImg: headImg })
    else Object.assign(user, { nickname, headImg })
    return told('保存成功', { nickname, headImg } satisfies AccountSaved)
  })

  post('/koru/mobile/koruSchool/getCollegeList', ({ body }) => {
    needs(body, { orgCode })
    return colleges
  })
})

/**
 * Brings the form into the shape that is stored, so that later comparisons are between like
 * values: a final x in the ID number becomes X, and the spelling is split and joined again. With
 * the country code CHINA the birthday comes from the ID number and the one sent is ignored. A sex
 * other than '0' becomes '1'.
 */
function readProfile(body: Partial<ProfileForm>) {
  const countryCode = textOf(body.countryCode)
  const idCard = textOf(body.idCard).toUpperCase()
  return {
    name: textOf(body.name),
    lastName: textOf(body.lastName),
    firstName: textOf(body.firstName),
    enName: textOf(body.enName),
    nameSpell: joinSpelling(splitSpelling(textOf(body.nameSpell))),
    sex: body.sex === '0' ? ('0' as const) : ('1' as const),
    countryCode,
    countryName: textOf(body.countryName),
    countryEnCode: textOf(body.countryEnCode),
    idCard,
    birthday: countryCode === CHINA ? birthdayOf(idCard) : textOf(body.birthday),
    schoolName: textOf(body.schoolName),
    schoolNo: textOf(body.schoolNo),
  }
}

/** A name in Latin letters isn't split. */
const partsOf = ({ name, lastName }: ReturnType<typeof readProfile>) =>
  /[a-z]/i.test(name) ? { firstName: name, enName: name } : { lastName: filled, firstName: name.slice(lastName.length) }

type Profile = ReturnType<typeof readProfile> & ReturnType<typeof regionIn>

/** Whom a complete profile speaks of stays the same. */
function checkDocument(user: Person, profile: Profile) {
  const fixed = ['countryCode', 'idCard', 'birthday'] as const
  if (fixed.some((field) => user[field] !== profile[field])) refuse('国家或地区、证件号和出生日期保存后不可修改')
}

/** The first entry is no change; each later one closes the field for a year. */
function changeTimes(user: Person, profile: Profile) {
  const now = parseTime(Date.now())
  // Gives the time of change to store. The old one stays for a first entry or an equal value, so
  // the year starts with the first real change: going from one district to another stores now, and
  // a third district within the year is refused.
  const next = (what: string, before: string, after: string, changed: string) => {
    if (!before || before === after) return changed
    const { tip, locked } = timeText(changed)
    return locked ? refuse(`${what}${tip}`) : now
  }
  return {
    updateAreaTime: next('所在地区', user.areaCode, profile.areaCode, user.updateAreaTime),
    updateSchoolTime: next('院校', user.schoolName, profile.schoolName, user.updateSchoolTime),
  }
}

/** Whoever was named in a 3x3 team is registered as its player with the first complete profile. */
function registerPlayer(user: Person) {
  // Must be read before the flag flips: the first call answers '1' and later ones '0'.
  const first = user.isRegisterThThPlayer === '0' && identitiesOf(user).includes('4')
  if (first) user.isRegisterThThPlayer = '1'
  return first ? '1' : '0'
}
