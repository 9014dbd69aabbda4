/*
 * Lets staff list, read, add, change and delete exam sites. Changes check the right first, then
 * find the site and whether the user works for its owner, and touch the shared list only after
 * everything has passed.
 */
import type { ExamSite, ExamSiteFields, ExamSiteQuery } from '@/records/examSites'
import { examSiteRights, examSiteRules } from '../../../src/pages_A/components/office/places/rules'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { fits, mentions } from '../../core/filters'
import { checked, needs, present, textOf, textsOf } from '../../core/forms'
import { takeOut } from '../../core/lists'
import type { Person } from '../../world/people'
import { orgCode } from '../../world/sample-people'
import { regionIn } from '../../world/sites'
import { checkRight, siteInView, worksFor } from '../../world/staff'
import { addExamSite, examSites } from './data'

function examSiteFor(user: Person, id: unknown) {
  // Ids are stored as strings, so the given id is turned into text before comparing.
  const found = examSites.find((each) => each.id === textOf(id)) ?? refuse('考点不存在')
  return worksFor(user, found.merchNo) ? found : refuse('没有权限查看')
}

function readFields(body: Partial<ExamSite>, edited?: ExamSite): Required<ExamSiteFields> {
  const given = textsOf(body, ['siteCode', 'siteName', 'fullAddress', 'remark'])
  const fields = checked({ ...given, ...regionIn(body) }, examSiteRules)
  // Spreading counts whole code points, so an emoji made of two UTF-16 units counts once, not
  // twice as with `length`.
  if ([...fields.remark].length > 100) refuse('备注不能超过100个字')
  const code = fields.siteCode.toUpperCase()
  // Compares with all sites, even those the user cannot see, and ignores case. The edited site is
  // left out so that it can keep its code.
  if (examSites.some((each) => each !== edited && each.siteCode.toUpperCase() === code)) refuse('该考点编号已被使用')
  needs(body, { orgCode })
  return fields
}

const path = '/koru/mobile/koruExamSite'

export default area(({ get, post }) => {
  post<ExamSiteQuery>(`${path}/pageList`, ({ user, body }) => {
    const site = siteInView(user)
    needs(body, { orgCode, siteName: present })
    return paged(
      examSites.filter(({ merchNo, siteName }) => fits(site, merchNo) && mentions(body.siteName, siteName)),
      body,
    )
  })

  get(`${path}/getKoruExamSiteDetail/:id`, ({ user, params }) => examSiteFor(user, params.id))

  post<ExamSite>(`${path}/create`, ({ user, body }) => {
    checkRight(user, examSiteRights.add)
    // The owner comes from the user's site in view, not from the body. A refusal in `readFields`
    // comes before anything is added.
    return told('新增成功', addExamSite(siteInView(user), readFields(body)).id)
  })

  post<ExamSite>(`${path}/update`, ({ user, body }) => {
    checkRight(user, examSiteRights.update)
    const edited = examSiteFor(user, body.id)
    // Only the fields that `readFields` returns are merged, not the raw body, and a refusal there
    // leaves the stored site unchanged.
    return told('保存成功', Object.assign(edited, readFields(body, edited)).id)
  })

  get(`${path}/delete/:id`, ({ user, params }) => {
    checkRight(user, examSiteRights.remove)
    // The site is looked up before `takeOut` runs, so nothing is removed if it is unknown or
    // belongs to others.
    return told('删除成功', takeOut(examSites, examSiteFor(user, params.id)))
  })
})
