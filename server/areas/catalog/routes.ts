/*
 * Answers the one catalogue query with tabs, course categories or home entries, in the colour of
 * the merchant's theme.
 */
import type { CatalogQuery } from '@/records/catalog'
import { area } from '../../core/area'
import { needs, present } from '../../core/forms'
import { orgCode } from '../../world/sample-people'
import { courseCategories } from '../courses/data'
import { colourOf } from '../settings/themes'
import { homeEntries, homeModules, inColour, tabs } from './data'

/**
 * The category decides first, and the sort order only matters without one. A merchant that has no
 * tabs of its own gets the organisation's.
 */
function entriesFor({ catalogCategory, orderByType, merchNo }: Partial<CatalogQuery>) {
  if (catalogCategory === '2') return tabs[merchNo ?? ''] ?? tabs[''] ?? []
  if (catalogCategory === '1') return courseCategories
  return orderByType === 'sort_list' ? homeModules : homeEntries
}

export default area(({ post }) => {
  post<CatalogQuery>('/context/mobile/queryMerchCatalog', ({ body }) => {
    const catalogCategory = body.orderByType === 'sort_list' ? '' : ['', '1', '2']
    needs(body, { orgCode, orderByType: ['sort', 'sort_list'], type: '1', catalogCategory, merchNo: present })
    // Colour 2 turns `icon/13` into `icon/213`.
    return inColour(entriesFor(body), colourOf(body.merchNo))
  })
})
