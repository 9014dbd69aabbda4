/*
 * Lists and shows cards and their transactions to holders and staff, and lets staff edit cards and
 * revoke transactions. Single cards and transactions are fetched through `cardShownTo` and
 * `transactionShownTo`, which decide who may see them; handlers that need more than seeing add
 * their own checks. Transactions leave through `recordFor`, which decides whether the phone number
 * is masked.
 */
import { randomInt } from 'node:crypto'
import type { CardSearch, MemberCard, MemberCardQuery } from '@/records/cards'
import { pick } from '../../../src/common/lib/pick'
import { parseTime } from '../../../src/common/lib/time'
import { maskPhone } from '../../../src/common/lib/text'
import { area } from '../../core/area'
import { Answer, paged, pagedAs, refuse, told } from '../../core/envelope'
import { fits, isAmong } from '../../core/filters'
import { filled, needs, present, textOf, textsOf } from '../../core/forms'
import {
  cardRecord,
  cardShownTo,
  cardsOf,
  holds,
  isExpired,
  revoke,
  tagsOf,
  transactionRecord,
  transactions,
  transactionShownTo,
  type Card,
  type Transaction,
} from '../../world/cards'
import type { Person } from '../../world/people'
import '../../world/sample-cards'
import { checkRight, officeOf, worksFor } from '../../world/staff'
import { searchCards, searchTransactions, totalsOf } from './search'

/** A site that only recharged another's card doesn't learn its holder's number. */
function recordFor(user: Person, transaction: Transaction) {
  const { card } = transaction
  const record = transactionRecord(transaction)
  return holds(user, card) || worksFor(user, card.model.merchNo)
    ? record
    : { ...record, userPhone: maskPhone(card.userPhone) }
}

/** All that an edit may change; it brings the whole record. */
function editOf({ model }: Card, body: Partial<MemberCard>): Partial<Card> {
  // Only these five fields are read, so balances, phone number and card number can't be changed
  // however they are sent.
  const form = textsOf(body, ['userName', 'status', 'tagNo', 'expireTime', 'remark'])
  // Keeps the date and moves it to the end of that day; an empty value stays empty and means no
  // expiry.
  const expireTime = form.expireTime && `${form.expireTime.slice(0, 10)} 23:59:59`
  // Tags are picked from the site's own list, so unknown numbers vanish. The expiry must come out
  // of `parseTime` unchanged: "2099-02-31 23:59:59" doesn't, and is refused.
  return {
    userName: form.userName.slice(0, 10) || refuse('会员姓名不能为空'),
    status: form.status === '0' || form.status === '1' ? form.status : refuse('卡状态有误'),
    tagNos: tagsOf(model.merchNo).flatMap(({ tagNo }) => (form.tagNo.split(',').includes(tagNo) ? tagNo : [])),
    expireTime: !expireTime || parseTime(expireTime) === expireTime ? expireTime : refuse('到期日有误'),
    remark: form.remark.slice(0, 200),
  }
}

/** Thirteen digits and their check digit, as ITF-14 asks. */
function consumeCode() {
  // The upper bound is exclusive, so there are always thirteen digits and no leading zero.
  const digits = String(randomInt(1e12, 1e13))
  // Weights alternate 3, 1, 3 from the left. For 1000000000000 the sum is 3 and the check digit 10
  // - 3 = 7.
  const weighed = [...digits].reduce((sum, digit, at) => sum + Number(digit) * (at % 2 ? 1 : 3), 0)
  // The outer remainder turns 10 into 0 when the sum is a multiple of ten.
  return digits + String((10 - (weighed % 10)) % 10)
}

export default area(({ get, post }) => {
  // Staff hold cards too: both lists tell the office from the mine tab by a field that only the office sends.
  post<CardSearch & Pick<MemberCardQuery, 'status'>>('/et/mobile/etCardInfo/list', ({ user, body }) => {
    if ('sortMode' in body) {
      const found = searchCards(user, body)
      needs(body, { ...officeOf(user), useStatus: present, modelType: present, sortType: present })
      const { data, extra } = paged(found, body)
      // Totals cover all cards found, not just this page. They are added after paging, so the
      // count in `extra` leaves them out.
      return new Answer([...data, ...totalsOf(found)], extra)
    }
    needs(body, { orgCode: user.orgCode, merchNo: present, status: '1', userPhone: user.phoneNumber })
    const own = cardsOf(user.phoneNumber).filter(
      ({ model, status }) => fits(body.merchNo, model.merchNo) && isAmong(body.status, status),
    )
    return pagedAs(own, body, (card) => cardRecord(card, user))
  })

  post<CardSearch>('/et/mobile/etCardFlow/list', ({ user, body }) => {
    const isOffice = 'tradeType' in body
    // The holder's branch starts from the cards held by the login, so another's card number finds
    // nothing.
    const found = isOffice
      ? searchTransactions(user, body)
      : transactions.filter(({ card }) => holds(user, card) && fits(textOf(body.cardNo), card.cardNo))
    if (isOffice) needs(body, { ...officeOf(user), modelType: present })
    else needs(body, { orgCode: user.orgCode, userPhone: user.phoneNumber, cardNo: filled })
    // `reverse` works in place. That is harmless here because both branches end in `filter`, which
    // makes a new array; reversing `transactions` itself would upset its order for everyone.
    return pagedAs(found.reverse(), body, (transaction) => recordFor(user, transaction))
  })

  get('/et/mobile/etCardInfo/getDetail/:id', ({ user, params }) => cardRecord(cardShownTo(user, params.id), user))

  post<MemberCard>('/et/mobile/etCardInfo/edit', ({ user, body }) => {
    checkRight(user, 'koru:memberShipCard:edit')
    const card = cardShownTo(user, body.id)
    // `cardShownTo` also lets holders through, so staff who hold another site's card would
    // otherwise be able to edit it.
    if (!worksFor(user, card.model.merchNo)) refuse('您暂无权限')
    const edited = editOf(card, body)
    needs(body, pick(cardRecord(card, user), 'cardNo', 'merchNo', 'orgCode'))
    // `editOf` has made all its refusals by now, so one wrong field leaves the whole card as it
    // was.
    Object.assign(card, edited)
    return told('修改成功', true)
  })

  get('/et/mobile/etCardInfo/createConsumeQrCode/:id', ({ user, params }) => {
    const card = cardShownTo(user, params.id)
    // Staff of the card's site get past `cardShownTo`, but the code is for the holder alone.
    if (!holds(user, card)) refuse('您暂无权限')
    if (card.status !== '1') refuse('该卡已停用')
    return isExpired(card) ? refuse('该卡已过期') : consumeCode()
  })

  get('/et/mobile/etCardFlow/getDetail/:flowNo', ({ user, params }) =>
    recordFor(user, transactionShownTo(user, params.flowNo)),
  )

  get('/et/mobile/etCardFlow/revoke/:flowNo', ({ user, params }) => {
    checkRight(user, 'koru:member:flow:revoke')
    revoke(user, transactionShownTo(user, params.flowNo))
    return told('撤销成功', true)
  })
})
