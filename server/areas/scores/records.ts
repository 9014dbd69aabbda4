/*
 * Turns a sign-up into the records that score sheets, sign-up lists and the office's detail page
 * show. The rows build on each other: the detail extends the list row, which extends the scored
 * sign-up. Marks and the score are read from the sign-up's sheet at each call, so a saved result
 * shows without anything being updated here. Only the two stamp images are prepared ahead, when
 * the module loads.
 */
import { readFileSync } from 'node:fs'
import type { SignupDetail, SignupRow } from '@/records/officeSignups'
import type { ScoredSignup, ScoreGroup, ScoreItem, StoredResult } from '@/records/scores'
import { pick } from '../../../src/common/lib/pick'
import { levelOf, writePenalties } from '../../../src/pages_A/components/scores/rules'
import { keepFile } from '../../files/store'
import { allCertificates } from '../../world/certificates'
import { findParam } from '../../world/params'
import { personById } from '../../world/people'
import { sheetOf, totalOf, type Mark } from '../../world/results'
import { homeNames, homeOf } from '../../world/roll'
import { scoreModel, standardsOf, type Drill } from '../../world/score-model'
import type { Signup } from '../../world/signups'

/**
 * Copies a picture of the app into the file store and returns the path it is served at. The read
 * is synchronous and happens on import, so a missing picture stops the server from starting.
 */
function stamp(name: string) {
  const bytes = readFileSync(new URL(`../../../public/static/img/my/${name}.png`, import.meta.url))
  keepFile(`grades/${name}.png`, { bytes, mime: 'image/png' })
  return `/files/grades/${name}.png`
}

/** By a sign-up's `result`. */
const stamps = { 1: stamp('passed'), 2: stamp('not_passed') }

/**
 * A sign-up not yet judged gets result '0' and no stamp. Its `score` stays undefined and so drops
 * out of the JSON, which lets a reader tell it from a score of 0.
 */
export function scoredSignup(signup: Signup): ScoredSignup {
  const { signNo, person, goods, option, result } = signup
  return {
    signNo,
    userId: person.userId,
    realName: person.name,
    idCard: person.idCard,
    attrName: option.attrName,
    identityLevel: option.identityLevel,
    identityLevelName: option.attrName,
    goodsName: goods.goodsShortName,
    goodsInfo: JSON.stringify(pick(goods, 'id', 'goodsId', 'category', 'useStartTime', 'useEndTime')),
    result: result ?? '0',
    gradeUrl: result ? stamps[result] : '',
    score: sheetOf(signup)?.score,
  }
}

export const resultId = ({ signNo }: Signup, { paramCode }: Drill) => `${signNo}-${paramCode}`

/**
 * `singleValue` is the value as entered, while the level comes from totalOf, which takes the whole
 * mark with its penalties. A timed result can therefore have a lower level than its bare time
 * suggests. Only timed drills carry penalties.
 */
function storedResult(signup: Signup, drill: Drill, mark: Mark): StoredResult {
  const result = { id: resultId(signup, drill), singleValue: mark.value }
  return {
    ...result,
    singleResultLevel: levelOf(String(totalOf(mark)), standardsOf(drill, signup.option.identityLevel)),
    koruScoreResultSub: drill.timed && { ...result, violationValue: writePenalties(mark.penalties) },
  }
}

function itemOf(signup: Signup, drill: Drill): ScoreItem {
  const { paramCode, name, unit, rule } = drill
  const standards = standardsOf(drill, signup.option.identityLevel)
  // The last standard is left out of the text but still sent in `koruScoreStandardList`.
  const ranges = standards.slice(0, -1).map(({ standardLevel, paramRange }) => {
    // Open ends are put into words: `0~12` becomes `12以内`, `30~999` becomes `30以上`, and `12~15`
    // stays as it is.
    const range = paramRange.replace(/^0~(.+)/, '$1以内').replace(/~999$/, '以上')
    return `${standardLevel}：${range}`
  })
  // Marks are looked up by the drill object itself, not its code, so the drills must be those of
  // `scoreModel`; a copy would find nothing. An item without a mark has no result.
  const mark = sheetOf(signup)?.marks.get(drill)
  return {
    id: paramCode,
    paramCode,
    name,
    unit,
    standardType: drill.timed ? '2' : '1',
    scoreRuleDesc: `<p>${rule}</p><p>${ranges.join('<br>')}</p>`,
    koruScoreStandardList: standards,
    koruScoreResult: mark && storedResult(signup, drill, mark),
  }
}

/** The items of a sign-up's level, with what has been entered. */
export const scoreGroups = (signup: Signup): ScoreGroup[] =>
  scoreModel.map(({ name, drills }) => ({ name, children: drills.map((drill) => itemOf(signup, drill)) }))

export function signupRow(signup: Signup): SignupRow {
  const { merchName: userMerchName, merchSubName: userSubMerchName } = homeNames(homeOf(signup))
  return {
    ...scoredSignup(signup),
    id: signup.signNo,
    nameSpell: signup.person.nameSpell,
    createdTime: signup.addTime,
    userMerchName,
    userSubMerchName,
  }
}

/** That of the level which a test was passed at. */
const certificateOf = ({ person, option, result }: Signup) =>
  allCertificates().find(
    ({ holder, certificate }) =>
      result === '1' && holder.userId === person.userId && certificate.level === option.identityLevel,
  )?.certificate

/**
 * Category '0' is a test; for others the score list is empty and the identity type is looked up
 * under `goodsType02_` instead of `goodsType01_`. A referrer who isn't found gives an empty name,
 * and a sign-up without an account has no register entry.
 */
export function signupDetail(signup: Signup): SignupDetail {
  const { goods, person, account, experience, referrerUserId = '' } = signup
  const isTest = goods.category === '0'
  return {
    koruGoodsInfo: { goodsShortName: goods.goodsShortName },
    koruSignupInfo: {
      ...signupRow(signup),
      ...pick(person, 'sex', 'countryName', 'birthday', 'idPhotoUrl'),
      identityTypeName: findParam(`goodsType0${isTest ? 1 : 2}_${goods.identityType}`)?.paramName ?? '',
      referrerUserName: personById(referrerUserId)?.name ?? '',
      subjectUserInfo: JSON.stringify({ experience }),
      bak1: signup.resultNote,
    },
    koruUserRegister: account && { phoneNumber: account.phoneNumber },
    koruScoreResult: isTest ? [{ children: scoreGroups(signup) }] : [],
    koruCertificate: certificateOf(signup),
  }
}
