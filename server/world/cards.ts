import type { CardFlow, CardModel, CardStatus, CardUse, MemberCard, MemberTag } from '@/records/cards'
import { DAY } from '../../src/common/lib/time'
import { calc } from '../../src/common/lib/numbers'
import { pick } from '../../src/common/lib/pick'
import { $validate } from '../../src/common/lib/validate'
import { refuse } from '../core/envelope'
import { textOf } from '../core/forms'
import { later, momentOf, monthsAfter, timeText } from './calendar'
import type { Person } from './people'
import { orgCode, orgName } from './sample-people'
import { siteOf } from './sites'
import { worksFor } from './staff'

export interface Model extends Omit<CardModel, 'orgCode' | 'merchName'> {
  modelType: '1' | '2' | '3'
  status: '0' | '1'
  /** Other sites may recharge its cards. */
  shared: boolean
}

/** One live object. Its balance and use state are worked out, and its figures move with transactions only. */
export interface Card {
  readonly id: string
  readonly cardNo: string
  readonly model: Model
  readonly createdTime: string
  /** The holder is whoever signs in with this number. */
  userPhone: string
  userName: string
  status: CardStatus
  /** Empty is without end. */
  expireTime: string
  tagNos: string[]
  remark: string
  totalNum: number
  usedNum: number
}

/** As the dictionary "etTradeType" names them. */
const trades = { revocation: '0', issue: '1', recharge: '2', debit: '3' } as const

/** Who books a transaction, at which site and when; without a time, now. */
export interface Counter {
  operUserName: string
  merchNo: string
  at?: string
}

export interface Transaction extends Omit<Counter, 'at'> {
  flowNo: string
  card: Card
  tradeType: (typeof trades)[keyof typeof trades]
  tradeNum: number
  tradeAfterNum: number
  tradeTime: string
  consumerName: string
  remark: string
  /** By how much it moved the card's expiry. */
  daysAdded: number
  revoked: boolean
}

export const models: Model[] = []
export const tags: (MemberTag & { merchNo: string })[] = []
/** The oldest first, as are the transactions. */
export const cards: Card[] = []
export const transactions: Transaction[] = []

export const remainingOf = ({ totalNum, usedNum }: Card) => calc(totalNum, usedNum, '-')

export const isExpired = ({ expireTime }: Card, at = timeText()) => expireTime !== '' && expireTime < at

function useStatusOf(card: Card): CardUse {
  if (isExpired(card)) return '2'
  if (!card.usedNum) return '0'
  return remainingOf(card) ? '1' : '3'
}

export const tagsOf = (merchNo: string): MemberTag[] =>
  tags.filter((tag) => tag.merchNo === merchNo).map(({ tagNo, tagName }) => ({ tagNo, tagName }))

export const cardsOf = (phone: string) => cards.filter(({ userPhone }) => userPhone === phone)

export const holds = (user: Person, card: Card) => user.phoneNumber === card.userPhone

/** A card by its key, for its holder and for those who work for its site. */
export function cardShownTo(user: Person, id: unknown): Card {
  const card = cards.find((each) => each.id === textOf(id))
  return card && (holds(user, card) || worksFor(user, card.model.merchNo)) ? card : refuse('会员卡不存在')
}

/** The same for a transaction, which the site that booked it sees too. */
export function transactionShownTo(user: Person, flowNo: unknown): Transaction {
  const found = transactions.find((each) => each.flowNo === textOf(flowNo)) ?? refuse('交易不存在')
  const sites = [found.merchNo, found.card.model.merchNo]
  return holds(user, found.card) || sites.some((site) => worksFor(user, site)) ? found : refuse('交易不存在')
}

const siteName = (merchNo: string) => siteOf(merchNo)?.merchName ?? ''

export const modelRecord = ({ shared: _, ...model }: Model): CardModel => ({
  ...model,
  orgCode,
  merchName: siteName(model.merchNo),
})

/** What staff note about a member, tags and remark, is for those who work for the card's site. */
export function cardRecord(card: Card, reader: Person): MemberCard {
  const { model, tagNos, remark, ...fields } = card
  const { modelNo, ...look } = modelRecord(model)
  const isStaff = worksFor(reader, model.merchNo)
  const own = tagsOf(model.merchNo).filter(({ tagNo }) => isStaff && tagNos.includes(tagNo))
  return {
    ...look,
    ...fields,
    cardModelNo: modelNo,
    remainingNum: remainingOf(card),
    useStatus: useStatusOf(card),
    tagNo: own.map(({ tagNo }) => tagNo).join(),
    tagName: own.map(({ tagName }) => tagName).join(),
    remark: isStaff ? remark : '',
  }
}

