import { $H, type RequestOptions } from '@/common/lib/request'
import type { Query } from '@/platform/pages'
import type { CardFlow, CardLook, MemberCard, MemberTag } from '@/records/cards'

export const cardPath = '/et/mobile/etCardInfo'
export const flowPath = '/et/mobile/etCardFlow'

/** The card that a page is opened with. */
export const readCard = ({ id }: Query, options: RequestOptions) =>
  $H.record<MemberCard>(`${cardPath}/getDetail`, id, options)

/** The transaction that a page is opened with. */
export const readFlow = ({ flowNo }: Query, options: RequestOptions) =>
  $H.record<CardFlow>(`${flowPath}/getDetail`, flowNo, options)

/** The tags of the site that issues a card or a model. */
export async function memberTags({ orgCode, merchNo }: CardLook, options: RequestOptions): Promise<MemberTag[]> {
  const query = { orgCode, merchNo, pageSize: 999999, pageNum: 1, sortType: 1 }
  return (await $H.load<MemberTag[] | null>('post', '/et/mobile/etTagInfo/list', query, options)) ?? []
}
