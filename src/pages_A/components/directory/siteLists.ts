/*
 * Fetches four lists for a site's page once the site's record is there. `rowsOf` hands out an
 * empty list at once and watches `site`; a new record sends one request for each list, and the
 * answer replaces its rows.
 */
import { ref, watch, type Ref } from 'vue'
import { $H, common } from '@/common/lib/request'
import type { SiteDetail, SiteMember } from '@/records/directory'
import type { TestOrTraining, YouthGame } from '@/records/events'
import type { Review } from '@/records/news'

/** What a site's page shows below its record. Each list comes, or fails, by itself. */
export function useSiteLists(site: Readonly<Ref<SiteDetail | null | undefined>>) {
  function rowsOf<Row>(path: string, query: object | ((site: SiteDetail) => object)) {
    const rows: Ref<Row[]> = ref([])
    // The watcher isn't immediate: a record that is already in `site` at the call loads nothing
    // until it changes.
    watch(site, async (loaded) => {
      if (!loaded) return
      const own = typeof query === 'function' ? query(loaded) : query
      // `own` comes last, so the members are asked for with the site's `orgCode` in place of the
      // common one.
      const body = { orgCode: common.orgCode, merchNo: loaded.merchNo, ...own }
      rows.value = (await $H.load<Row[] | null>('post', path, body)) ?? []
    })
    return rows
  }

  const anywhere = { provinceCode: '', cityCode: '' }
  const open = { status: '5', pageNum: '1', pageSize: '6' }
  return {
    members: rowsOf<SiteMember>('/koru/mobile/koruUserMember/queryMemberByMerch', ({ orgCode }) => ({ orgCode })),
    reviews: rowsOf<Review>('/koru/mobile/koruWonderfulReview/list', {
      pageNum: '1',
      pageSize: '100',
      createdTime: '',
      ...anywhere,
    }),
    tests: rowsOf<TestOrTraining>('/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfMobile', {
      category: '0',
      identityType: '',
      useTime: '',
      areaCode: '',
      appletCityCode: '',
      ...anywhere,
      ...open,
    }),
    games: rowsOf<YouthGame>('/koru/mobile/qxGoodsInfo/list', open),
  }
}
