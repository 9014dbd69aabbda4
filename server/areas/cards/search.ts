import type { CardSearch, MemberCard } from '@/records/cards'
import { fromNow, momentOf } from '../../world/calendar'
import { DAY } from '../../../src/common/lib/time'
import { $validate } from '../../../src/common/lib/validate'
import { refuse } from '../../core/envelope'
import { fits, mentions } from '../../core/filters'
import { textOf } from '../../core/forms'
import { latestFirst, sumOf } from '../../core/lists'
import { cardRecord, cards, transactions, type Card } from '../../world/cards'
import type { Person } from '../../world/people'
import { siteInView } from '../../world/staff'

type Search = Partial<CardSearch>

const isWanted = (card: Card, { userPhone, userName, cardNo, modelType }: Search) =>
  mentions(userPhone, card.userPhone) &&
  mentions(userName, card.userName) &&
  mentions(cardNo, card.cardNo) &&
  fits(textOf(modelType), card.model.modelType)

/** Whether a figure is below a limit that was typed; without one, all are. */
function below(limit: unknown) {
  const text = textOf(limit)
  if (text && !$validate.isNum(text)) refuse('请输入数字')
  return (figure: number) => !text || figure < Number(text)
}

const daysLeft = ({ expireTime }: MemberCard) =>
  expireTime ? (momentOf(expireTime) - momentOf(fromNow(1, '00:00:00'))) / DAY : Number.MAX_SAFE_INTEGER

const columns: Partial<Record<string, (card: MemberCard) => number>> = {
  1: ({ remainingNum }) => remainingNum,
  2: daysLeft,
}

/** The cards of the sites that someone works for; the newest first, unless a column sorts them. */
export function searchCards(user: Person, search: Search): MemberCard[] {
  const site = siteInView(user)
  const endsSoon = below(search.expireDayLess)
  const runsLow = below(search.remainingNumLess)
  const found = cards
    .filter((card) => fits(site, card.model.merchNo) && isWanted(card, search))
    .map((card) => cardRecord(card, user))
    .filter((card) => fits(textOf(search.useStatus), String(card.useStatus)))
    .filter((card) => endsSoon(Math.ceil(daysLeft(card))) && runsLow(card.remainingNum))
    .sort(latestFirst('createdTime'))
  const figureOf = columns[Number(search.sortMode)]
  const direction = textOf(search.sortType) === '2' ? 1 : -1
  return figureOf ? found.sort((one, other) => direction * (figureOf(one) - figureOf(other))) : found
}

/** Visits, days and yuan don't add up, so only cards of one type have totals. */
export function totalsOf(found: MemberCard[]) {
  const modelType = found[0]?.modelType
  if (!modelType || found.some((card) => card.modelType !== modelType)) return []
  const sum = (field: 'totalNum' | 'usedNum' | 'remainingNum') => sumOf(found, (card) => card[field])
  return [
    {
      cardNo: '合计',
      modelType,
      totalNum: sum('totalNum'),
      usedNum: sum('usedNum'),
      remainingNum: sum('remainingNum'),
    },
  ]
}

/** What a site has booked, and what others have booked on its cards. */
export function searchTransactions(user: Person, search: Search) {
  const site = siteInView(user)
  return transactions.filter(
    ({ card, merchNo, tradeType }) =>
      (fits(site, merchNo) || site === card.model.merchNo) &&
      fits(textOf(search.tradeType), tradeType) &&
      isWanted(card, search),
  )
}
