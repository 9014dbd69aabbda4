import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { applications, isReviewer } from '../../world/applications'

export default area(({ post }) => {
  post('/koru/mobile/koruAuditRecord/queryGoodsAuditRecord', ({ user, body }) => {
    const { applicant, kind, history } =
      applications.find(({ applyNo }) => applyNo === body.businessId) ?? refuse('申请不存在')
    return applicant === user || isReviewer(user, kind) ? history : refuse('没有权限查看')
  })
})
