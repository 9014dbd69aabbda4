import type { Holder, HolderQuery, IssuedCertificate } from '@/records/certificates'
import type { CertificateQuery } from '@/records/mine'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { bare } from '../../core/filters'
import { allCertificates } from '../../world/certificates'
import { ownMember } from '../../world/players'

const heldBy = (userId: string | undefined) => allCertificates().filter(({ holder }) => holder.userId === userId)

const path = '/koru/mobile/koruCertificate'

export default area(({ post }) => {
  post<CertificateQuery>(`${path}/queryUserMemberCertificateOfUserId`, ({ user, body }) => ({
    certificateList: heldBy(ownMember(user, body.userId)).map(({ certificate }) => certificate),
  }))

  // Anyone may ask, so only a whole name or number finds someone.
  post<HolderQuery>(`${path}/queryUserCertificateGroupByUser`, ({ body }): Holder[] => {
    const word = bare(body.queryKeyWord)
    const found = allCertificates().filter(({ holder: { name, nameSpell, idCard }, certificate }) =>
      [name, nameSpell, idCard, certificate.officialCertNo].some((text) => text && bare(text) === word),
    )
    const holders = new Set(found.map(({ holder }) => holder))
    return [...holders].map((holder) => pick(holder, 'userId', 'name', 'nameSpell', 'sex'))
  })

  post<{ userId: string }>(`${path}/queryCertificateOfUserId`, ({ body }): IssuedCertificate[] =>
    heldBy(body.userId).map(({ holder: { name, nameSpell, sex }, certificate }) => ({
      name,
      nameSpell,
      sex,
      ...certificate,
      certImgUrl: certificate.certImgUrl.split(',')[0]!,
      certLevelName: certificate.certLevelNameMobile,
    })),
  )
})
