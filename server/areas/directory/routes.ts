/*
 * Serves the directory of sites, the people who teach there and their certificates. None of the
 * handlers looks at who is asking, so what may be seen is decided by the data: sites go out
 * through `publicSite`, and both routes about people start from `teaching()`. A person without a
 * site, or without the role of coach or examiner, is therefore not found by either.
 */
import type { DirectoryQuery, MemberCertificate, SiteMember } from '@/records/directory'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { mentions } from '../../core/filters'
import { filled, needs, present, textOf } from '../../core/forms'
import { certificates } from '../../world/certificates'
import { identitiesOf, people, type Person } from '../../world/people'
import { orgCode } from '../../world/sample-people'
import { applicationOfSite, publicSite } from '../../world/siteApplications'
import { liesIn, sites, type Site } from '../../world/sites'

/** "2" coach, "3" examiner. */
const rolesOf = (person: Person) => identitiesOf(person).filter((type) => ['2', '3'].includes(type))

/** Those whom the sites' pages name. */
const teaching = () => people.filter((person) => person.merchNo && rolesOf(person).length)

function find({ provice, cityCode, merchName, isReal }: Partial<DirectoryQuery>): Site[] {
  const matches = (site: Site) =>
    liesIn(site, { provinceCode: provice, cityCode }) && mentions(merchName, site.merchName)
  // Just the number 0 asks for recommendations; an empty or missing `isReal` is an ordinary
  // search.
  if (isReal !== 0) return sites.filter(matches)
  // Recommended are the other sites of the same province.
  const provinceCode = provice || (cityCode && `${textOf(cityCode).slice(0, 2)}0000`)
  // A province is taken from the request or made from the city: '440100' gives '440000'. The sites
  // there that the search itself would find are left out, so the two lists do not overlap. With
  // neither province nor city given there is no code to match, and nothing is recommended.
  return sites.filter((site) => site.provinceCode === provinceCode && !matches(site))
}

export default area(({ post }) => {
  post<DirectoryQuery>('/koru/mobile/koruExamMerchApply/queryMerchInfo', ({ body }) => {
    needs(body, { orgCode, merchName: present, provice: present, cityCode: present, isReal: ['', 0] })
    return paged(
      find(body).map(({ merchNo }) => publicSite(applicationOfSite(merchNo))),
      body,
    )
  })

  post('/koru/mobile/koruUserMember/queryMemberByMerch', ({ body }) => {
    needs(body, { orgCode, merchNo: filled })
    // Roles are joined into one text, so someone who is both coach and examiner appears once, as
    // '2,3' or '3,2' depending on the order of their identities.
    return teaching()
      .filter(({ merchNo }) => merchNo === body.merchNo)
      .map((person): SiteMember => ({
        user_id: person.userId,
        name: person.name,
        sex: person.sex,
        id_photo_url: person.idPhotoUrl,
        userType: rolesOf(person).join(),
      }))
  })

  post('/koru/mobile/koruUserMember/queryCertByUser', ({ body }): MemberCertificate[] => {
    needs(body, { orgCode })
    // An unknown id and a person outside `teaching()`, such as a child, get the same refusal.
    const { userId } = teaching().find((person) => person.userId === body.userId) ?? refuse('没有权限查看')
    // A coach without certificates gives an empty list, not a refusal.
    return (certificates[userId] ?? []).map(({ certImgUrl }) => ({ cert_img_url: certImgUrl }))
  })
})
