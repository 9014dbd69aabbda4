import type { CatalogEntry, CatalogQuery } from '@/records/catalog'
import { withTexts } from './codes'
import { $H, common } from './request'

/** The entries of a merchant's catalogue, with all their texts and codes as text. */
export async function queryMerchCatalog(wish: Omit<CatalogQuery, 'orgCode' | 'type'>): Promise<CatalogEntry[]> {
  const query: CatalogQuery = { orgCode: common.orgCode, type: '1', ...wish }
  const entries = await $H.load<CatalogEntry[] | null>('post', '/context/mobile/queryMerchCatalog', query)
  return (entries ?? []).map((entry) =>
    withTexts(entry, [
      'catalogName',
      'catalogTitleName',
      'catalogIcon',
      'catalogUrl',
      'urlType',
      'displayHomePage',
      'displayContentHomePage',
    ]),
  )
}
