/*
 * Serves the list of countries and a search for schools by area, name and type. The search answers
 * with all matches at once, not in pages.
 */
import type { SchoolQuery } from '@/records/places'
import { area } from '../../core/area'
import { countries } from './countries'
import { schools } from './schools'
import { mentions } from '../../core/filters'
import { needs, present } from '../../core/forms'
import { orgCode } from '../../world/sample-people'
import { liesIn } from '../../world/sites'

export default area(({ get, post }) => {
  get('/koru/dictCountry/all', () => countries)

  post<SchoolQuery>('/evalua/mobile/zgkSchool/listByArea', ({ body }) => {
    const region = { provinceCode: present, cityCode: present, areaCode: present }
    needs(body, { orgCode, schoolName: present, ...region, schoolType: present })
    // A missing or empty type lets every school through. `areaCode` and `schoolType` serve the
    // filter only and are taken out of the reply, on copies, so `schools` stays as it is.
    return schools
      .filter(
        ({ areaCode, schoolName, schoolType }) =>
          liesIn({ areaCode }, body) &&
          mentions(body.schoolName, schoolName) &&
          (!body.schoolType || schoolType === body.schoolType),
      )
      .map(({ areaCode: _, schoolType: __, ...school }) => school)
  })
})
