/*
 * Runs the card and transaction endpoints on a test server, as logins that differ in site, rights
 * and cards held. The list helpers act as the clerk unless told otherwise, and the fields they
 * send decide whether the office's list or the holder's answers. All tests share one server, so
 * cards issued by one remain for those after it.
 */
import { expect, test } from 'vitest'
import type { CardFlow, MemberCard } from '@/records/cards'
import { testServer } from '../../testing'

const { get, post } = await testServer()
const member = { phone: '13800000002' }
const clerk = { phone: '13800000004' }
const organisation = { phone: '13800000005' }
/** Of the organisation's staff, without the cards' rights. */
const onlooker = { phone: '13800000006' }
const stranger = { phone: '13800000008' }
const otherSite = { phone: '13800000012' }

const cardPath = '/et/mobile/etCardInfo'
const flowPath = '/et/mobile/etCardFlow'
/**
 * An empty `sortMode` is enough to get the office's list, because the handler looks for the key
 * and not its value.
 */
const cards = (search: object, as = clerk) =>
  post<MemberCard[]>(`${cardPath}/list`, { sortMode: '', pageSize: 999, ...search }, as)
/**
 * Callers choose the list themselves: `tradeType`, even empty, asks for the office's, and `cardNo`
 * alone for the holder's.
 */
const flows = (search: object, as = clerk) => post<CardFlow[]>(`${flowPath}/list`, { pageSize: 999, ...search }, as)

/**
 * Issues a card through the desk's endpoint. Each call needs a phone number of its own, since a
 * second card of the same model for one holder is refused.
 */
async function newCard(userPhone: string) {
  const form = { cardModelNo: 'CM101', userPhone, userName: '王小虎', chargeNum: '10' }
  return (await post<MemberCard>(`${cardPath}/save`, form, clerk)).data
}

test('cards belong to the login', async () => {
  const { data } = await post<MemberCard[]>(`${cardPath}/list`, {}, stranger)
  expect(data.map(({ userPhone }) => userPhone)).toEqual([stranger.phone])
  // No login is passed here, hence 401.
  expect((await post(`${cardPath}/list`)).code).toBe(401)
  // The card is another member's, and the answer is an empty list rather than a refusal.
  expect((await flows({ cardNo: '601000001371' }, stranger)).data).toEqual([])
  // Without `sortMode` even a clerk gets the list of their own cards, and this one has none.
  expect((await post(`${cardPath}/list`, {}, clerk)).data).toEqual([])
})

test("the office's lists are those of one's own site", async () => {
  const sites = async (as = clerk) => new Set((await cards({}, as)).data.map(({ merchNo }) => merchNo))
  expect(await sites()).toEqual(new Set(['M1001']))
  expect((await sites(organisation)).size).toBeGreaterThan(1)
  expect((await flows({ tradeType: '' }, otherSite)).data).toEqual([])
  for (const reply of [await cards({}, member), await flows({ tradeType: '' }, member)])
    expect(reply.msg).toBe('您暂无权限')
})

test('a card and its transactions are shown to its holder and its site, its code to the holder alone', async () => {
  const [flow] = (await flows({ cardNo: '601000001371' }, member)).data
  // Answers come in the order member, clerk, stranger, other site.
  const open = (path: string) =>
    Promise.all([member, clerk, stranger, otherSite].map(async (as) => (await get(path, {}, as)).code === 200))
  expect(await open(`${cardPath}/getDetail/K1`)).toEqual([true, true, false, false])
  expect(await open(`${flowPath}/getDetail/${flow!.flowNo}`)).toEqual([true, true, false, false])
  // The clerk may open the card but not create its code.
  expect(await open(`${cardPath}/createConsumeQrCode/K1`)).toEqual([true, false, false, false])
  expect((await get(`${cardPath}/createConsumeQrCode/K3`, {}, member)).msg).toBe('该卡已过期')
})

test('cards of one type have totals, which are no card', async () => {
  const { data, totalCount } = await cards({ modelType: '1' })
  // `pop` takes the totals off, so the length and the sum below cover the cards alone.
  const totals = data.pop()!
  expect([totals.cardNo, totalCount]).toEqual(['合计', data.length])
  expect(totals.remainingNum).toBe(data.reduce((sum, { remainingNum }) => sum + remainingNum, 0))
  // Without a type the list mixes several, and then no totals are added.
  expect((await cards({})).data.map(({ cardNo }) => cardNo)).not.toContain('合计')
})

test('cards are found and sorted by balance and expiry', async () => {
  // The limit is exclusive, so 21 is the highest balance found below 22. The filter on `id` drops
  // a totals row, which has none.
  const left = (await cards({ remainingNumLess: '22', sortMode: 1, sortType: 2 })).data
    .filter(({ id }) => id)
    .map(({ remainingNum }) => remainingNum)
  expect(left).toEqual([...left].sort((one, other) => one - other))
  expect([left[0], left.at(-1)]).toEqual([0, 21])

  const ending = async (days: string) => (await cards({ expireDayLess: days })).totalCount!
  // A card that ends today at 23:59:59 is one second short of tomorrow's midnight, which rounds up
  // to 0 days. That is below 1 but not below 0.
  expect(await ending('1')).toBeGreaterThan(await ending('0'))
  // Cards without an expiry count as having the most days left, so they lead the descending order.
  expect((await cards({ sortMode: 2, sortType: 1 })).data[0]!.expireTime).toBe('')
  expect((await cards({ expireDayLess: '三' })).msg).toBe('请输入数字')
})

test('an edit changes name, status, tags, expiry and remark, and nothing else', async () => {
  const card = await newCard('13900007711')
  // Sends the whole record with the changes laid over it, as the endpoint expects.
  const edit = (more: object, as = clerk) => post(`${cardPath}/edit`, { ...card, ...more }, as)
  const changes = { userName: '王大虎', status: '0', remark: '暂停' }
  // `totalNum` and `userPhone` must be ignored, and T10021 is dropped because the card's site has
  // no such tag.
  await edit({ ...changes, tagNo: 'T10012,T10021', expireTime: '2099-02-03', totalNum: 999, userPhone: stranger.phone })
  expect((await get(`${cardPath}/getDetail/${card.id}`, {}, clerk)).data).toEqual({
    ...card,
    ...changes,
    tagNo: 'T10012',
    tagName: '成人散客',
    expireTime: '2099-02-03 23:59:59',
  })

  // A blank name, an unknown status and a day that doesn't exist.
  for (const more of [{ userName: ' ' }, { status: '7' }, { expireTime: '2099-02-31' }])
    expect((await edit(more)).code).toBe(400)
  for (const as of [{ phone: card.userPhone }, otherSite, onlooker]) expect((await edit({}, as)).code).toBe(400)
})

test('only staff with the right revoke', async () => {
  const { cardNo, userPhone } = await newCard('13900007712')
  const [issued] = (await flows({ tradeType: '', cardNo })).data
  const answers = []
  // The clerk comes last, because that call succeeds and revokes the transaction the others are
  // tried on. The other site has the right but can't see the transaction, hence its different
  // message.
  for (const as of [{ phone: userPhone }, onlooker, otherSite, clerk])
    answers.push((await get(`${flowPath}/revoke/${issued!.flowNo}`, {}, as)).msg)
  expect(answers).toEqual(['您暂无权限', '您暂无权限', '交易不存在', '撤销成功'])
})
