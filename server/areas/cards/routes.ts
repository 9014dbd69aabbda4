import type { MemberCardQuery } from '@/records/cards'
import { area } from '../../core/area'
import { pagedAs } from '../../core/envelope'
import { fits } from '../../core/filters'
import { cardRecord, cardsOf } from '../../world/cards'
import '../../world/sample-cards'

export default area(({ post }) => {
  post<MemberCardQuery>('/et/mobile/etCardInfo/list', ({ user, body }) => {
    const own = cardsOf(user.phoneNumber).filter(
      ({ model, status }) => fits(body.merchNo, model.merchNo) && fits(body.status, status),
    )
    return pagedAs(own, body, (card) => cardRecord(card, user))
  })
})
