/*
 * Answers the calls for orders, payment, refunds and teams. The handlers check what was sent and
 * leave the changes to the order, refund and team modules. Orders are looked up together with the
 * signed-in user, so another member's id is refused. Detail and payment also ask for the signup
 * family through `ownSignupOrder`, while cancelling and refunding take whatever `ownOrder` finds.
 */
import type { MyTeamQuery, OrderQuery, PaymentRequest, RefundForm } from '@/records/orders'
import { readJsonList } from '../../../src/common/lib/json'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { filled, needs, present, textsOf } from '../../core/forms'
import { cancelOrder, orderRecord, ordersOf, ownOrder, requestPayment, type Order } from '../../world/orders'
import type { Person } from '../../world/people'
import { applyForRefund, refundFields, refunds } from '../../world/refunds'
import { deleteTeam, teamsOf } from './my-teams'

/**
 * Later spreads win, so a refund field replaces one of the same name in the order's record.
 */
const recordOf = (order: Order) => ({ createdTime: order.addTime, ...orderRecord(order), ...refundFields(order) })

/** Activities and the shop read and pay their orders through calls of their own. */
function ownSignupOrder(user: Person, orderId: unknown) {
  const order = ownOrder(user, orderId)
  // An order of another family gets the answer of one that doesn't exist.
  return order.rules.family === 'signup' ? order : refuse('订单不存在')
}

export default area(({ get, post }) => {
  post<OrderQuery>('/koru/mobile/koruOrderInfo/list', ({ user, body }) => {
    needs(body, { orderStatus: '2', merchNo: present })
    const records = ordersOf(user, 'signup')
      .filter(({ merchNo }) => !body.merchNo || merchNo === body.merchNo)
      .map(recordOf)
    // The status is compared on the finished record, so the filter goes by what the app will show.
    // `String` lets a 2 sent as a number match the text.
    return paged(
      records.filter(({ orderStatus }) => !body.orderStatus || orderStatus === String(body.orderStatus)),
      body,
    )
  })

  get('/koru/mobile/koruOrderInfo/detail/:orderId', ({ user, params }) =>
    recordOf(ownSignupOrder(user, params.orderId)),
  )

  get('/koru/mobile/koruOrderInfo/cancel/:orderId', ({ user, params }) => cancelOrder(ownOrder(user, params.orderId)))

  post<PaymentRequest>('/koru/mobile/koruOrderInfo/payment', ({ user, body }) => {
    needs(body, { orderId: filled })
    return requestPayment(ownSignupOrder(user, body.orderId), body)
  })

  post<RefundForm>('/koru/mobile/koruRefundApply/apply', ({ user, body }) => {
    const { refundAuditInfo, refundAuditImg } = textsOf(body, ['refundAuditInfo', 'refundAuditImg'])
    if (!refundAuditInfo) refuse('请输入退款原因')
    // Spreading counts code points, so a simple emoji is one character where `length` would say
    // two. 170 characters pass and 171 don't.
    if ([...refundAuditInfo].length > 170) refuse('退款原因不能超过170字')
    // Only the brackets are checked here, and the `s` flag lets line breaks stand between them.
    // The next line reads the list itself; `[]` stands for no pictures.
    needs(body, { refundAuditImg: /^\[.*\]$/s })
    if (readJsonList(refundAuditImg).length > 3) refuse('图片不能超过3张')
    applyForRefund(ownOrder(user, body.orderId), { refundAuditInfo, refundAuditImg })
    return told('申请已提交', true)
  })

  get('/koru/mobile/koruRefundApply/repeal/:applyNo', ({ user, params }) => {
    refunds.revoke(user, params.applyNo)
    return told('撤销成功', true)
  })

  post<MyTeamQuery>('/koru/mobile/ththTeamSignupInfo/queryMyTeamList', ({ user, body }) => {
    needs(body, { teamStatus: '0,1,2', merchNo: present })
    // A missing or empty status asks for all three; `1` alone becomes a list of one.
    const wanted = String(body.teamStatus || '0,1,2').split(',')
    return paged(
      teamsOf(user, body.merchNo).filter(({ teamStatus }) => wanted.includes(teamStatus)),
      body,
    )
  })

  get('/koru/mobile/qxSignupInfo/physicalDeleteTeam/:teamSignNo', ({ user, params }) => {
    deleteTeam(user, params.teamSignNo)
    return true
  })
})
