import { isCode, type Code } from '@/common/lib/codes'
import { $getDictName } from '@/common/lib/dict'
import { amountText } from '@/common/lib/numbers'
import { common } from '@/common/lib/request'
import { parseTime } from '@/common/lib/time'
import type { MemberCard } from '@/records/cards'
import type { Maybe } from '@/records/envelope'

/** A card, a model or a transaction. */
interface Typed {
  modelType: Code
}

/** What a value of one of the cards' dictionaries reads as; an unknown one reads as itself. */
export const cardLabel = (dictionary: string, value: Code): string => $getDictName(dictionary, value, common.orgCode)

/** The name of a type in a dictionary; nothing where it has none, since a bare code would read as part of an amount. */
export function nameOfType(dictionary: 'cardUnit' | 'etModelType', { modelType }: Typed): string {
  const name = cardLabel(dictionary, modelType)
  return isCode(modelType, name) ? '' : name
}

export const unitOf = (card: Typed): string => nameOfType('cardUnit', card)

export const typeNameOf = (card: Typed): string => cardLabel('etModelType', card.modelType)

/** An amount card takes decimals; every other counts whole units. */
export const holdsAmount = ({ modelType }: Typed): boolean => isCode(modelType, 3)

/** A quantity in lists and details: two decimals on an amount card, else as it came. */
export const quantityText = (card: Typed, quantity: Code): string =>
  holdsAmount(card) ? amountText(quantity) : String(quantity ?? '')

export const isStopped = ({ status }: Pick<MemberCard, 'status'>): boolean => isCode(status, 0)

/** Expired or used up. */
export const isSpent = ({ useStatus }: Pick<MemberCard, 'useStatus'>): boolean => isCode(useStatus, 2, 3)

export const expiryText = (expireTime: Maybe<string>, pattern = '{y}/{m}/{d}'): string =>
  expireTime ? parseTime(expireTime, pattern) : '长期有效'

export const issuerOf = (card: Pick<MemberCard, 'merchName' | 'merchShortName'>): string =>
  card.merchShortName || card.merchName
