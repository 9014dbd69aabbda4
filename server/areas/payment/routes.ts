import { area } from '../../core/area'
import { takePaymentNotice } from '../../world/orders'

export default area(({ post }) => {
  // The payment service calls this, not the app.
  post('/pay/notify/:key', ({ params }) => takePaymentNotice(params.key), { signed: false })
})
