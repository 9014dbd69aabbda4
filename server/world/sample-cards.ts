/*
 * Fills the card lists with sample models, tags, cards and transactions when it is loaded. Models
 * come first, since each card is issued from one; then come the cards of known accounts, and last
 * a numbered crowd of holders without one. Each card is issued, debited and recharged through the
 * ordinary card functions with a time in the past, and its expiry is set afterwards. As cards are
 * written one after another, the transactions are put in order of time at the very end.
 */
import { nthOf } from '../core/lists'
import { fromNow, momentOf, timeText } from './calendar'
import { debit, issue, models, recharge, revoke, tags, transactions, type Card, type Model } from './cards'
import { personById } from './people'
import { sampleName } from './sample-names'

const shortNames: Record<string, string> = { M1001: '朝阳训练中心' }

function model(merchNo: string, modelName: string, modelType: Model['modelType'], more: Partial<Model> = {}): Model {
  // Counted before the push: with an empty list the first model gets CM101 and backdrop 1.
  // Inserting a model among those below renumbers the later ones.
  const number = models.length + 1
  const added: Model = {
    merchNo,
    modelName,
    modelType,
    status: '1',
    shared: false,
    modelNo: `CM${100 + number}`,
    modelImg: `/files/sample/backdrop/${number}.jpg`,
    merchShortName: shortNames[merchNo] ?? '',
    ...more,
  }
  // `more` was spread last, so it can override a default, as the trial card does with status "0".
  models.push(added)
  return added
}

const lessons = model('M1001', '青训二十四次卡', '1')
const parkPurse = model('M1002', '球馆储值卡', '3', { shared: true })
const summer = model('M1001', '暑期畅打卡', '2')
const clubYear = model('M3001', '俱乐部年卡', '2')
const family = model('M1002', '青少年篮球公园家庭共享训练与比赛全年无限次会员卡', '1', { shared: true })
const purse = model('M1001', '训练中心储值卡', '3', { shared: true })
const trial = model('M1001', '开业体验卡', '1', { status: '0' })

const tagNames = { M1001: ['青训学员', '成人散客', '老带新', '企业团体'], M1002: ['周末班', '家庭会员'] }
// The number joins the site's digits and the place in the list: M1001 has T10011 to T10014, M1002
// has T10021 and T10022.
for (const [merchNo, names] of Object.entries(tagNames))
  tags.push(...names.map((tagName, at) => ({ merchNo, tagName, tagNo: `T${merchNo.slice(1)}${at + 1}` })))

const clerk = personById('800004')!

/** Days ago, in opening hours; today's lie between midnight and now, whatever the hour. */
function counter({ merchNo }: Model, daysAgo: number, number = 0) {
  const midnight = momentOf(fromNow(0, '00:00:00'))
  // Hours run from 10 to 20, minutes and seconds from 10 to 59, so each part has two digits and
  // needs no padding: number 8 gives 18:16:14. For today, the share of the time since midnight is
  // 0.5 plus number / 200, which stays in the past while number is below 100.
  const at = daysAgo
    ? fromNow(-daysAgo, `${10 + (number % 11)}:${10 + ((number * 7) % 50)}:${10 + ((number * 13) % 50)}`)
    : timeText(midnight + (Date.now() - midnight) * (0.5 + number / 200))
  return { merchNo, at, operUserName: merchNo === clerk.merchNo ? clerk.name : '高明哲' }
}

function issueTo(registerUserId: string, of: Model, quantity: number, daysAgo: number): Card {
  const { name, phoneNumber } = personById(registerUserId)!
  return issue(of, { userName: name.slice(0, 10), userPhone: phoneNumber, quantity, months: 0 }, counter(of, daysAgo))
}

