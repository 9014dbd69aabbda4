/*
 * Puts together the rules for a player's form from the shared ones for names and identity, plus
 * campus and photo. The country decides: for `CHINA` the shared rule for `nameSpell` gives way to
 * `spellingRule`, made required.
 */
import type { PlayerRecord } from '@/records/players'
import { CHINA, identityRules } from '../../../common/lib/identity'
import { nameRules, spellingRule } from '../../../common/lib/names'
import type { Rule } from '../../../common/lib/validate'

type Field = Exclude<keyof PlayerRecord, 'id' | 'userId' | 'orgCode' | 'merchSubName'>

/** What a player's record has to hold; the server asks the same. */
export const playerRules = (countryCode: string): Rule<Field>[] => [
  ...nameRules('球员').map((rule) =>
    countryCode === CHINA && rule.name === 'nameSpell' ? { ...spellingRule, required: true } : rule,
  ),
  ...identityRules(countryCode, {
    whose: '球员',
    missingCard: '请输入球员证件号',
    missingPassport: '请正确输入球员证件号',
  }),
  { name: 'merchSubNo', type: 'required', errmsg: '请选择球员的校区机构' },
  { name: 'idPhotoUrl', type: 'required', errmsg: '请选择球员证件照' },
]
