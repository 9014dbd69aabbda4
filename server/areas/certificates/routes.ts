import type { CertificateQuery } from '@/records/mine'
import { area } from '../../core/area'
import { certificates } from '../../world/certificates'
import { ownMember } from '../../world/players'

export default area(({ post }) => {
  post<CertificateQuery>('/koru/mobile/koruCertificate/queryUserMemberCertificateOfUserId', ({ user, body }) => ({
    certificateList: certificates[ownMember(user, body.userId)] ?? [],
  }))
})
