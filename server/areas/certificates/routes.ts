/*
 * Answers three certificate lookups from one shared list: a member's own or linked certificates,
 * the people who match a search word, and one person's certificates with the holder's names laid
 * flat beside them. Only the first handler looks at who is asking. The other two work from the
 * body alone, so what they return has to stay narrow.
 */
import type { Holder, HolderQuery, IssuedCertificate } from '@/records/certificates'
import type { CertificateQuery } from '@/records/mine'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { bare } from '../../core/filters'
import { needs, textOf } from '../../core/forms'
import { allCertificates } from '../../world/certificates'
import { ownMember } from '../../world/players'
import { orgCode } from '../../world/sample-people'

const heldBy = (userId: string | undefined) => allCertificates().filter(({ holder }) => holder.userId === userId)

const path = '/koru/mobile/koruCertificate'

export default area(({ post }) => {
  post<CertificateQuery>(`${path}/queryUserMemberCertificateOfUserId`, ({ user, body }) => {
    const userId = ownMember(user, body.userId)
    needs(body, { userId, isPlayer: userId === user.userId ? '0' : '1' })
    return { certificateList: heldBy(userId).map(({ certificate }) => certificate) }
  })

  // Anyone may ask, so only a whole name or number finds someone.
  post<HolderQuery>(`${path}/queryUserCertificateGroupByUser`, ({ body }): Holder[] => {
    needs(body, { orgCode })
    // The word and the stored texts go through the same bare call, so they are compared in one
    // form. Empty fields are skipped first, so an empty word does not match everyone who lacks,
    // say, an idCard.
    const word = bare(body.queryKeyWord)
    const found = allCertificates().filter(({ holder: { name, nameSpell, idCard }, certificate }) =>
      [name, nameSpell, idCard, certificate.officialCertNo].some((text) => text && bare(text) === word),
    )
    // A person with three matching certificates is found three times. The set compares holder
    // objects by identity and keeps each once, in the order first found.
    const holders = new Set(found.map(({ holder }) => holder))
    // The idCard can be searched by, but it is not among the fields handed back.
    return [...holders].map((holder) => pick(holder, 'userId', 'name', 'nameSpell', 'sex'))
  })

  post(`${path}/queryCertificateOfUserId`, ({ body }): IssuedCertificate[] => {
    needs(body, { orgCode })
    // The two fields after the spread must stay after it, since they replace the certificate's own
    // values: a certImgUrl of 'a.jpg,b.jpg' goes out as 'a.jpg'.
    return heldBy(textOf(body.userId)).map(({ holder: { name, nameSpell, sex }, certificate }) => ({
      name,
      nameSpell,
      sex,
      ...certificate,
      certImgUrl: certificate.certImgUrl.split(',')[0]!,
      certLevelName: certificate.certLevelNameMobile,
    }))
  })
})
