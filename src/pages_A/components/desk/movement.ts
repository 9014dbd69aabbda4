import { expiryText, unitOf } from '@/components/cards/texts'
import type { MemberCard } from '@/records/cards'

/** What bookings move on a card. A recharge may move the expiry alone. */
const standing = (card: MemberCard) => [
  `剩余${card.remainingNum ?? '-'}${unitOf(card)}`,
  expiryText(card.expireTime, '{y}/{m}/{d}到期'),
]

/** What to tell of a card that has moved since it was read `before`: by a colleague, or by a booking without an answer. */
export function movementOf(before?: MemberCard, now?: MemberCard): string | undefined {
  if (!before || !now) return '未能读到该会员卡，请先核对交易明细，勿重复操作。'
  const is = standing(now)
  const moved = standing(before).flatMap((was, at) => (was === is[at] ? [] : `由${was}变为${is[at]}`))
  return moved.length ? `该卡已${moved.join('，')}。请先核对交易明细，勿重复操作。` : undefined
}
