import { CHINA, identityRules } from './identity'
import { nameRules, spellingRule } from './names'
import { serverNow } from './time'
import type { Rule } from './validate'

type ProfileField =
  'name' | 'nameSpell' | 'enlastName' | 'enfirstName' | 'countryCode' | 'idCard' | 'sex' | 'birthday' | 'areaCode'

/** What the personal information has to hold; the server asks the same. */
export const profileRules = (countryCode: string): Rule<ProfileField>[] => [
  ...nameRules(),
  { name: 'enlastName', type: 'required', errmsg: '请输入姓拼音' },
  { name: 'enfirstName', type: 'required', errmsg: '请输入名拼音' },
  ...(countryCode === CHINA ? [spellingRule] : []),
  ...identityRules(countryCode, { missingCard: '请输入身份证号', missingPassport: '请正确输入护照号' }),
  { name: 'areaCode', type: 'required', errmsg: '请选择所在地区' },
]

/** Region and school may change once a year. `time` is that of the last change. */
export function timeText(time: string | null | undefined, now = serverNow()): { tip: string; locked: boolean } {
  const [year = 0, month = 1, day = 1] = (time ?? '').slice(0, 10).split('-').map(Number)
  const free = Date.UTC(year + 1, month - 1, day)
  if (!time || free <= now) return { tip: '每年可修改一次，请谨慎填写', locked: false }
  const [y, m, d] = new Date(free).toISOString().slice(0, 10).split('-')
  return { tip: `可于${y}年${m}月${d}日进行修改`, locked: true }
}
