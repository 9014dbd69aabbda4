import { area } from '../../core/area'
import { ownPoints } from '../../world/points'

export default area(({ get }) => {
  get('/koru/mobile/koruUserMemberIntegral/getUserRegisterIntegralTypeRankDetail', ({ user }) => ownPoints(user))
})
