import type { SiteMembership } from '@/records/mine'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { siteOf } from '../../world/sites'
import { coachApplications } from './data'

export default area(({ post }) => {
  post<SiteMembership>('/koru/mobile/koruIdentityMerchRef/saveOrDeleteUserMerch', ({ user, body }) => {
    const { merchNo, merchName } = siteOf(body.merchNo ?? '') ?? refuse('站点不存在')
    Object.assign(user, { merchNo, merchName })
    return { merchNo, merchName }
  })

  post('/koru/mobile/koruCoachApply/applyRecordlist', ({ user }) => coachApplications[user.registerUserId] ?? [])
})
