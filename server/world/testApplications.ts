/*
 * Handles a site's applications to hold tests, from the form to the test that an approval creates.
 * The shared `applicationsFor` gets what differs here: the row for lists, the page to open and the
 * step on approval. On load, the module fills itself with samples, whose applicants and addresses
 * come from the site applications, so those have to be loaded first.
 */
import type { AuditStatus } from '@/records/audit'
import type { LevelEntry, TestApplication, TestForm } from '@/records/testApplications'
import { DAY } from '../../src/common/lib/time'
import { readJsonList } from '../../src/common/lib/json'
import { entryOf } from '../../src/pages_A/components/office/rounds/rules'
import { refuse } from '../core/envelope'
import { applicationsFor, recordOf, type Application } from './applications'
import { momentOf, timesOf } from './calendar'
import { findParam, groupNames } from './params'
import { orgCode } from './sample-people'
import { applicationOfSite } from './siteApplications'
import { regionOf, siteOf } from './sites'
import { addTest, testsAndTrainings } from './tests'

/**
 * Loading fails here if the params lack `identityType1`.
 */
export const levelGroups = findParam('identityType1')!.children

/**
 * Refuses a site that isn't in the directory, so rows, records and approvals of its tests fail
 * too.
 */
const siteNameOf = (merchNo: string) => siteOf(merchNo)?.merchName ?? refuse('站点不存在')

export const testApplications = applicationsFor<TestForm>('test', {
  row: ({ form: { examName, merchNo, attrsInfo, startTime, endTime } }) => ({
    name: examName,
    merchName: siteNameOf(merchNo),
    levelGroup: groupNames(
      readJsonList<LevelEntry>(attrsInfo)
        .map(({ Levelvalue }) => Levelvalue)
        .join(),
    ),
    startTime,
    endTime,
  }),
  page: ({ id }) => ({ url: 'pages_A/vivew/mobileoffice/roundapply/roundapplyAdd', extras: { id } }),
  // The form holds its levels as JSON text, and the test takes only their `Levelvalue`.
  approved({ form, applicant: { orgName } }) {
    const { merchNo, areaCode, fullAddress } = form
    // The form has days only, so the clock times are added here: sales run from midnight to the
    // last second of the end day.
    addTest(
      { ...regionOf(areaCode), detailAddr: fullAddress, merchNo, merchName: siteNameOf(merchNo), orgCode, orgName },
      readJsonList<LevelEntry>(form.attrsInfo).map(({ Levelvalue }) => Levelvalue),
      {
        goodsShortName: form.examName,
        contactsTel: form.contactsTel,
        buyStartTime: `${form.startTime} 00:00:00`,
        buyEndTime: `${form.endTime} 23:59:59`,
        useStartTime: `${form.useStartTime} 09:00:00`,
        useEndTime: `${form.useEndTime} 17:30:00`,
      },
    )
  },
})

/** As the applicant and the reviewers read it. */
export function testRecord(application: Application<TestForm>): TestApplication {
  const record = recordOf(application)
  const { merchNo, applyName, applyPhone } = record
  // The name is looked up on each read, so it follows the directory.
  return { ...record, orgCode, merchName: siteNameOf(merchNo), applyUserName: applyName, phoneNumber: applyPhone }
}

function sampleForm(merchNo: string, examName: string, group: string, times: ReturnType<typeof timesOf>) {
  const { applicant, form: site } = applicationOfSite(merchNo)
  const hasExaminer = merchNo === 'M1001'
  // Times are cut to their first ten characters, the day, since approval appends the hours.
  // `group` is text such as "1,2", searched for each `value1`, so that one picks the levels of
  // both groups.
  const form: TestForm = {
    merchNo,
    examName,
    ...regionOf(site.areaCode),
    fullAddress: site.detailAddr,
    siteCode: '',
    siteName: '',
    startTime: times.buyStartTime.slice(0, 10),
    endTime: times.buyEndTime.slice(0, 10),
    useStartTime: times.useStartTime.slice(0, 10),
    useEndTime: times.useEndTime.slice(0, 10),
    contactsName: applicant.name,
    contactsTel: applicant.phoneNumber,
    recommendStatus: '0',
    recommendUserType: '',
    examinerUserId: hasExaminer ? 'U800003' : '',
    examinerUserName: hasExaminer ? '周立群' : '',
    attrsInfo: JSON.stringify(levelGroups.filter(({ value1 }) => group.includes(value1)).map(entryOf)),
  }
  return { applicant, form }
}

// The applications behind the tests that the first site holds.
for (const test of testsAndTrainings.filter(({ merchNo, category }) => merchNo === 'M1001' && category === '0')) {
  // Negative while sales have yet to open. Opened 2.3 days ago gives 3, so `daysAgo` is 13; a
  // future opening gives 10. The application thus predates the opening.
  const opened = Math.ceil((Date.now() - momentOf(test.buyStartTime)) / DAY)
  const sample = sampleForm(test.merchNo, test.goodsShortName, test.levelGroup, test)
  testApplications.sample({ ...sample, state: '2', daysAgo: Math.max(opened, 0) + 10 })
}

const samples: [merchNo: string, name: string, groups: string, state: AuditStatus, note?: string][] = [
  ['M1001', '朝阳周末专场晋级测试', '1', '0'],
  ['M1001', '朝阳区中小学校队联合晋级测试暨年度优秀学员选拔', '1,2', '1'],
  ['M1001', '朝阳精英组晋级测试', '2', '3', '测试时间与市级联赛冲突，请调整后重新提交。'],
  ['M1001', '望京校区晋级测试', '1', '4', '该场地尚未通过验收。'],
  ['M1001', '朝阳启蒙组晋级测试', '1', '5'],
  ['M1002', '海淀公园晋级测试', '1', '0'],
  ['M2001', '浦东滨江晋级测试', '1,2', '0'],
  ['M3001', '天河星火晋级测试', '1', '1'],
  ['M5001', '西湖之江晋级测试', '1', '3', '请补充持证考官。'],
]

samples.forEach(([merchNo, name, groups, state, note], at) => {
  // Row 3 gives 3, 23, 33 and 34; an even row repeats its third number as the fourth.
  const sample = sampleForm(merchNo, name, groups, timesOf([at, 20 + at, 30 + at, 30 + at + (at % 2)]))
  // Replaces the defaults of `sampleForm`, on a form made for this row alone.
  if (groups.includes('2')) Object.assign(sample.form, { recommendStatus: '1', recommendUserType: '1,3' })
  testApplications.sample({ ...sample, state, note, daysAgo: at + 1, id: `T${101 + at}` })
})
