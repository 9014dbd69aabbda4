/*
 * Gives a player's account the report of a test: the heading with its places, the groups of
 * drills, and the results of one group. Each call first passes through reported, which finds the
 * sign-up and checks who is asking. The drill results themselves come from reportItem.
 */
import type { ReportDetail, ReportGroups, ReportItemQuery, ReportKey, ScoreRank } from '@/records/reports'
import { pick } from '../../../src/common/lib/pick'
import { area, type Call } from '../../core/area'
import { refuse } from '../../core/envelope'
import { needs } from '../../core/forms'
import type { Person } from '../../world/people'
import { ownMember } from '../../world/players'
import { listedSignup, resultOf, rivalsOf, sheetOf } from '../../world/results'
import { scoreModel } from '../../world/score-model'
import { signups, type Signup } from '../../world/signups'
import { chartStyles } from './data'
import { reportItem } from './items'

/** A report is open to the account that its player is bound to. */
function reported(user: Person, signNo: unknown): Signup {
  // Only a paid sign-up is found. The account is checked before the sheet, so a stranger is turned
  // away without learning whether results have been entered.
  const signup = signups.find((each) => each.signNo === signNo && each.status === '1') ?? refuse('报名记录不存在')
  ownMember(user, signup.person.userId)
  return sheetOf(signup) ? signup : refuse('成绩尚未录入')
}

function figuresOf(signup: Signup): ScoreRank | null {
  const result = resultOf(signup)
  // Null tells the page that there is no ranking to show yet, although single drills may already
  // have results.
  if (!result) return null
  const rivals = rivalsOf(signup)
  return {
    ...pick(result, 'score', 'siteRank', 'provinceRank', 'countryRank'),
    provinceTotalPeopleNums: String(rivals.provinceTotalPeopleNums),
    countryTotalPeopleNums: String(rivals.countryTotalPeopleNums),
  }
}

/**
 * Takes the whole call, so that both routes can pass it on unchanged. The userId sent has to be
 * that of the player on the sign-up.
 */
function ownReport({ user, body }: Pick<Call<ReportKey>, 'user' | 'body'>): Signup {
  const signup = reported(user, body.signNo)
  needs(body, { userId: signup.person.userId })
  return signup
}

export default area(({ post }) => {
  post<ReportKey>('/koru/mobile/koruSignupInfo/signupDetail', (call): ReportDetail => {
    const signup = ownReport(call)
    const { name, sex, idPhotoUrl } = signup.person
    return { ...listedSignup(signup), realName: name, sex, idPhotoUrl, koruScoreRank: figuresOf(signup) }
  })

  post<ReportKey>('/koru/mobile/koruSignupInfo/getScodeModel', (call): ReportGroups => ({
    signNo: ownReport(call).signNo,
    scoreModels: scoreModel.map(({ name, paramCode }) => ({
      name,
      paramCode,
      chartStyle: chartStyles[paramCode] ?? 0,
    })),
  }))

  post<ReportItemQuery>('/koru/mobile/koruSignupInfo/getSingleScore', ({ user, body }) => {
    const signup = reported(user, body.signNo)
    const group = scoreModel.find(({ paramCode }) => paramCode === body.paramCode) ?? refuse('测试项目不存在')
    // Style 0 is the radar, so the negation is true for fitness and false for shooting. A group
    // without an entry counts as a radar too, which matches the fallback to 0 in getScodeModel.
    return group.drills.map((drill) => reportItem(drill, signup, !chartStyles[group.paramCode]))
  })
})
