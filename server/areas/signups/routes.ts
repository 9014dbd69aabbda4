/*
 * Handles signups for tests and trainings: listing a member's signups, offering clothing sizes,
 * checking a wish and ordering it. `wishOf` holds the rules and builds the data for the signup,
 * and the check and the order both call it, so they cannot disagree. It refuses at the first rule
 * broken, which makes the order of its steps decide which message a user sees. Places are counted
 * from the current takers, so nothing has to be reserved in advance.
 */
import type { SignupQuery } from '@/records/mine'
import type { SignupBody, SizeQuery } from '@/records/tests'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { filled, needs, present, textsOf } from '../../core/forms'
import { statusOf } from '../../world/calendar'
import { personById, type Person } from '../../world/people'
import { ownMember } from '../../world/players'
import { listedSignup, sheetOf } from '../../world/results'
import { orgCode, RECOMMENDS_PLAYERS } from '../../world/sample-people'
import { candidate, signUp, signups, takersOf } from '../../world/signups'
import { goodsOf, testsAndTrainings, type Option, type Slot } from '../../world/tests'
import { sizeSettings, sizesFor } from './sizes'

/**
 * A stock of -1 means no limit, and 0 means full from the start. With a stock of 4, the fourth
 * taker still gets in and the fifth does not.
 */
const isFull = (of: Option | Slot) => of.stock !== -1 && takersOf(of).length >= of.stock

/** What a body asks for, if the user can have it. The check and the order go by the same rules. */
function wishOf(user: Person, body: Partial<SignupBody>) {
  const goods = goodsOf(body.goodsId) ?? refuse('活动不存在')
  const option = goods.options.find(({ attrId }) => attrId === body.attrId) ?? refuse('请选择级别')
  const status = statusOf(goods)
  // State '5' is open for signup. An event that is not published gets the closing message, unless
  // it is in state '4'.
  if (status !== '5' || goods.publishStatus !== '1') refuse(status === '4' ? '报名未开始' : '报名已结束')

  const known = candidate(user, goods, body.userId) ?? refuse('球员不存在')
  // Looks over the whole event, so one person cannot take two levels or slots.
  const earlier = takersOf(goods).find(({ person }) => person.userId === known.userId)
  // An unpaid earlier order has its own code, 701, which sets it apart from a signup that is
  // already complete.
  if (earlier?.status === '0') refuse('该活动存在未完成的订单', 701, 701)
  if (earlier) refuse(`${known.name}已报名，请勿重复报名`)

  const isTest = goods.category === '0'
  // A test takes the photos and experience from what is stored for the player; a training takes
  // them from the body.
  const { idPhotoUrl, signPhoto, experience } = textsOf(isTest ? known : body, [
    'idPhotoUrl',
    'signPhoto',
    'experience',
  ])
  const person = { ...known, idPhotoUrl }
  // Comes before the general photo check: for a test the cure is to complete the member's data,
  // told by code 702, while for a training the photo is missing from the form itself.
  if (isTest && !idPhotoUrl) refuse('暂未完善成员信息', 702, 702)
  if (!isTest && user.isPerfect !== '1') refuse('请先完善个人信息')
  if (!idPhotoUrl) refuse('请上传证件照')
  if (goods.identityType === '3' && !signPhoto) refuse('请上传签名照')

  needs(body, {
    orgCode: user.orgCode,
    subjectUserId: '',
    attrTimeId: present,
    couponDistriNo: present,
    referrerUserId: present,
    clothingSize: present,
    // A training's body carries its participant whole, with the site that they belong to.
    ...(isTest ? pick(goods, 'merchNo') : { merchNo: user.merchNo, ...person }),
  })
  // Searched within the chosen level alone, so a slot of another level counts as none. Levels
  // without slots skip this choice.
  const slot = option.slots.find(({ id }) => id === body.attrTimeId)
  if (option.slots.length && !slot) refuse('请选择时段')
  if (slot && isFull(slot)) refuse('当前时段无可用报名名额')
  // Checked besides the slot, because a level can be full while one of its slots has room.
  if (isFull(option)) refuse('当前级别无可用报名名额')

  const { clothingSize: size, referrerUserId: named } = textsOf(body, ['clothingSize', 'referrerUserId'])
  const sizes = sizesFor(goods.identityType)
  if (sizes.length && !sizes.includes(size)) refuse('请选择衣服尺码')

  // Where no sizes are offered, a size that was sent is dropped, not refused.
  const clothingSize = sizes.length ? size : ''
  // The order tells its referrer's name, and the referrer sees the player: not just any account will do.
  const referrerUserId = personById(named)?.permissions.includes(RECOMMENDS_PLAYERS) ? named : ''
  return {
    goods,
    option,
    slot,
    person,
    signPhoto,
    experience,
    clothingSize,
    referrerUserId,
  }
}

export default area(({ post }) => {
  post<SignupQuery>('/koru/mobile/koruSignupInfo/list', ({ user, body }) => {
    needs(body, { orgCode: user.orgCode, category: ['0', '1'], userId: filled })
    const userId = ownMember(user, body.userId)
    // Compares start times as texts in reverse, so the latest event comes first.
    const own = signups
      .filter(
        ({ person, goods, status }) => person.userId === userId && goods.category === body.category && status === '1',
      )
      // Tests are listed for their reports, which begin with the first mark.
      .filter((signup) => signup.goods.category !== '0' || sheetOf(signup))
      .sort((one, other) => other.goods.useStartTime.localeCompare(one.goods.useStartTime))
    return paged(own.map(listedSignup), body)
  })

  post<SizeQuery>('/koru/mobile/koruIdentityLevelParam/queryClothingSizeParam', ({ body }) => {
    // The sizes can be asked for identity types and levels found among the events; these lists are
    // built from the events themselves, so a new one needs no change here.
    const offered = testsAndTrainings.filter(({ identityType }) => identityType === body.identityType)
    needs(body, {
      orgCode,
      identityType: offered.map(({ identityType }) => identityType),
      identityLevel: offered.flatMap(({ options }) => options.map(({ identityLevel }) => identityLevel)),
    })
    return sizeSettings(body.identityType)
  })

  // A wish is an object and so true: the answer is either true or the refusal from `wishOf`.
  post<SignupBody>('/koru/mobile/koruSignupInfo/checkSignup', ({ user, body }) => Boolean(wishOf(user, body)))

  // The checks and `signUp` run without a pause between them, so no other request can take the
  // last place in between. An `await` here would break that.
  post<SignupBody>('/koru/mobile/koruOrderInfo/create', ({ user, body }) => ({
    orderId: signUp(user, wishOf(user, body), body.couponDistriNo).orderId,
  }))
})
