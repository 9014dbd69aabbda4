import type { MemberCardQuery } from '@/records/mine'
import { area } from '../../core/area'
import { paged } from '../../core/envelope'
import { cardsOf } from './data'

export default area(({ post }) => {
  post<MemberCardQuery>('/et/mobile/etCardInfo/list', ({ user, body }) => {
    const { merchNo } = body
    return paged(
      cardsOf(user).filter((card) => !merchNo || card.merchNo === merchNo),
      body,
    )
  })
})
