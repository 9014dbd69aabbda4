import type { SignupQuery } from '@/records/mine'
import { area } from '../../core/area'
import { paged } from '../../core/envelope'
import { ownMember } from '../../world/players'
import { trainings } from '../../world/signups'

export default area(({ post }) => {
  post<SignupQuery>('/koru/mobile/koruSignupInfo/list', ({ user, body }) => {
    const signups = trainings[ownMember(user, body.userId)] ?? []
    return paged(body.category === '1' ? signups : [], body)
  })
})
