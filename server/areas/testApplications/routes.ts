/*
 * Lets a site apply to hold a test, look at its applications and withdraw them, and lets reviewers
 * decide. A save passes through testingSite, which settles the site from the signed-in user, then
 * readForm and readLevels, which check the form and rebuild it from known data, and last the
 * store. As the checks throw, nothing is stored from a form that fails one of them.
 */
import type { LevelEntry, TestApplication, TestForm } from '@/records/testApplications'
import { parseTime } from '../../../src/common/lib/time'
import { readJsonList } from '../../../src/common/lib/json'
import { entryOf, levelsHeld, roundRights, roundRules } from '../../../src/pages_A/components/office/rounds/rules'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { checked, needs, rowsOf, textsOf } from '../../core/forms'
import { latestFirst } from '../../core/lists'
import { auditCall, isReviewer } from '../../world/applications'
import { groupsOf } from '../../world/levelApplications'
import { identitiesOf, people, type Person } from '../../world/people'
import { applicationOfSite } from '../../world/siteApplications'
import { orgCode } from '../../world/sample-people'
import { regionIn } from '../../world/sites'
import { checkRight, officeOf, ownSite, ownSiteInForce, worksFor } from '../../world/staff'
import { levelGroups, testApplications, testRecord } from '../../world/testApplications'

/** The user's site, if it is of the kind that holds tests. */
function testingSite(user: Person) {
  // The site comes from the user and never from the request, and the kind is read from the site's
  // own application, where '1' is the kind that may hold tests.
  const { merchNo } = ownSiteInForce(user)
  return applicationOfSite(merchNo).form.merchIdentityType === '1' ? merchNo : refuse('本站点暂无承办晋级测试的资格')
}

/**
 * The text must survive being formatted back to a plain date, so '2025-05-01 09:00' fails for its
 * time of day, and so does text that is no date.
 */
const isDay = (text: string) => parseTime(text, '{y}-{m}-{d}') === text
/**
 * Comparing the strings is enough because both have passed isDay and run year, month, day. A
 * period of a single day is allowed.
 */
const isPeriod = (first: string, last: string) => isDay(first) && isDay(last) && first <= last

/**
 * An unknown user and a known one without identity '3' get the same refusal.
 */
const examinerOf = (userId: string) =>
  people.find((each) => each.userId === userId && identitiesOf(each).includes('3')) ?? refuse('考官不存在')

function readLevels(merchNo: string, attrsInfo: string) {
  const entries = rowsOf(readJsonList<LevelEntry>(attrsInfo))
  const levels = levelsHeld(levelGroups, entries)
  if (!levels.length) refuse('请选择测试级别')
  // Stops at the first level outside the groups that the site holds, so the message names one
  // level even if several are foreign.
  const foreign = levels.find(({ value1 }) => !groupsOf(merchNo).includes(value1))
  if (foreign) refuse(`本站点尚不能承办${foreign.paramName}级别，请先申请追加级别`)
  for (const entry of entries) {
    // Looks up the level for this entry alone, so that its name, value and sort are compared with
    // that level and not with another one in the list.
    const [level] = levelsHeld(levelGroups, [entry])
    needs(entry, { LevelName: level?.paramName, Levelvalue: level?.value1, paramSort: level?.paramSort })
  }
  // Stores entries rebuilt from the known levels, not the text that was sent, so extra fields in
  // it are lost.
  return JSON.stringify(levels.map(entryOf))
}

function readForm(merchNo: string, body: Partial<TestForm>): Required<TestForm> {
  // Copies the named fields only. An auditStatus sent along is left behind here, which is why a
  // save cannot claim a state.
  const given = textsOf(body, [
    ...(['examName', 'startTime', 'endTime', 'useStartTime', 'useEndTime', 'siteCode', 'siteName'] as const),
    ...(['fullAddress', 'contactsName', 'contactsTel', 'recommendStatus', 'recommendUserType'] as const),
    ...(['examinerUserId', 'attrsInfo'] as const),
  ])
  // A blank id skips the lookup and leaves the name blank too. Otherwise the name is taken from
  // the account and later compared with the one sent.
  const examinerUserName = given.examinerUserId && examinerOf(given.examinerUserId).name
  const form = { ...given, ...regionIn(body), merchNo, examinerUserName }
  // The general rules run before the periods and levels, so a missing field is reported before a
  // wrong date order.
  checked(form, roundRules(form))
  if (!isPeriod(form.startTime, form.endTime)) refuse('请选择报名时间')
  if (!isPeriod(form.useStartTime, form.useEndTime)) refuse('请选择测试时间')
  const attrsInfo = readLevels(merchNo, form.attrsInfo)
  needs(body, { orgCode, merchNo, examinerUserName, recommendStatus: ['0', '1'] })
  // The rebuilt level list has to come after the spread, or the raw text would win.
  return { ...form, attrsInfo }
}

const path = '/koru/mobile/koruExamApply'

export default area(({ get, post }) => {
  post('/koru/mobile/koruExamMerchApply/checkIdentityType', ({ user, body }) => {
    needs(body, { merchNo: testingSite(user) })
    return true
  })

  get(`${path}/getSelfApplyList`, ({ user, query }) => {
    // Uses ownSite where saving uses testingSite, so looking at the list does not depend on the
    // right to hold tests.
    const merchNo = ownSite(user)
    needs(query, officeOf(user))
    // filter makes a new array, so the sort leaves the order of the store alone.
    return testApplications.all
      .filter(({ form }) => form.merchNo === merchNo)
      .sort(latestFirst('applyTime'))
      .map(testRecord)
  })

  get(`${path}/detail/:id`, ({ user, params }) => {
    const application = testApplications.byKey(params.id)
    // Either is enough: working for the site that applied, or being a reviewer of tests.
    const maySee = worksFor(user, application.form.merchNo) || isReviewer(user, 'test')
    return maySee ? testRecord(application) : refuse('没有权限查看')
  })

  post<TestApplication>(`${path}/save`, ({ user, body }) => {
    // Changing and adding are separate rights, and a non-blank id decides which one is asked for.
    checkRight(user, body.id ? roundRights.update : roundRights.add)
    return told('提交成功', testApplications.submit(user, readForm(testingSite(user), body), body.id).id)
  })

  post(`${path}/audit`, auditCall(testApplications))

  // This changes data although it is a GET. The right is checked first, and the store then gets
  // the user as well, so that it can refuse an application of another site.
  get(`${path}/repeal/:id`, ({ user, params }) => {
    checkRight(user, roundRights.revoke)
    return told('撤销成功', testApplications.revoke(user, params.id).id)
  })
})
