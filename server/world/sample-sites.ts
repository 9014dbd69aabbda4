/*
 * Prepares the applications behind the sites: those in force, those suspended, those still
 * undecided or turned down, and one approved but unpaid. All four go through `formOf`, which fills
 * a form from an applicant, a place and a number that varies pictures and texts. Each group uses
 * its own range of numbers. The suspended sites look up their owners among those in force, so they
 * must be built after them.
 */
import type { PromotionRegion, SiteForm } from '@/records/applications'
import type { AuditStatus } from '@/records/audit'
import { nthOf } from '../core/lists'
import { newApplicant, papersOf } from './applicants'
import { personFor, type Person } from './people'
import { regionOf, sites, type Site } from './sites'

/**
 * These begin without a subject because the site's name is put in front.
 */
const introductions = [
  '面向4至16岁青少年开设篮球启蒙、进阶与竞赛课程，设室内标准球场两片，小班教学，全职教练员均持证上岗。',
  '坚持“先做人，再打球”，常年承办晋级测试、挑战赛和3X3赛事。\n场馆配有体能训练区、更衣室和家长休息区，周末及寒暑假全天开放。',
  '由退役职业球员创办，在训学员六百余人，与周边十余所中小学共建校队，多次获得市级青少年联赛前三名。',
]

/** In the order of the first digit of their districts' codes. */
export const promotionRegions: PromotionRegion[] = ['华北', '东北', '华东', '中南', '西南', '西北'].map((name, at) => ({
  regionNo: `R0${at + 1}`,
  regionName: `${name}区推广中心`,
}))

/**
 * Works for codes that begin with 1 to 6: 210213 gives R02, the second region.
 */
const regionNoOf = (areaCode: string) => `R0${areaCode[0]}`

type Place = Pick<Site, 'merchNo' | 'merchName' | 'areaCode' | 'detailAddr'>

/**
 * An empty `merchNo` means that there is no site yet, and then level group and promotion region
 * stay empty too. The number sets the rest: an odd one with a site gets six pictures and others
 * four, and a multiple of four gets a video.
 */
function formOf(applicant: Person, { merchNo, merchName, areaCode, detailAddr }: Place, number: number): SiteForm {
  // The last picture of each site is held back from the public.
  const campus = (merchNo && number % 2 ? [0, 1, 2, 3, 4, 5] : [0, 1, 2, 3]).map((at, _, all) => ({
    name: `campus${at}.jpg`,
    url: `/files/sample/${at % 2 ? 'youth' : 'venue'}/${(number + at) % 12}.jpg`,
    show: at < all.length - 1 ? '1' : '0',
  }))
  return {
    merchNo,
    merchName,
    detailAddr,
    ...regionOf(areaCode),
    ...papersOf(applicant),
    merchIdentityType: number % 7 === 6 ? '2' : '1',
    logoUrl: `/files/sample/logo/${number}.png`,
    studentUrl: '/files/sample/certificate/30.jpg',
    pitchUrl: JSON.stringify(campus),
    coachResumeUrl: [0, 1, 2, 3, 4].map((at) => `/files/sample/portrait/${(number + at * 7) % 40}.jpg`).join(),
    videoUrl: number % 4 ? '' : '/files/sample/video/1.mp4',
    introduction: merchName + nthOf(introductions, number),
    identityLevelGroup: merchNo && (number % 3 === 2 ? '1,2' : '1'),
    recChnMerchNo: ['', 'C1001', '', 'C1002', 'C1001'][number % 5]!,
    regionNo: merchNo && regionNoOf(areaCode),
  }
}

/**
 * Sites whose owner is one of the sample people; the others get a new applicant each.
 */
const knownOwners: Partial<Record<string, string>> = { M1001: '13800000004', M3001: '13800000009' }

