/*
 * Gives the office's card pages their shared cells, texts and rules. The expiry line and the
 * revocation rule both rest on the day count of `getDiffDay`.
 */
import { isCode } from '@/common/lib/codes'
import { maskPhone } from '@/common/lib/text'
import { getDiffDay } from '@/common/lib/time'
import type { Cell, Line } from '@/components/cards/table'
import { expiryText, unitOf } from '@/components/cards/texts'
import type { CardFlow, MemberCard } from '@/records/cards'

export const cardPages = '/pages_A/vivew/mobileoffice/memberShipCard'

export const holderCell = ({ userName, userPhone }: MemberCard | CardFlow): Cell => [
  { text: userName || '-' },
  { text: maskPhone(userPhone) },
]

/**
 * The text '0' keeps its unit; only an empty quantity becomes a dash.
 */
export const withUnit = (of: MemberCard | CardFlow, quantity: string) => (quantity ? quantity + unitOf(of) : '-')

/** A card's last week is counted down. */
export function expiryLine({ expireTime }: Pick<MemberCard, 'expireTime'>): Line {
  const days = getDiffDay(expireTime)
  // Day 0 is falsy and gets the text for less than a day. Day 7 is still counted, while day 8 and
  // days past go on to the date.
  if (days >= 0 && days <= 7) return { text: days ? `${days}天后过期` : '不足一天过期', urgent: true }
  return { text: expiryText(expireTime) }
}

/** On its day only, and never a revocation itself. */
export const isRevocable = ({ tradeType, tradeTime }: Pick<CardFlow, 'tradeType' | 'tradeTime'>) =>
  !isCode(tradeType, 0) && getDiffDay(tradeTime) === 0
