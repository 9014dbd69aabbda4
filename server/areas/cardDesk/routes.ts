/*
 * Registers the endpoints with which a site's staff look up, issue, recharge and debit member
 * cards. A handler settles the site or card for the logged-in user, reads the form through the
 * text helpers, and leaves the change itself to `issue`, `recharge` or `debit`. What the handler
 * refuses itself, it refuses before that call, so a bad form leaves the balance alone. Desk
 * settings sit in one map that only the query and save handlers share.
 */
import type { BoundMember, CardCheckQuery, DeskDefaults, DeskSetting, IssueForm, TradeForm } from '@/records/cards'
import { pick } from '../../../src/common/lib/pick'
import { maskPhone } from '../../../src/common/lib/text'
import { $validate } from '../../../src/common/lib/validate'
import { area } from '../../core/area'
import { paged, pagedAs, refuse, told } from '../../core/envelope'
import { fits } from '../../core/filters'
import { filled, needs, present, rowsOf, textOf, textsOf } from '../../core/forms'
import { cardRecord, cardsOf, debit, issue, modelRecord, models, recharge, tagsOf, type Card } from '../../world/cards'
import { findParam } from '../../world/params'
import { personByPhone, type Person } from '../../world/people'
import { playersOf } from '../../world/players'
import '../../world/sample-cards'
import { officeOf, ownSiteInForce, siteInView, worksFor } from '../../world/staff'
import { cardsServed, cardToServe, checkCards } from './access'

/**
 * Keyed by site and job, as in "M1001/2". It lives in memory, so a restart forgets it, and saving
 * replaces the whole entry for that key.
 */
const settings = new Map<string, DeskSetting>()

/**
 * An empty choice skips the lookup and gives `Number('')`, which is 0. A choice such as "12" must
 * equal the `value2` of a child of the named parameter, and then comes back as 12. If the
 * parameter isn't found, a choice that isn't empty is refused too.
 */
function monthsOf(choices: 'createValidity' | 'chargeValidity', validity: unknown): number {
  const chosen = textOf(validity)
  const isOffered = !chosen || findParam(choices)?.children.some(({ value2 }) => value2 === chosen)
  return isOffered ? Number(chosen) : refuse('有效期有误')
}

/** As much of a text as its field takes. */
const shorten = (text: string, most: number) => [...text].slice(0, most).join('')

/**
 * The cut counts code points, not UTF-16 units, so it can't split a surrogate pair.
 */
const remarkOf = (remark: unknown) => shorten(textOf(remark), 200)

/** The organisation's staff book in the name of the card's own site. */
const counterOf = (user: Person, { model }: Pick<Card, 'model'>) => ({
  operUserName: user.name,
  merchNo: siteInView(user, model.merchNo),
})

/** Another site's desk learns no more of the holder than it needs to tell whose card it is. */
const deskRecord = (card: Card, user: Person) => ({
  ...cardRecord(card, user),
  ...(!worksFor(user, card.model.merchNo) && { userPhone: maskPhone(card.userPhone) }),
})

/**
 * An unknown phone number gives an empty list, not a refusal. `pick` lets three fields of a player
 * through; the rest of the record stays here.
 */
function membersOf(phone: string): BoundMember[] {
  const holder = personByPhone(phone)
  return holder ? playersOf(holder).map((player) => pick(player, 'userId', 'name', 'idPhotoUrl')) : []
}

/**
 * The name a debit is booked under. For type "2" it comes from the holder's own members, so the
 * form can only choose one by id, not supply the name. For type "3" it is the typed name, cut to
 * 20 characters and refused when empty. Any other type gives an empty name.
 */
function consumerOf({ userPhone }: Card, form: Partial<TradeForm>): string {
  const { consumerType, consumerUserId, consumerName } = textsOf(form, [
    'consumerType',
    'consumerUserId',
    'consumerName',
  ])
  if (consumerType === '2')
    return membersOf(userPhone).find(({ userId }) => userId === consumerUserId)?.name ?? refuse('该卡未绑定成员')
  return consumerType === '3' ? shorten(consumerName, 20) || refuse('请输入消费者名称') : ''
}

