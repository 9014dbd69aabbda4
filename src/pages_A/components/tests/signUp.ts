/*
 * Takes a user from a chosen level to an order ready for payment. `signupFun` runs the checks in
 * turn and opens the sheet through `confirmStatus`; `generateOrder` then sends what the sheet
 * holds. Both first look for an earlier order with `resume` and open that instead of making
 * another. Tests are signed up for by a bound player, trainings by the user. Since the page or the
 * sheet can change during each wait, wishes are checked again before the order is created.
 */
import { computed, ref, watch, type Ref } from 'vue'
import { businesses } from '@/common/lib/businesses'
import { isCode } from '@/common/lib/codes'
import { pick } from '@/common/lib/pick'
import { $H, common, earlierEntry } from '@/common/lib/request'
import { refreshUser, signinFun } from '@/common/lib/session'
import { passesCheck, playerGate, profileGate } from '@/components/events/gates'
import { useBoundPlayers } from '@/components/events/players'
import { useCoupon } from '@/components/orders/coupon'
import { findOrder } from '@/components/orders/own'
import { backInFront, isInFront, navigateTo, onShow, usePage } from '@/platform/pages'
import { toast } from '@/platform/ui'
import type { GoodsDetail, SignupBody } from '@/records/tests'
import { useStore } from '@/store'
import { coachGate } from './academy'
import { askFor } from './ask'
import { hasPlaces, type useLevel } from './level'
import { keepSession } from './session'

const createPath = '/koru/mobile/koruOrderInfo/create'

interface Made {
  orderId: string
}

/** The road from the chosen level to its order: the gates before the sheet, the person in it, the coupon, the check. */
export function useSignUp(event: Readonly<Ref<GoodsDetail | null | undefined>>, chosen: ReturnType<typeof useLevel>) {
  const page = usePage()
  const { query } = page
  const store = useStore()
  const { level, slot, attrTimeId } = chosen
  // The link's category stands in until the event has loaded.
  const isTest = computed(() => isCode(event.value?.category ?? query.category, 0))
  const confirmStatus = ref(false)

  const { players, chosen: player, choose, load: serchPlayer } = useBoundPlayers(() => isTest.value)
  onShow(() => isTest.value || refreshUser({ toast: false }))
  const person = computed(() => (isTest.value ? player.value : store.userInfo.user))
  // Closes the sheet when its person is gone, but never opens it.
  watch(person, (someone) => (confirmStatus.value &&= Boolean(someone)))

  // Without an event and a level there is nothing to ask coupons for. The buyer is added only
  // while the sheet is open, as before that the person isn't settled.
  const coupon = useCoupon(() => {
    if (!event.value || !level.value) return undefined
    const buyer = isTest.value ? { userId: player.value?.userId } : { registerId: store.userInfo.user?.registerUserId }
    return {
      goodsId: event.value.goodsId,
      consumeAmt: level.value.presentPrice,
      bussType: isTest.value ? businesses.test : businesses.training,
      ...(confirmStatus.value && buyer),
    }
  })

  async function openOrder({ orderId }: Made) {
    if (!isInFront(page)) toast('订单已提交，请在我的报名中查看')
    // The order exists by now, so giving up here only skips the way to payment.
    if (!(await backInFront(page))) return
    await navigateTo('/pages_A/vivew/order/payMentok', { category: event.value?.category, orderId })
    confirmStatus.value = false
  }

  /** An order whose answer was lost stands as it was sent: it may hold the last place, and another would be refused. */
  async function resume(marks: Partial<SignupBody>, sent: Partial<SignupBody>): Promise<boolean> {
    const order = await earlierEntry<Made>(createPath, marks, sent)
    if (order) await openOrder(order)
    return Boolean(order)
  }

  /** `choices` is where the page offers levels and slots. */
  async function signupFun({ status, identityType }: GoodsDetail, choices: Element | null): Promise<void> {
    if (!(await signinFun())) return
    if (!level.value) return askFor('请选择级别', choices)
    // Comes before the count of places, which could otherwise turn the user away from the order
    // that took the last one.
    if (await resume(pick(level.value, 'goodsId', 'attrId'), { attrTimeId: attrTimeId.value })) return
    // The slots may have failed to load earlier; without them `slot` is undefined and the level's
    // own places would be counted.
    if (isTest.value) await chosen.complete()
    if (!hasPlaces(slot.value ?? level.value)) {
      return askFor(slot.value ? '当前时段无可用报名名额' : '当前级别无可用报名名额', choices)
    }
    if (!isCode(status, 5)) return
    if (isCode(identityType, 2) && !(await coachGate(page))) return
    // The list may have failed to come, or be on its way.
    if (isTest.value && !players.value.length) await serchPlayer()
    if (!(await (isTest.value ? playerGate(players.value) : profileGate()))) return
    // Reached only when no gate has stopped the user; the sheet depends on this flag.
    confirmStatus.value = true
  }

  async function generateOrder(ofSheet: Pick<SignupBody, 'userId' | 'clothingSize'> & Partial<SignupBody>) {
    /** While an answer is awaited, the sheet may be left, or given to another player. */
    function isWanted() {
      // If the sheet was sent for player A and B is chosen during the wait, the ids differ and
      // nothing more is sent.
      const wanted = isInFront(page) && confirmStatus.value && ofSheet.userId === person.value?.userId
      if (!wanted) toast('报名未提交')
      return wanted
    }
    // The body below reads the coupon number, so the coupon must have settled first.
    await coupon.settled()
    if (!level.value || !isWanted()) return
    // `ofSheet` is spread last, so its values win over the defaults above it.
    const body: SignupBody = {
      ...pick(level.value, 'attrId', 'goodsId', 'merchNo'),
      attrTimeId: attrTimeId.value,
      orgCode: common.orgCode,
      subjectUserId: '',
      referrerUserId: query.referrerUserId ?? '',
      couponDistriNo: coupon.couponDistriNo,
      ...ofSheet,
    }
    if (await resume(pick(body, 'goodsId', 'userId'), { ...ofSheet, ...pick(body, 'attrId', 'attrTimeId') })) return

    // Name and slot are taken before the requests, because another level may be chosen while they
    // run.
    const { attrName } = level.value
    const session = slot.value
    /** The one that was sent with the order, which may only be found once another is chosen. */
    function withSession(order: Made | undefined) {
      // Without a slot, as for a training, there is no session to keep.
      if (order && session) keepSession(order.orderId, session)
      return order
    }
    // Finds the order again by person, and by clothing size only if one was sent.
    const lookUp = (since: string) =>
      findOrder(
        since,
        { ...body, attrName },
        ({ userId, clothingSize }) =>
          isCode(userId, body.userId) && (!body.clothingSize || isCode(clothingSize, body.clothingSize)),
      ).then(withSession)

    async function makeOrder(): Promise<Made | undefined> {
      const check = await $H.post('/koru/mobile/koruSignupInfo/checkSignup', body)
      // A sheet no longer wanted ends here before the answer is judged, and no order is created.
      if (!isWanted() || !(await passesCheck(check, { userId: body.userId }))) return undefined
      return $H.load<Made>('post', createPath, body, { lookUp, about: `${body.goodsId} ${body.userId}` })
    }
    // The coupon is renewed whether the order was made, refused or failed, and before the payment
    // page opens.
    const order = await makeOrder().then(withSession).finally(coupon.renew)
    if (order) await openOrder(order)
  }

  return {
    isTest,
    confirmStatus,
    players,
    person,
    choose,
    coupon,
    signupFun,
    generateOrder,
  }
}
