import { $H, common, type RequestOptions } from '@/common/lib/request'
import { cardPath } from '@/components/cards/calls'
import type { CardCheck, CardCheckQuery, DeskJob, MemberCard, OtherCard } from '@/records/cards'
import { useStore } from '@/store'

export interface Verdict {
  flag: string
  cards: OtherCard[]
}

/** Whether a phone number or a card number has a card, and whose it is to serve. */
export async function cardCheck(query: CardCheckQuery): Promise<Verdict> {
  const answer = await $H.load<CardCheck | null>('post', `${cardPath}/cardCheck`, query)
  return { flag: String(answer?.flag ?? ''), cards: answer?.cards ?? [] }
}

/** The cards that a phone number or a card number finds for a job. */
export async function cardsFor(type: DeskJob, paramCode: string, options?: RequestOptions): Promise<MemberCard[]> {
  const query = { type, paramCode, orgCode: common.orgCode, merchNo: useStore().getMobileMerchNo() }
  return (await $H.load<MemberCard[] | null>('post', `${cardPath}/getUserCards`, query, options)) ?? []
}
