import type { CardCheck } from '@/records/cards'
import { pick } from '../../../src/common/lib/pick'
import { refuse } from '../../core/envelope'
import { textOf } from '../../core/forms'
import { cardRecord, cards, type Card } from '../../world/cards'
import type { Person } from '../../world/people'
import { checkRight, isOrganisationStaff, ownSiteInForce, worksFor } from '../../world/staff'

interface Search {
  /** The desk's job. */
  type: string
  paramCode: string
}

/** A site's staff work its desk. The organisation's come from a card's detail, with that button's right. */
function checkDesk(user: Person, job: string) {
  if (isOrganisationStaff(user)) checkRight(user, `koru:memberShipCard:${job === '3' ? 'consumption' : 'recharge'}`)
  else ownSiteInForce(user)
}

const isOwn = (user: Person, { model }: Card) => worksFor(user, model.merchNo)

/** Only its own site debits a card; one of a shared model is recharged anywhere. */
const mayServe = (user: Person, job: string, card: Card) => isOwn(user, card) || (job === '2' && card.model.shared)

function search(user: Person, { type, paramCode }: Search) {
  checkDesk(user, type)
  return cards.filter(({ userPhone, cardNo }) => paramCode === userPhone || paramCode === cardNo)
}

/** By phone number a site finds its own cards; another site's takes the card's number. */
export const cardsServed = (user: Person, wish: Search) =>
  search(user, wish).filter((card) =>
    card.cardNo === wish.paramCode ? mayServe(user, wish.type, card) : isOwn(user, card),
  )

export function cardToServe(user: Person, job: string, id: unknown): Card {
  checkDesk(user, job)
  const card = cards.find((each) => each.id === textOf(id)) ?? refuse('会员卡不存在')
  return mayServe(user, job, card) ? card : refuse('您暂无该会员卡消费权限')
}

/** A holder has one card of each model, so an issue is held up only by a card of the same. */
export function checkCards(user: Person, wish: Search & { modelNo: string }): CardCheck {
  const isIssue = wish.type === '1'
  const found = search(user, wish)
  const own = found.filter((card) => isOwn(user, card))
  if (own.some(({ model }) => !isIssue || model.modelNo === wish.modelNo)) return { flag: '1', cards: [] }

  const elsewhere = own.length ? [] : found.filter(({ model }) => model.shared)
  if (!elsewhere.length) return { flag: found.length && !isIssue ? '3' : '0', cards: [] }
  const records = elsewhere.map((card) => cardRecord(card, user))
  return {
    flag: '2',
    cards: records.map((record) => pick(record, 'cardNo', 'merchName', 'modelType', 'remainingNum')),
  }
}
