/*
 * Lists, shows, adds, changes and deletes the campuses of sites. Registration and the office share
 * one search, but registration gets a reduced record. The calls that change something check the
 * user's right first, then find the site or campus that the user works for, and only then read the
 * form or touch the shared campuses list.
 */
import type { Campus, CampusQuery, CampusRecord, OfficeCampusQuery } from '@/records/campuses'
import { pick } from '../../../src/common/lib/pick'
import { campusRights, campusRules } from '../../../src/pages_A/components/office/places/rules'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { fits, mentions } from '../../core/filters'
import { checked, needs, present, textOf, textsOf } from '../../core/forms'
import { latestFirst, takeOut } from '../../core/lists'
import { timeText } from '../../world/calendar'
import { addCampus, campuses, type CampusFields } from '../../world/campuses'
import type { Person } from '../../world/people'
import { rollOf } from '../../world/roll'
import { orgCode } from '../../world/sample-people'
import { liesIn, regionIn, regionOf } from '../../world/sites'
import { checkRight, officeOf, ownSiteInForce, siteInView, worksFor } from '../../world/staff'

/**
 * An unknown id and a campus of another site are refused with different messages. Detail, update
 * and delete all find their campus here, so this is where the limit to the user's site is kept.
 */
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
      mentions(query.merchSubName, campus.merchSubName) &&
      mentions(query.queryKeyWord, campus.merchSubName, campus.merchName),
  )

/**
 * A status other than '0' is read as '1', so a form without one gives an active campus.
 */
function readFields(body: Partial<CampusRecord>): Required<CampusFields> {
  const given = textsOf(body, ['merchSubName', 'contactsName', 'contactsTel', 'detailAddr'])
  return checked({ ...given, ...regionIn(body), status: textOf(body.status) === '0' ? '0' : '1' }, campusRules)
}

const path = '/koru/mobile/koruExamSubMerch'

export default area(({ get, post }) => {
  // To choose from at a player's registration: open to anyone, so without the contacts.
  post<CampusQuery>(`${path}/getExamSubMerchList`, ({ body }): Campus[] => {
    needs(body, { orgCode, merchSubName: present, provinceCode: present, merchNo: present })
    // The name typed at registration becomes the keyword, so it is looked for in the site's name
    // as well as the campus's. Status '1' leaves out disabled campuses.
    const query = { ...body, merchSubName: '', queryKeyWord: body.merchSubName, status: '1' }
    // The search returns whole campuses, so a field reaches this open list only if it is named
    // here.
    return search(textOf(body.merchNo), query).map((campus) => ({
      ...pick(campus, 'merchSubNo', 'merchSubName', 'merchNo', 'merchName', 'detailAddr', 'status'),
      ...regionOf(campus.areaCode),
    }))
  })

  post<OfficeCampusQuery>(`${path}/list`, ({ user, body }) => {
    const found = search(siteInView(user, textOf(body.merchNo)), body)
    needs(body, { ...officeOf(user), officeType: ['1', '2'], userType: ['', user.userType] })
    // The sort is stable, so reversing first puts the later added of two campuses with the same
    // time on top. Both work on the filtered copy and leave the order of campuses alone.
    return paged(found.reverse().sort(latestFirst('createdTime')), body)
  })

  get(`${path}/:id`, ({ user, params }) => campusFor(user, params.id))

  post<CampusRecord>(`${path}/addExamSubMerch`, ({ user, body }) => {
    checkRight(user, campusRights.add)
    // The new campus goes to the user's own site, not to one named in the body.
    const site = ownSiteInForce(user)
    const fields = readFields(body)
    needs(body, { orgCode: user.orgCode, ...pick(site, 'merchNo', 'merchName'), status: fields.status })
    return told('新增成功', addCampus(site, fields, timeText()).id)
  })

  post<CampusRecord>(`${path}/updateExamSubMerch`, ({ user, body }) => {
    checkRight(user, campusRights.update)
    const campus = campusFor(user, body.id)
    const fields = readFields(body)
    needs(body, { ...pick(campus, 'orgCode', 'merchNo', 'merchName', 'merchSubNo'), status: fields.status })
    // Changes the stored object in place, so its id and its place in the list stay.
    return told('保存成功', Object.assign(campus, fields).id)
  })

  post(`${path}/deleteExamSubMerch`, ({ user, body }) => {
    checkRight(user, campusRights.remove)
    const campus = campusFor(user, body.id)
    // Players refer to a campus by merchSubNo, so deleting one in use would leave them pointing at
    // nothing. Setting its status to '0' takes it off the registration list instead.
    if (rollOf('1').some(({ merchSubNo }) => merchSubNo === campus.merchSubNo)) refuse('该校区还有球员，只能停用')
    return told('删除成功', takeOut(campuses, campus))
  })
})
