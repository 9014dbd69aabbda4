import { calc } from '@/common/lib/numbers'
import { expiryText, unitOf } from '@/components/cards/texts'
import type { MemberCard } from '@/records/cards'
import type { Finding } from './booking'
import type { Job } from './jobs'

/** What a card says about a recharge or a debit of `tradeNum`. Colleagues may have booked on it too. */
export function findingOf(job: Job, tradeNum: string, before: MemberCard, now: MemberCard | undefined): Finding {
  if (!now) return { looksBooked: true, text: '未能读到该会员卡，请先核对交易明细，勿重复操作。' }
  const isDebit = job.busiType === '3'

  // A recharge may move the expiry alone.
  function standing(card: MemberCard) {
    const expiry = isDebit ? '' : `（${expiryText(card.expireTime, '{y}/{m}/{d}到期')}）`
    return `剩余${card.remainingNum ?? '-'}${unitOf(card)}${expiry}`
  }
  const was = standing(before)
  const is = standing(now)
  if (was === is)
    return { looksBooked: false, text: `该卡仍为${is}，暂未查到本次${job.action}。请核对交易明细后再试。` }

  const gain = calc(now.remainingNum ?? 0, before.remainingNum ?? 0, '-')
  const looksBooked = (isDebit ? -gain : gain) >= Number(tradeNum)
  const advice = looksBooked ? `本次${job.action}可能已成功，请勿重复操作。` : '请先核对交易明细，勿重复操作。'
  return { looksBooked, text: `该卡已由${was}变为${is}，${advice}` }
}