export function transactionRecord({ card, merchNo, daysAdded: _, revoked, ...fields }: Transaction): CardFlow {
  const { model } = card
  return {
    ...fields,
    ...pick(card, 'cardNo', 'userName', 'userPhone'),
    orgName,
    remark: revoked ? `（已撤销）${fields.remark}` : fields.remark,
    modelName: model.modelName,
    modelType: model.modelType,
    tradeChn: '1',
    tradeMerchName: siteName(merchNo),
    cardMerchName: siteName(model.merchNo),
  }
}

/** A quantity of a body in a model's unit: never below 0, and whole unless the model holds an amount. */
function quantityOf({ modelType }: Model, value: unknown, name: string): number {
  const text = textOf(value)
  const isWellFormed = $validate.isNum(text) && text.length <= 7 && (modelType === '3' || !text.includes('.'))
  return isWellFormed ? Number(text) : refuse(`${name}输入格式有误`)
}

type Details = Partial<Pick<Transaction, 'consumerName' | 'remark' | 'daysAdded'>>

/** Writes down a change that has just been made to a card. */
function enter(card: Card, trade: keyof typeof trades, tradeNum: number, counter: Counter, details: Details) {
  const { at: tradeTime = timeText(), ...by } = counter
  transactions.push({
    flowNo: tradeTime.slice(0, 10).replaceAll('-', '') + String(100_001 + transactions.length),
    card,
    tradeType: trades[trade],
    tradeNum,
    tradeAfterNum: remainingOf(card),
    tradeTime,
    ...by,
    consumerName: '',
    remark: '',
    daysAdded: 0,
    revoked: false,
    ...details,
  })
}

interface Issue extends Pick<Card, 'userPhone' | 'userName'>, Partial<Pick<Card, 'tagNos' | 'remark'>> {
  quantity: unknown
  /** 0 is without end. */
  months: number
}

export function issue(model: Model, { quantity, months, ...holder }: Issue, counter: Counter): Card {
  const totalNum = quantityOf(model, quantity, '充值量')
  const createdTime = counter.at ?? timeText()
  const number = cards.length + 1
  const card: Card = {
    id: `K${number}`,
    cardNo: String(601_000_000_000 + number * 1371),
    expireTime: months ? monthsAfter(createdTime, months) : '',
    model,
    createdTime,
    totalNum,
    usedNum: 0,
    status: '1',
    tagNos: [],
    remark: '',
    ...holder,
  }
  cards.push(card)
  enter(card, 'issue', totalNum, counter, {})
  return card
}

function refuseStopped({ status }: Card) {
  if (status !== '1') refuse('该卡已停用')
}

/** Months count from the card's end, or from today once it has expired. A card without end stays so. */
export function recharge(card: Card, wish: { quantity: unknown; months: number; remark?: string }, counter: Counter) {
  refuseStopped(card)
  const { months, remark = '' } = wish
  const quantity = quantityOf(card.model, wish.quantity, '充值量')
  const before = card.expireTime
  if (before && months)
    card.expireTime = monthsAfter(isExpired(card, counter.at) ? (counter.at ?? timeText()) : before, months)
  card.totalNum = calc(card.totalNum, quantity, '+')
  const daysAdded = before ? Math.round((momentOf(card.expireTime) - momentOf(before)) / DAY) : 0
  enter(card, 'recharge', quantity, counter, { remark, daysAdded })
}

export function debit(card: Card, wish: { quantity: unknown } & Omit<Details, 'daysAdded'>, counter: Counter) {
  refuseStopped(card)
  if (isExpired(card, counter.at)) refuse('该卡已过期')
  const { quantity: asked, ...details } = wish
  const quantity = quantityOf(card.model, asked, '消费量') || refuse('消费量须大于0')
  if (quantity > remainingOf(card)) refuse('该卡剩余量不足')
  card.usedNum = calc(card.usedNum, quantity, '+')
  enter(card, 'debit', -quantity, counter, details)
}

/** Undoes a transaction by one that runs the other way: once, on its day, and for the site that booked it. */
export function revoke(user: Person, transaction: Transaction) {
  const { card, flowNo, merchNo, tradeType, tradeNum, tradeTime, daysAdded, consumerName } = transaction
  if (!worksFor(user, merchNo)) refuse('只能撤销本商户的交易')
  if (tradeType === trades.revocation) refuse('该交易不能撤销')
  if (transaction.revoked) refuse('该交易已撤销')
  if (tradeTime.slice(0, 10) !== timeText().slice(0, 10)) refuse('只能撤销当天的交易')
  if (tradeNum > remainingOf(card)) refuse('该卡剩余量不足，无法撤销')

  transaction.revoked = true
  if (tradeType === trades.debit) card.usedNum = calc(card.usedNum, tradeNum, '+')
  else card.totalNum = calc(card.totalNum, tradeNum, '-')
  if (daysAdded && card.expireTime) card.expireTime = later(card.expireTime, -daysAdded * DAY)
  const counter = { operUserName: user.name, merchNo }
  enter(card, 'revocation', calc(0, tradeNum, '-'), counter, { consumerName, remark: `撤销流水${flowNo}` })
}
