import type { CatalogQuery } from '@/records/catalog'
import { area } from '../../core/area'
import { courseCategories } from '../courses/data'
import { homeEntries, homeModules, tabs } from './data'

export default area(({ post }) => {
  post<CatalogQuery>('/context/mobile/queryMerchCatalog', ({ body }) => {
    if (body.catalogCategory === '2') return tabs[body.merchNo ?? ''] ?? tabs['']
    if (body.catalogCategory === '1') return courseCategories
    return body.orderByType === 'sort_list' ? homeModules : homeEntries
  })
})
