import { area } from '../../core/area'
import { memberOf, playersOf } from '../../world/players'

export default area(({ post }) => {
  post<{ isPlayer: string }>('/koru/mobile/koruUserMember/queryBindingPlayer', ({ user, body }) =>
    body.isPlayer === '1' ? playersOf(user) : [memberOf(user)],
  )

  post('/koru/mobile/koruUserMember/queryMyPlayerNewGoodsInfo', ({ user }) => playersOf(user))
})