/** The application behind each site in force. Its `id` is the site's number with "S" for "M". */
export const sitesInForce = sites.map((site, number) => {
  const phone = knownOwners[site.merchNo]
  const applicant = phone ? personFor(phone) : newApplicant(site.areaCode)
  const form = formOf(applicant, site, number)
  // The last three sites differ in state from the rest. Applications get a week younger from site
  // to site, so with more than 56 sites the last would lie in the future.
  return {
    applicant,
    form,
    state: number < sites.length - 3 ? ('6' as const) : ('2' as const),
    daysAgo: 390 - number * 7,
    id: site.merchNo.replace('M', 'S'),
    isKnown: Boolean(phone),
  }
})

/** Once in force, and since taken out of the directory. Each is the older site of someone who still runs one. */
export const suspendedSites = [
  { merchNo: 'M8503', merchName: '大连金石滩海滨球场', areaCode: '210213', detailAddr: '金石路65号', owner: 'S8502' },
  { merchNo: 'M6004', merchName: '襄阳汉江篮球馆', areaCode: '420602', detailAddr: '滨江路21号', owner: 'S6003' },
].map((place, at) => {
  // The owner must be an `id` from the list above, with "S"; a wrong one stops the module from
  // loading.
  const { applicant } = sitesInForce.find(({ id }) => id === place.owner)!
  const form = formOf(applicant, place, 75 + at * 5)
  return { applicant, form, state: '6' as const, daysAgo: 300 + at * 120, id: place.merchNo.replace('M', 'S') }
})

type Row = [merchName: string, areaCode: string, detailAddr: string, state: AuditStatus, note?: string, phone?: string]

/**
 * A row with a phone number needs a note before it, if only an empty one, as the places are fixed.
 */
const rows: Row[] = [
  [
    '天山雄鹰青少年篮球训练基地（乌鲁木齐经济技术开发区校区）',
    '650102',
    '解放南路358号天山文体活动中心综合训练馆二层东侧',
    '0',
    '',
    '13800000011',
  ],
  ['锦江少年篮球俱乐部', '510104', '锦华路一段88号', '4', '学员人数证明不足500人，请补充后重新提交。', '13800000010'],
  ['石景山首钢园篮球馆', '110107', '石景山路68号', '0'],
  ['合肥天鹅湖篮球公园', '340104', '习友路1000号', '0'],
  ['福州闽江少年篮球馆', '350102', '杨桥西路128号', '1'],
  ['南宁青秀山篮球学校', '450103', '凤岭南路16号', '1'],
  ['太原汾河篮球中心', '140105', '滨河东路南段9号', '3', '营业执照的经营范围不含体育培训。'],
  ['哈尔滨松花江球馆', '230102', '友谊路369号', '5'],
  ['南昌红谷滩篮球训练营', '360102', '沿江北大道77号', '0'],
]

/** Applications that have not led to a site, or not yet. */
export const sitesToBe = rows.map(([merchName, areaCode, detailAddr, state, note, phone], at) => {
  const applicant = phone ? personFor(phone) : newApplicant(areaCode)
  const form = formOf(applicant, { merchNo: '', merchName, areaCode, detailAddr }, 60 + at)
  form.recChnMerchNo = at % 4 === 3 ? '' : 'C1001'
  // `formOf` left the region empty for want of a `merchNo`. It is filled in here for two states:
  // Fuzhou's 350102 gives R03.
  if (state === '1' || state === '3') form.regionNo = regionNoOf(areaCode)
  return { applicant, form, state, note, daysAgo: at + 1, id: `SA${at + 1}` }
})

const founder = personFor('13800000012')
/**
 * Has its number already, so `formOf` gives it a region, R04, unlike the applications above.
 */
const haikou = { merchNo: 'M8951', merchName: '海口椰城篮球公园', areaCode: '460106', detailAddr: '滨海大道36号' }

/** Approved and numbered, but not in the directory until its voucher has come. */
export const unpaidSite = { applicant: founder, form: formOf(founder, haikou, 72), daysAgo: 12, id: 'S8951' }
