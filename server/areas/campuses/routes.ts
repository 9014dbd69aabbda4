import type { Campus, CampusQuery, OfficeCampusQuery } from '@/records/campuses'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { textOf } from '../../core/forms'
import { fits } from '../../world/calendar'
import { campuses } from '../../world/campuses'
import type { Person } from '../../world/people'
import { liesIn, regionOf } from '../../world/sites'
import { siteInView, worksFor } from '../../world/staff'

function campusFor(user: Person, id: unknown) {
  const campus = campuses.find((each) => each.id === textOf(id)) ?? refuse('校区不存在')
  return worksFor(user, campus.merchNo) ? campus : refuse('没有权限查看')
}

const search = (site: string, query: OfficeCampusQuery) =>
  campuses.filter(
    (campus) =>
      fits(site, campus.merchNo) &&
      fits(textOf(query.status), campus.status) &&
      liesIn(campus, query) &&
      campus.merchSubName.includes(textOf(query.merchSubName)) &&
      [campus.merchSubName, campus.merchName].some((name) => name.includes(textOf(query.queryKeyWord))),
  )

const path = '/koru/mobile/koruExamSubMerch'

export default area(({ get, post }) => {
  // To choose from at a player's registration: open to anyone, so without the contacts.
  post<CampusQuery>(`${path}/getExamSubMerchList`, ({ body }): Campus[] =>
    search(textOf(body.merchNo), { ...body, merchSubName: '', queryKeyWord: body.merchSubName, status: '1' }).map(
      ({ merchSubNo, merchSubName, merchNo, merchName, detailAddr, status, areaCode }) => ({
        ...{ merchSubNo, merchSubName, merchNo, merchName, detailAddr, status },
        ...regionOf(areaCode),
      }),
    ),
  )

  post<OfficeCampusQuery>(`${path}/list`, ({ user, body }) => {
    const found = search(siteInView(user, textOf(body.merchNo)), body)
    return paged(
      found.reverse().sort((one, other) => other.createdTime.localeCompare(one.createdTime)),
      body,
    )
  })

  get(`${path}/:id`, ({ user, params }) => campusFor(user, params.id))
})
