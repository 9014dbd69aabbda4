/*
 * Serves the score pages of event staff: finding recent events, listing their signups, and showing
 * and saving the score sheet of one signup. A handler first finds the record, then checks that the
 * caller works for its merchant, then has `needs` look at the body before it answers. The sheet
 * and the save both go through `signupFor`, so they reach the same signups. Saving turns the rows
 * into marks with `readMark`, compares them with the stored sheet in `checkResult`, and hands them
 * to `enter` as the last step. Lists are read from the shared `signups` at request time, so new
 * signups and marks show up at once.
 */
import type { SignupQuery } from '@/records/officeSignups'
import type {
  EnteredResult,
  RecentTestQuery,
  ScoredSignupQuery,
  ScoreSheet,
  SheetEntry,
  SheetKey,
} from '@/records/scores'
import { pick } from '../../../src/common/lib/pick'
import { DAY, parseTime } from '../../../src/common/lib/time'
import { isMeasure, readPenalties } from '../../../src/pages_A/components/scores/rules'
import { area } from '../../core/area'
import { paged, pagedAs, refuse } from '../../core/envelope'
import { fits, mentions } from '../../core/filters'
import { needs, present, rowsOf, textOf } from '../../core/forms'
import { latestFirst } from '../../core/lists'
import { endOfDay, later, statusOf } from '../../world/calendar'
import type { Person } from '../../world/people'
import { enter, sheetOf, type Mark } from '../../world/results'
import { drills, type Drill } from '../../world/score-model'
import { goodsRow, signups, type Signup } from '../../world/signups'
import { liesIn } from '../../world/sites'
import { officeOf, worksFor } from '../../world/staff'
import { goodsOf, testsAndTrainings, type Goods } from '../../world/tests'
import { resultId, scoredSignup, scoreGroups, signupDetail, signupRow } from './records'

/**
 * Relies on `refuse` not returning: callers ignore the result and simply go on when the user works
 * for the merchant.
 */
const checkRuns = (user: Person, goods: Goods) => worksFor(user, goods.merchNo) || refuse('没有权限查看')

/**
 * Filters afresh at each call, because signups are added and change status while the server runs.
 */
const tested = () => signups.filter(({ goods, status }) => goods.category === '0' && status === '1')

/**
 * Searches tests with status '1' alone, so the number of a training, or of a signup in another
 * status, is answered as if it did not exist. The merchant can be checked only once the signup is
 * found, hence the order.
 */
function signupFor(user: Person, signNo: unknown) {
  const signup = tested().find((each) => each.signNo === signNo) ?? refuse('报名记录不存在')
  checkRuns(user, signup.goods)
  return signup
}

/** Says which stored result each takes the place of. */
function checkResult(signup: Signup, drill: Drill, result: EnteredResult) {
  // A drill without a mark so far must come with an empty id, one that has a mark with the id of
  // that result. This has to run before `enter`, which would change the answer.
  const id = sheetOf(signup)?.marks.has(drill) ? resultId(signup, drill) : ''
  needs(result, { id, paramName: drill.name })
  // A timed drill repeats its id and value in the sub-result; where that is absent, an empty
  // object is checked in its place.
  if (drill.timed) needs(result.koruScoreResultSub ?? {}, { id, singleValue: result.singleValue })
}

/**
 * Pairs a submitted row with its drill, found by `paramCode`, and refuses the whole request if the
 * row names no known drill or holds a malformed number.
 */
function readMark({ paramCode, singleValue, koruScoreResultSub }: EnteredResult): [Drill, Mark] {
  const drill = drills.find((each) => each.paramCode === paramCode) ?? refuse('测试项目不存在')
  const value = String(singleValue)
  // Penalties are read for timed drills alone; for others, whatever was sent is dropped.
  const penalties = drill.timed ? readPenalties(koruScoreResultSub?.violationValue) : []
  // Empty penalties are left out of the check but stay in the mark, so positions are kept. A time
  // must also be above zero: with unit 's' the value "0" is refused, while for another unit it
  // depends on `isMeasure` alone.
  const isSound = [value, ...penalties.filter(Boolean)].every(isMeasure) && (drill.unit !== 's' || Number(value) > 0)
  return isSound ? [drill, { value, penalties }] : refuse(`请填写正确格式的${drill.name}`)
}

/** Whether an event touches the days asked for; no days take all. */
function isRecent({ useStartTime, useEndTime }: Goods, query: Partial<RecentTestQuery>) {
  // `dateDiff` widens the window backwards: with 3, the window begins three days before
  // `useStartTime`. Absent, it counts as 0.
  const first = later(query.useStartTime ?? '', -Number(query.dateDiff ?? 0) * DAY)
  const last = parseTime(query.useEndTime)
  // Two ranges touch when neither ends before the other begins. The last day counts to its end, so
  // an event that starts that afternoon is still found; without a last day the window stays open.
  return first <= useEndTime && !(last && endOfDay(last) < useStartTime)
}

