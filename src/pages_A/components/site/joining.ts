import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useStore } from '@/store'

/** The member's sites (`queryIdentityMerchRef`), or their applications to join or leave one (`queryJoinMerchApply`). */
export async function affiliations<Row>(
  operation: 'queryIdentityMerchRef' | 'queryJoinMerchApply',
  options: RequestOptions,
): Promise<Row[]> {
  const store = useStore()
  const body = { userId: store.userInfo.user?.userId, orgCode: common.orgCode, merchNo: store.getMerchNo() }
  return (await $H.load<Row[] | null>('post', `/koru/mobile/koruUserMerchApply/${operation}`, body, options)) ?? []
}

/** By `applyType`. */
export const applyTypeNames: Partial<Record<string, string>> = { 0: '解绑申请', 1: '加入站点申请' }

/** What the list of affiliated sites offers to the form above it. */
export interface AffiliationsHost {
  getToSiteList(): unknown
}
