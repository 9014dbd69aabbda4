import { area } from '../../core/area'
import { told } from '../../core/envelope'
import { decide, recordOf, type Decision } from '../../world/applications'
import { orderRecord } from '../../world/orders'
import { refunds } from '../../world/refunds'

export default area(({ get, post }) => {
  get('/koru/mobile/koruRefundApply/detail/:id', ({ user, params }) => {
    const { order, ...record } = recordOf(refunds.shownTo(user, params.id))
    return { ...record, orderInfo: orderRecord(order) }
  })

  post<Decision & { applyNo: string }>('/koru/mobile/koruRefundApply/audit', ({ user, body }) => {
    decide(user, refunds.byKey(body.applyNo), body)
    return told('审核成功', true)
  })

  // Of all kinds, only refunds ask for their history apart from their record.
  post(
    '/koru/mobile/koruAuditRecord/queryGoodsAuditRecord',
    ({ user, body }) => refunds.shownTo(user, body.businessId).history,
  )
})
