/*
 * Keeps the state of one member search: a keyword, a set of filters and the list they feed. Each
 * request reads the filters at the moment it is built, so a new choice takes effect once
 * `searchData` has written it and restarted the list. When the page loads, the first fetch and the
 * lookup of the office's site name are both started; the fetch needs only the site's number, so
 * neither depends on the other.
 */
import { reactive } from 'vue'
import { officeOrgCode } from '@/common/lib/office'
import { $H, type RequestOptions } from '@/common/lib/request'
import { useKeyword } from '@/components/pickers/keyword'
import { useList, type PageOfList } from '@/composables/list'
import { onLoad, onPullDownRefresh } from '@/platform/pages'
import { readStored } from '@/platform/phone/storage'
import { withLoading } from '@/platform/ui'
import type { Campus } from '@/records/campuses'
import type { Level } from '@/records/events'
import type { MemberKind, MemberQuery, MemberRow } from '@/records/members'
import type { SiteRecord } from '@/records/places'
import { useStore } from '@/store'
import { allLevels, useLevelOptions } from './levels'

const allSites = { merchNo: '', merchName: '' }
const allCampuses = { merchSubNo: '', merchSubName: '' }

/** The office's search among players, coaches or examiners. Coaches come as an endless list, the others by pages. */
export function useMemberQuery(userType: MemberKind) {
  const orgCode = officeOrgCode()
  const officeUserType = readStored('userData')?.userType ?? ''
  const isSiteOffice = officeUserType === '3'
  // This same reactive object becomes `filters.site`, so the name that `gteSite` writes into it
  // later also shows in the filters. Picking a site replaces `filters.site` and leaves this one
  // untouched, ready for the reset.
  const officeSite = reactive({ ...allSites, merchNo: useStore().getMobileMerchNo() })
  const keyword = useKeyword()
  const filters = reactive({ level: allLevels, site: officeSite, campus: allCampuses })
  const numbered = userType !== '2'

  function getDataList(page: PageOfList, options: RequestOptions) {
    const serchList: MemberQuery = {
      ...page,
      queryKeyWord: keyword.of(page),
      userType,
      orgCode,
      officeUserType,
      userTypeLevel: filters.level.value,
      userMerchNo: filters.site.merchNo,
      ...(userType === '1' ? { userSubMerchNo: filters.campus.merchSubNo } : { isHaveCertificate: '1' }),
    }
    const ask = () => $H.post<MemberRow[]>('/koru/mobile/koruUserMember/list', serchList, options)
    return numbered ? withLoading(ask) : ask()
  }
  const list = useList(getDataList, { numbered })

  async function gteSite() {
    const { merchNo } = officeSite
    if (!merchNo) return
    const query = { orgCode, merchNo, effectStatus: '1', pageNum: '1', pageSize: '10', userType: '3' }
    const found = await $H.load<SiteRecord[] | null>('post', '/koru/mobile/koruExamMerchApply/list', query)
    officeSite.merchName = found?.[0]?.merchName ?? ''
  }

  onLoad(gteSite)
  onLoad(list.reload)

  // Only the filters named in `changes` are replaced: `{ level }` keeps site and campus, and no
  // argument searches again with all as they are.
  function searchData(changes: Partial<typeof filters> = {}) {
    Object.assign(filters, changes)
    return list.restart()
  }

  onPullDownRefresh(() => {
    keyword.clear()
    return searchData({ level: allLevels, site: isSiteOffice ? officeSite : allSites, campus: allCampuses })
  })

  return {
    userType,
    isSiteOffice,
    keyword,
    filters,
    list,
    searchData,
    levels: useLevelOptions(userType),
    challenGebind: (level: Level) => searchData({ level }),
    // A campus belongs to its site, so another site drops the chosen campus, while picking the
    // same site again keeps it.
    siteSelect: ({ merchNo, merchName }: SiteRecord) =>
      searchData({
        site: { merchNo, merchName },
        campus: merchNo === filters.site.merchNo ? filters.campus : allCampuses,
      }),
    campusSelect: ({ merchSubNo, merchSubName }: Campus) => searchData({ campus: { merchSubNo, merchSubName } }),
  }
}

export type MemberSearch = ReturnType<typeof useMemberQuery>
