import { $H, type RequestOptions } from '@/common/lib/request'
import { cardPath } from '@/components/cards/calls'
import type { CardCheck, CardCheckQuery, OtherCard } from '@/records/cards'

export interface Verdict {
  flag: string
  cards: OtherCard[]
}

/** Whether a phone number or a card number has a card, and whose it is to serve. */
export async function cardCheck(query: CardCheckQuery, options?: RequestOptions): Promise<Verdict> {
  const answer = await $H.load<CardCheck | null>('post', `${cardPath}/cardCheck`, query, options)
  return { flag: String(answer?.flag ?? ''), cards: answer?.cards ?? [] }
}
