/*
 * Holds the exam sites in memory and fills the list with samples when the module loads. Samples
 * and later additions both go through `addExamSite`, so ids follow the order of adding.
 */
import type { ExamSite, ExamSiteFields } from '@/records/examSites'
import { nthOf } from '../../core/lists'
import { orgCode } from '../../world/sample-people'
import { mainSites, regionOf } from '../../world/sites'

interface KeptExamSite extends ExamSite {
  /** The site whose staff entered it; empty for the organisation's own. */
  merchNo: string
}

/** The newest first. */
export const examSites: KeptExamSite[] = []
let lastId = 4000

/**
 * The counter rises before use, so the first id is 4001. The id and owner come after the spread
 * fields and cannot be replaced by them.
 */
export function addExamSite(merchNo: string, fields: ExamSiteFields) {
  const added = { ...fields, id: String(++lastId), orgCode, merchNo }
  examSites.unshift(added)
  return added
}

const remarks = ['室内木地板全场两片，可同时测试两个级别。', '', '仅周末开放，考生和家长请从东门进入。', '']

// The first main site is skipped and counting starts anew, so the second one gets code B1 and id
// 4001.
mainSites.slice(1).forEach(({ merchNo, merchName, areaCode, detailAddr }, at) =>
  addExamSite(merchNo, {
    siteCode: `B${at + 1}`,
    siteName: `${merchName}考点`,
    fullAddress: detailAddr,
    remark: nthOf(remarks, at),
    ...regionOf(areaCode),
  }),
)

const aroundChaoyang: [name: string, areaCode: string, address: string][] = [
  ['燕郊体育中心考点', '131082', '燕顺路1126号'],
  ['顺义后沙峪考点', '110113', '安富街6号'],
  ['东坝郊野公园考点', '110105', '康各庄路9号'],
  ['亦庄体育中心考点', '110115', '天宝中街1号'],
  ['常营体育公园考点', '110105', '朝阳北路17号'],
  ['东单体育中心考点', '110101', '崇文门内大街108号'],
  ['奥林匹克森林公园青少年户外训练基地南园考点', '110105', '科荟路33号南园西门向北三百米篮球公园'],
  ['望京体育馆考点', '110105', '北京市朝阳区阜通西大街18号'],
  ['朝阳文体中心考点', '110105', '文化路58号文体中心三层'],
  ['朝阳实验小学考点', '110105', '育才路16号'],
  ['工体北路考点', '110105', '北京市朝阳区工人体育场北路8号'],
]

// Codes count down while each site goes to the front: the first row gets '11', the last '01', and
// the list reads upwards from '01'.
aroundChaoyang.forEach(([siteName, areaCode, fullAddress], at) =>
  addExamSite('M1001', {
    siteCode: String(aroundChaoyang.length - at).padStart(2, '0'),
    siteName,
    fullAddress,
    remark: nthOf(remarks, at),
    ...regionOf(areaCode),
  }),
)
