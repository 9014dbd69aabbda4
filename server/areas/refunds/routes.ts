/*
 * Shows a refund to those who may see it and takes the reviewers' decision.
 */
import { area } from '../../core/area'
import { auditCall, recordOf } from '../../world/applications'
import { orderRecord } from '../../world/orders'
import { refunds } from '../../world/refunds'

const path = '/koru/mobile/koruRefundApply'

export default area(({ get, post }) => {
  get(`${path}/detail/:id`, ({ user, params }) => {
    // The order is taken out of the record so that it goes out only in the form that orderRecord
    // gives it, as orderInfo.
    const { order, ...record } = recordOf(refunds.shownTo(user, params.id))
    return { ...record, orderInfo: orderRecord(order) }
  })

  post(`${path}/audit`, auditCall(refunds))
})
