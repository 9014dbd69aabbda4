import { isCode, type Code } from '@/common/lib/codes'
import { $getDictName } from '@/common/lib/dict'
import { amountText } from '@/common/lib/numbers'
import { common } from '@/common/lib/request'
import { parseTime, slashTime } from '@/common/lib/time'
import type { CardFlow, MemberCard } from '@/records/cards'
import type { Maybe } from '@/records/envelope'

/** A card, a model or a transaction. */
interface Typed {
  modelType: Code
}

/** What a value of one of the cards' dictionaries reads as; an unknown one reads as itself. */
export const cardLabel = (dictionary: string, value: Code): string => $getDictName(dictionary, value, common.orgCode)

/** The same, but nothing for an unknown value: a bare code means nothing to a holder, and spoils an amount. */
export function knownLabel(dictionary: string, value: Code): string {
  const name = cardLabel(dictionary, value)
  return isCode(value, name) ? '' : name
}

export const unitOf = (card: Typed): string => knownLabel('cardUnit', card.modelType)

export const typeNameOf = (card: Typed): string => cardLabel('etModelType', card.modelType)

/** An amount card takes decimals; every other counts whole units. */
export const holdsAmount = ({ modelType }: Typed): boolean => isCode(modelType, 3)

/** A quantity in lists and details: two decimals on an amount card, else as it came. */
export const quantityText = (card: Typed, quantity: Code): string =>
  holdsAmount(card) ? amountText(quantity) : String(quantity ?? '')

export const addsToCard = ({ tradeNum }: CardFlow): boolean => tradeNum > 0

export const tradeText = (flow: CardFlow): string => (addsToCard(flow) ? '+' : '') + quantityText(flow, flow.tradeNum)

/** A transaction's time as its holder reads it. */
export const minuteText = ({ tradeTime }: CardFlow): string => slashTime(tradeTime).slice(0, 16)

export const expiryText = (expireTime: Maybe<string>, pattern = '{y}/{m}/{d}'): string =>
  expireTime ? parseTime(expireTime, pattern) : '长期有效'

export const issuerOf = (card: Pick<MemberCard, 'merchName' | 'merchShortName'>): string =>
  card.merchShortName || card.merchName
