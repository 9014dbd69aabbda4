import { $validate } from '@/common/lib/validate'
import { cardPath } from '@/components/cards/calls'
import { holdsAmount } from '@/components/cards/texts'
import { navigateTo } from '@/platform/pages'
import type { CardLook, DeskJob } from '@/records/cards'
import { cardPages } from '../office/cards/rules'

/** What a ticked box keeps for the next time. */
export type Box = 'model' | 'validity' | 'amount'

/** What an amount is called, and what is said of one that is missing or wrong. */
const charge = { name: '充值量', hint: '请输入充值量', malformed: '充值量输入格式有误', notWhole: '充值量请输入正整数' }
const debit = { name: '消费量', hint: '请输入消费量', malformed: '消费量输入格式有误', notWhole: '消费量请输入正整数' }

export interface Job {
  busiType: DeskJob
  /** The word on its button. */
  action: string
  success: string
  amount: typeof charge
  path: string
  page: string
  /** The parameter with its quick amounts. */
  quickAmounts: string
  /** The parameter with its validity choices. */
  validities?: string
  /** Where its settings keep the amount. */
  amountField: 'chargeNum' | 'tradeNum'
  boxes: [Box, label: string][]
}

export const issuing: Job = {
  busiType: '1',
  action: '发卡',
  success: '发卡成功',
  amount: charge,
  path: `${cardPath}/save`,
  page: `${cardPages}/merchHairpin/merchHairpin`,
  quickAmounts: 'etChargeDefaultList',
  validities: 'createValidity',
  amountField: 'chargeNum',
  boxes: [
    ['model', '本次卡种设为默认'],
    ['validity', '本次有效期设为默认'],
    ['amount', '本次充值量设为默认'],
  ],
}

export const recharging: Job = {
  busiType: '2',
  action: '充值',
  success: '充值成功',
  amount: charge,
  path: `${cardPath}/cardCharge`,
  page: `${cardPages}/merchRecharge/merchRecharge`,
  quickAmounts: 'etRechargeDefaultList',
  validities: 'chargeValidity',
  amountField: 'tradeNum',
  boxes: [
    ['amount', '本次充值设为默认'],
    ['validity', '本次有效期延长时间设为默认'],
  ],
}

export const consuming: Job = {
  busiType: '3',
  action: '消费',
  success: '消费成功',
  amount: debit,
  path: `${cardPath}/cardConsume`,
  page: `${cardPages}/merchConsumption/merchConsumption`,
  quickAmounts: 'etTradeDefaultList',
  amountField: 'tradeNum',
  boxes: [['amount', '本次消费量设为默认']],
}

/** Opens a job's page for a phone number or a card number, with the card of a model in front. */
export const openJob = ({ page }: Job, paramCode: string, modelNo?: string) => navigateTo(page, { paramCode, modelNo })

/** A text as it was typed or tapped; the number 0 is a zero that nobody has entered. */
export type Amount = string | 0

/** What is wrong with an amount, if anything. A card may be issued empty or only extended, but no debit is of nothing. */
export function amountFault(job: Job, card: Pick<CardLook, 'modelType'>, amount: Amount): string | undefined {
  const { hint, malformed, notWhole } = job.amount
  const isDebit = job.busiType === '3'
  if (!amount) return hint
  if (amount === '0' && !isDebit) return undefined
  if (!holdsAmount(card)) return $validate.isInt(amount) ? undefined : notWhole
  return $validate.isNum(amount) && (!isDebit || Number(amount) > 0) ? undefined : malformed
}