/** A debit every few days, the last of them `until` days ago. */
function visits(card: Card, count: number, quantity: number, every: number, until: number, names = ['']) {
  // Counts down so that the oldest debit is booked first: 3 visits every 14 days until 5 fall 33,
  // 19 and 5 days ago.
  for (let left = count - 1; left >= 0; left--)
    debit(card, { quantity, consumerName: nthOf(names, left) }, counter(card.model, until + left * every, left))
}

const endsIn = (card: Card, days: number) => void (card.expireTime = fromNow(days, '23:59:59'))

// The cards of the people to sign in as.
const children = issueTo('800002', lessons, 24, 180)
// Twenty lessons from 171 to 95 days ago leave 4 of 24; the recharge makes 28, and eleven more
// visits leave 17.
visits(children, 20, 1, 4, 95, ['林一诺', '林一航'])
recharge(children, { quantity: 24, months: 0, remark: '秋季续课' }, counter(lessons, 90))
visits(children, 11, 1, 7, 2, ['林一诺', '林一航'])
endsIn(children, 96)
children.tagNos = ['T10011', 'T10013']
children.remark = '两个孩子共用，周末上午上课'

visits(issueTo('800002', parkPurse, 1000, 60), 3, 46.5, 14, 5)

const lastSummer = issueTo('800002', summer, 30, 100)
// Three debits of 10 use up all 30, so this card is both empty and expired.
visits(lastSummer, 3, 10, 20, 20)
endsIn(lastSummer, -12)

const year = issueTo('800008', clubYear, 365, 153)
// Three debits of 51 leave 212 of 365, matching the 212 days until it ends.
visits(year, 3, 51, 50, 1)
endsIn(year, 212)

issueTo('800011', family, 128_640, 30)

// Holders without an account, from 13720000001: the nth has the card K(5 + n).
for (let number = 1; number <= 56; number++) {
  const of = number > 48 ? nthOf([parkPurse, family], number) : nthOf([lessons, purse, lessons, summer, purse], number)
  // True for 16, 32 and 48, which all draw a model of the trial's site.
  const isTrial = number % 16 === 0 && of.merchNo === trial.merchNo
  const kind = isTrial ? trial : of
  const [quantity, step] = kind.modelType === '3' ? [500 + (number % 4) * 500, 38.5 + number] : [isTrial ? 4 : 24, 1]
  const holder = {
    userName: sampleName(number, number % 3 ? '1' : '0').name,
    userPhone: String(13_720_000_000 + number),
    tagNos: number % 3 ? [`T${kind.merchNo.slice(1)}${1 + (number % 2)}`] : [],
  }
  // Issued at least 38 days ago, while the oldest visit below is at most 33 days back, so no debit
  // comes before its card.
  const card = issue(kind, { ...holder, quantity, months: 0 }, counter(kind, 150 - 2 * number, number))
  visits(card, isTrial ? quantity : number % 5, step, 4, 16 + (number % 6))
  if (number % 6 === 1) recharge(card, { quantity, months: 0 }, counter(kind, number < 20 ? 0 : 3, number))
  // A trial card has spent its 4 visits by now, so number 32 must be kept out here.
  if (number % 6 === 2 && !isTrial) debit(card, { quantity: step }, counter(kind, 0, number))
  // Number 8 has just had its debit of today, which is therefore the last transaction; anything
  // booked in between would be revoked instead.
  if (number === 8) revoke(clerk, transactions.at(-1)!)
  // Every fourth card keeps the expiry that issue gave it. Numbers 3, 9, 15 and so on end nine
  // days ago, today or within a week; the rest later, number 1 in 25 days.
  if (number % 4) endsIn(card, number % 6 === 3 ? nthOf([-9, 0, 3, 7], Math.floor(number / 6)) : 20 + number * 5)
  if (number % 12 === 11) Object.assign(card, { status: '0', remark: '会员申请暂停' } satisfies Partial<Card>)
}

// Has to stay last, since the revocation above relies on the order of booking.
transactions.sort((one, other) => one.tradeTime.localeCompare(other.tradeTime))
