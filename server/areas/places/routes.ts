import type { SchoolQuery, SiteQuery } from '@/records/places'
import { area } from '../../core/area'
import { paged } from '../../core/envelope'
import { countries } from './countries'
import { schools } from './schools'
import { sites } from '../../world/sites'

/** What a region code leaves when the zeros of the open levels are gone: every code below begins with it. */
const stem = (code = '') => code.replace(/(00)+$/, '')

export default area(({ get, post }) => {
  get('/koru/dictCountry/all', () => countries)

  post<SchoolQuery>('/evalua/mobile/zgkSchool/listByArea', ({ body }) => {
    const region = stem(body.areaCode || body.cityCode || body.provinceCode)
    return schools
      .filter(
        ({ areaCode, schoolName, schoolType }) =>
          areaCode.startsWith(region) &&
          schoolName.includes(body.schoolName ?? '') &&
          (!body.schoolType || schoolType === body.schoolType),
      )
      .map(({ areaCode: _, schoolType: __, ...school }) => school)
  })

  post<SiteQuery>('/koru/mobile/koruExamMerchApply/list', ({ body }) => {
    const region = stem(body.cityCode || body.provinceCode)
    const ownOnly = body.userType === '3' && body.merchNo
    return paged(
      sites.filter(
        ({ merchNo, merchName, areaCode }) =>
          areaCode.startsWith(region) &&
          merchName.includes(body.merchName ?? '') &&
          (!ownOnly || merchNo === body.merchNo),
      ),
      body,
    )
  })
})