export default area(({ get, post }) => {
  post<RecentTestQuery>('/koru/mobile/koruGoodsInfo/getLatelyKoruGoods', ({ user, body }) => {
    const filters = { provinceCode: present, cityCode: present, useStartTime: present, useEndTime: present }
    // Tests are asked for with identity type '1'; for trainings the field just has to be there.
    const identityType = body.category === '0' ? '1' : present
    needs(body, { ...officeOf(user), ...filters, category: ['0', '1'], identityType })
    // `filter` makes a new array, so the sort leaves the shared list in its own order.
    const found = testsAndTrainings
      .filter(
        (goods) =>
          worksFor(user, goods.merchNo) &&
          fits(body.category, goods.category) &&
          fits(body.identityType, goods.identityType) &&
          liesIn(goods, body) &&
          isRecent(goods, body),
      )
      .sort(latestFirst('useStartTime'))
    return paged(found.map(goodsRow), body)
  })

  post<ScoredSignupQuery>('/koru/mobile/koruSignupInfo/findSignupInfoChildParam', ({ user, body }) => {
    const test = goodsOf(body.goodsId) ?? refuse('晋级测试不存在')
    checkRuns(user, test)
    needs(body, { ...officeOf(user), scoreSort: ['ASC', 'DESC'], synthesize: present })
    // Turns one ascending comparison into either order by its sign.
    const direction = body.scoreSort === 'ASC' ? 1 : -1
    // A signup without a score counts as -1, which keeps it apart from a real 0. Ascending gives
    // none, 0, 80; descending gives 80, 0, none. If the number given is a training's, `tested`
    // holds nothing for it and the list is empty.
    return tested()
      .filter(({ goods, option }) => goods === test && fits(body.identityLevel, option.identityLevel))
      .filter(({ person }) => mentions(body.synthesize, person.userId, person.idCard, person.name))
      .map(scoredSignup)
      .sort((one, other) => direction * ((one.score ?? -1) - (other.score ?? -1)))
  })

  post<SignupQuery>('/koru/mobile/koruSignupInfo/infoList', ({ user, body }) => {
    const event = goodsOf(body.goodsId) ?? refuse('测试或培训不存在')
    checkRuns(user, event)
    // Those of a training are asked for by its number alone.
    needs(body, { keyWords: present, ...(event.category === '0' && { ...officeOf(user), status: '1' }) })
    // A body without a status gets the signups with status '1'.
    const found = signups
      .filter(({ goods, status }) => goods === event && status === (textOf(body.status) || '1'))
      .filter(({ option }) => fits(textOf(body.identityLevel), option.identityLevel))
      .filter(({ person }) => mentions(body.keyWords, person.name, person.idCard))
      .sort(latestFirst('addTime'))
    return pagedAs(found, body, signupRow)
  })

  get('/koru/mobile/koruSignupInfo/detail/:id', ({ user, params }) => {
    // Looks through all signups, unlike `signupFor`, so trainings and other statuses can be opened
    // here too.
    const signup = signups.find(({ signNo }) => signNo === params.id) ?? refuse('报名记录不存在')
    checkRuns(user, signup.goods)
    return signupDetail(signup)
  })

  post<SheetKey>('/koru/mobile/koruScoreModel/getScoreModelChildren', ({ user, body }): ScoreSheet => {
    const signup = signupFor(user, body.signNo)
    const { goods, option } = signup
    // The end time may be left empty, but if given it has to be the event's own.
    needs(body, { orgCode: user.orgCode, ...pick(option, 'identityLevel'), validEndTime: ['', goods.useEndTime] })
    return { koruScoreModelList: [{ children: scoreGroups(signup) }], signupInfo: scoredSignup(signup) }
  })

  post<SheetEntry>('/koru/mobile/koruSignupInfo/saveSignup', ({ user, body }) => {
    // Working for the merchant is enough to read a sheet; entering marks takes this permission as
    // well.
    if (!user.permissions.includes('koru:apply:entry:add')) refuse('没有权限录入成绩')
    const signup = signupFor(user, body.signNo)
    // Marks are taken in states '8' and '9'; in any other the event counts as not begun.
    if (!['8', '9'].includes(statusOf(signup.goods))) refuse('测试尚未开始')
    const results = rowsOf(body.koruScoreResultList)
    if (!results.length) refuse('请至少录入一项成绩')
    // Reads every row before anything is stored, so one bad row leaves the sheet as it was.
    const marks = results.map(readMark)
    needs(body, pick(scoredSignup(signup), 'userId', 'realName', 'idCard', 'identityLevel'))
    // `marks` came from `results` by `map`, so the same index gives the row that belongs to a
    // drill.
    marks.forEach(([drill], at) => checkResult(signup, drill, results[at]!))
    enter(signup, marks)
    return true
  })
})
