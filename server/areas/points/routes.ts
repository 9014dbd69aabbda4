import { area } from '../../core/area'
import { points } from '../../world/points'

export default area(({ get }) => {
  get(
    '/koru/mobile/koruUserMemberIntegral/getUserRegisterIntegralTypeRankDetail',
    ({ user }) => points[user.registerUserId] ?? [],
  )
})