export default area(({ post }) => {
  post('/et/mobile/etCardModel/list', ({ user, body }) => {
    const site = siteInView(user)
    needs(body, { ...officeOf(user), pageNum: 1, pageSize: 99999, status: '1', sortType: '1' })
    const offered = models.filter(({ merchNo, status }) => fits(site, merchNo) && status === '1')
    return pagedAs(offered, body, modelRecord)
  })

  post('/et/mobile/etTagInfo/list', ({ user, body }) => {
    const site = siteInView(user, textOf(body.merchNo))
    needs(body, { ...officeOf(user), pageNum: 1, pageSize: 999999, sortType: 1 })
    return paged(tagsOf(site), body)
  })

  post<DeskSetting>('/et/mobile/etCardSetting/querySetting', ({ user, body }) => {
    const merchNo = siteInView(user)
    needs(body, { merchNo, busiType: ['1', '2', '3'] })
    // Undefined as long as nothing was saved for this site and job.
    return settings.get(`${merchNo}/${textOf(body.busiType)}`)
  })

  post<DeskSetting>('/et/mobile/etCardSetting/saveSetting', ({ user, body }) => {
    const merchNo = siteInView(user)
    needs(body, { merchNo })
    // `find` on the literal tuple checks the value and narrows its type at once, so the map never
    // gets a key for an unknown job.
    const busiType = (['1', '2', '3'] as const).find((job) => job === textOf(body.busiType)) ?? refuse('业务类型有误')
    // Rows are rebuilt from the named fields, so anything else that was sent is dropped. `default`
    // becomes 1 only for the text "1", otherwise 0.
    const data = rowsOf(body.data).map((entry): Required<DeskDefaults> => ({
      ...textsOf(entry, ['modelNo', 'validity', 'chargeNum', 'tradeNum']),
      default: textOf(entry.default) === '1' ? 1 : 0,
    }))
    settings.set(`${merchNo}/${busiType}`, { merchNo, busiType, data })
    return true
  })

  post<CardCheckQuery>('/et/mobile/etCardInfo/cardCheck', ({ user, body }) => {
    const wish = textsOf(body, ['type', 'paramCode', 'modelNo'])
    const answer = checkCards(user, wish)
    // A model is expected for type "1" alone; the other two are expected to leave it empty.
    needs(body, { ...officeOf(user), type: ['1', '2', '3'], modelNo: wish.type === '1' ? filled : '' })
    return answer
  })

  post<CardCheckQuery>('/et/mobile/etCardInfo/getUserCards', ({ user, body }) => {
    const found = cardsServed(user, textsOf(body, ['type', 'paramCode']))
    // These are the codes that `cardToServe` gets below: "2" to recharge, "3" to debit.
    needs(body, { ...officeOf(user), type: ['2', '3'] })
    return found.map((card) => deskRecord(card, user))
  })

  post('/koru/mobile/commonUserMember/getUserMemberByPhone', ({ user, body }) => {
    const phone = textOf(body.phone)
    needs(body, { orgCode: user.orgCode })
    // The phone number must hold at least one card of a site this user works for. Without that,
    // any number could be used to list somebody's members.
    return cardsOf(phone).some(({ model }) => worksFor(user, model.merchNo)) ? membersOf(phone) : refuse('您暂无权限')
  })

  post<IssueForm>('/et/mobile/etCardInfo/save', ({ user, body }) => {
    const { merchNo } = ownSiteInForce(user)
    const { cardModelNo, userName, userPhone, tagNo } = textsOf(body, ['cardModelNo', 'userName', 'userPhone', 'tagNo'])
    // Both number and site must match, so another site's model is refused just like an unknown
    // one.
    const model = models.find((each) => each.modelNo === cardModelNo && each.merchNo === merchNo)
    if (model?.status !== '1') refuse('卡种不存在或已停用')
    if (!$validate.isPhone(userPhone)) refuse('手机号格式有误')
    if (!userName) refuse('请输入姓名')
    // Compared by reference, with the very entry found in `models`. Whether the card has expired
    // or been disabled plays no part; cards of other models don't count.
    if (cardsOf(userPhone).some((card) => card.model === model)) refuse('该会员已有此卡，请前往充值')
    // An unknown tag number is dropped, leaving `tagNos` empty, whereas a validity that isn't on
    // offer is refused by `monthsOf`.
    const wish = {
      userPhone,
      userName: shorten(userName, 10),
      remark: remarkOf(body.remark),
      tagNos: tagsOf(merchNo).some((tag) => tag.tagNo === tagNo) ? [tagNo] : [],
      quantity: body.chargeNum,
      months: monthsOf('createValidity', body.validity),
    }
    needs(body, {
      ...pick(model, 'modelType', 'merchNo'),
      orgCode: user.orgCode,
      cardPwd: '',
      cardPwd1: '',
      tagNo: ['', ...wish.tagNos],
    })
    // The model belongs to the user's own site, so the plain record goes out, without the masking
    // of `deskRecord`.
    return told('发卡成功', cardRecord(issue(model, wish, counterOf(user, { model })), user))
  })

  post<TradeForm>('/et/mobile/etCardInfo/cardCharge', ({ user, body }) => {
    const card = cardToServe(user, '2', body.id)
    // Worked out before `recharge`, so a wrong validity is refused while the card is still
    // unchanged.
    const months = monthsOf('chargeValidity', body.validity)
    needs(body, { merchNo: officeOf(user).merchNo, validity: present, remark: present })
    recharge(card, { quantity: body.tradeNum, months, remark: remarkOf(body.remark) }, counterOf(user, card))
    return told('充值成功', deskRecord(card, user))
  })

  post<TradeForm>('/et/mobile/etCardInfo/cardConsume', ({ user, body }) => {
    const card = cardToServe(user, '3', body.id)
    // `consumerOf` may refuse, so it has to run before `debit` takes anything off the card.
    const wish = { quantity: body.tradeNum, consumerName: consumerOf(card, body), remark: remarkOf(body.remark) }
    needs(body, {
      merchNo: officeOf(user).merchNo,
      remark: present,
      consumerType: ['1', '2', '3'],
      consumerUserId: body.consumerType === '2' ? filled : '',
    })
    debit(card, wish, counterOf(user, card))
    return told('消费成功', deskRecord(card, user))
  })
})
