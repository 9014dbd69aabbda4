/*
 * Takes a site's application from its submission through the audit to the lists in which the site
 * is found. A form starts without a merchNo, and from the moment it has one the site may be shown
 * to others in its public form. The one list path serves three kinds of caller, told apart by what
 * the body holds: a recommender, the office and those who pick a site. Applicants and reviewers
 * get the whole record where the others get the public one.
 */
import type { NewSiteForm, OfficeSiteQuery, SiteApplication, SiteForm } from '@/records/applications'
import type { SiteQuery } from '@/records/places'
import { CHINA } from '../../../src/common/lib/identity'
import { readJsonList } from '../../../src/common/lib/json'
import { pick } from '../../../src/common/lib/pick'
import { siteRules } from '../../../src/components/applications/rules'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { mentions } from '../../core/filters'
import { checked, filled, needs, present, rowsOf, textsOf } from '../../core/forms'
import { latestFirst } from '../../core/lists'
import { legalFields, refuseSecond } from '../../world/applicants'
import { auditCall, isReviewer } from '../../world/applications'
import type { Person } from '../../world/people'
import { recommenderOf } from '../../world/recommenders'
import { orgCode } from '../../world/sample-people'
import { promotionRegions } from '../../world/sample-sites'
import { applicationOfSite, knowsAllOf, publicSite, siteApplications, wholeSite } from '../../world/siteApplications'
import { liesIn, regionIn, sites } from '../../world/sites'
import { dictionaries } from '../settings/dictionaries'
import { approvedSites } from './query'

const ownFields = [
  'merchIdentityType',
  'merchName',
  'detailAddr',
  'introduction',
  'recChnMerchNo',
  'logoUrl',
  'studentUrl',
  'pitchUrl',
  'coachResumeUrl',
  'videoUrl',
] as const

/** The applications that a recommender has brought in, whatever their state. */
function recommendedBy(user: Person, merchNo: string) {
  // Open to the applicant behind the recommending merchNo and to reviewers of sites; an unknown
  // merchNo has no applicant, so it is refused to everybody else.
  if (recommenderOf(merchNo)?.applicant !== user && !isReviewer(user, 'site')) refuse('没有权限查看')
  return siteApplications.all.filter(({ form }) => form.recChnMerchNo === merchNo).sort(latestFirst('applyTime'))
}

/**
 * A site's record is made from its application, so lists that start from sites have the same shape
 * as those that start from applications.
 */
const recordsOf = (found: typeof sites) => found.map(({ merchNo }) => publicSite(applicationOfSite(merchNo)))

const path = '/koru/mobile/koruExamMerchApply'

export default area(({ get, post }) => {
  get(`${path}/applyRecordlist`, ({ user }) => siteApplications.of(user).map(wholeSite))

  get(`${path}/detail/:id`, ({ visitor, params }) => {
    // The visitor may be missing here, so this route also answers callers who aren't signed in.
    // Those who may not know all get the public record of a site with a merchNo and a refusal for
    // one without.
    const application = siteApplications.byKey(params.id)
    if (knowsAllOf(visitor, application)) return wholeSite(application)
    return application.form.merchNo ? publicSite(application) : refuse('没有权限查看')
  })

  post<{ merchNo: string }>(`${path}/detailByMerchNo`, ({ body }) => publicSite(applicationOfSite(body.merchNo)))

  post<SiteApplication & NewSiteForm>(`${path}/apply`, ({ user, body }) => {
    refuseSecond(siteApplications.of(user), '站点')
    const given = textsOf(body, [...ownFields, ...legalFields])
    // Spread last below, so these blanks win over a value of the same name from the body. The
    // applicant can't choose a number, level or region.
    const byReview = { merchNo: '', identityLevelGroup: '', regionNo: '' }
    const form: Required<SiteForm> = checked({ ...given, ...regionIn(body), ...byReview }, siteRules)
    if (form.recChnMerchNo && !recommenderOf(form.recChnMerchNo)) refuse('该推荐方不存在或已停用')
    // These checks read the body as it was sent, not the form. The pattern for coachResumeUrl
    // wants one to five parts with commas between them: 'a,b' passes, while an empty text, 'a,,b'
    // and six parts don't.
    needs(body, {
      orgCode: user.orgCode,
      merchIdentityType: dictionaries.merchIdentityType!.map(({ dictValue }) => dictValue),
      merchType: '1',
      sex: '1',
      countryCode: CHINA,
      countryName: '中国',
      coachResumeUrl: /^[^,]+(,[^,]+){0,4}$/,
      applyNo: siteApplications.numberOf(body.id),
    })
    // pitchUrl is a text that holds a JSON list of pictures, so its rows are checked one by one
    // after the form's own rules.
    for (const picture of rowsOf(readJsonList(form.pitchUrl)))
      needs(picture, { name: filled, url: filled, show: ['0', '1'] })
    return told('提交成功', siteApplications.submit(user, form, body.id).id)
  })

  get(`${path}/repeal/:id`, ({ user, params }) => told('撤销成功', siteApplications.revoke(user, params.id).id))

  post(
    `${path}/audit`,
    auditCall(siteApplications, ({ form }, { regionNo }, passes) => {
      // A decision against the site needs no region and leaves the form as it is.
      if (!passes) return
      // The number is looked up in the known regions; for an unknown one refuse ends the call
      // before anything is assigned.
      form.regionNo = promotionRegions.find((each) => each.regionNo === regionNo)?.regionNo ?? refuse('请选择所属区推')
    }),
  )

  post<OfficeSiteQuery & { recChnMerchNo: string }>(`${path}/list`, (call) => {
    const { body } = call
    needs(body, { orgCode })
    // This comes first, so a body with recChnMerchNo gets the recommender's list whatever
    // auditStatus it holds.
    if (body.recChnMerchNo) return paged(recommendedBy(call.user, body.recChnMerchNo).map(publicSite), body)
    if (body.auditStatus === '2') {
      needs(body, { merchNo: present, orderByTime: ['1', '2'] })
      return paged(approvedSites(call.user, body), body)
    }
    // Whoever picks a site asks for those in force. The userType must be '3' or the visitor's own,
    // and is an empty text for a visitor who isn't signed in.
    needs(body, { effectStatus: '1', merchNo: present, userType: ['3', call.visitor?.userType ?? ''] })
    // The merchNo narrows the list for userType '3' alone; for other types it is ignored.
    const ownOnly = body.userType === '3' && body.merchNo
    const found = sites.filter(
      (site) =>
        liesIn(site, body) && mentions(body.merchName, site.merchName) && (!ownOnly || site.merchNo === body.merchNo),
    )
    return paged(recordsOf(found), body)
  })

  post('/koru/mobile/koruRegionPromotion/list', ({ user, body }) => {
    needs(body, { orgCode })
    return isReviewer(user, 'site') ? promotionRegions : refuse('您暂无权限')
  })

  post<SiteQuery>(`${path}/queryEffectExamList`, ({ body }) => {
    needs(body, { orgCode, ...pick(regionIn(body), 'areaCode'), auditStatus: '6', merchNo: present })
    return recordsOf(sites.filter((site) => liesIn(site, body)))
  })
})
