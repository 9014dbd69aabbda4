/*
 * Builds the form of an application to join or leave a site, and fills the world with sample
 * applications. The routes use the same joiningForm for real requests, so samples and submissions
 * have the same shape. addSamples has to be called once to take effect.
 */
import type { JoiningForm } from '@/records/applications'
import type { AuditStatus } from '@/records/audit'
import { newApplicant } from '../../world/applicants'
import { joinedAt, joiningApplications, moveToSite } from '../../world/memberships'
import { personFor, type Person } from '../../world/people'
import { regionOf, siteOf, type Site } from '../../world/sites'

export const joiningForm = (
  { merchNo, merchName, areaCode }: Site,
  applyType: JoiningForm['applyType'],
  untieInfo = '',
): JoiningForm => ({
  applyType,
  merchNo,
  merchName,
  untieInfo,
  ...regionOf(areaCode),
})

function sample(
  applicant: Person,
  merchNo: string,
  state: AuditStatus,
  daysAgo: number,
  more: { leaves?: string; note?: string; id?: string } = {},
) {
  // A reason for leaving makes it a leave request, type '0'; without one it is a joining, type
  // '1'.
  const form = joiningForm(siteOf(merchNo)!, more.leaves ? '0' : '1', more.leaves)
  const { history } = joiningApplications.sample({ applicant, form, state, daysAgo, ...more })
  // An approved joining overwrites the earlier date, so a person's samples must run from oldest to
  // newest. The coach's joining 410 days ago replaces the one from 900 days ago.
  if (state === '2' && !more.leaves) joinedAt.set(applicant.registerUserId, history.at(-1)!.createdTime)
}

export function addSamples() {
  const coach = personFor('13800000003')
  sample(coach, 'M1002', '2', 900)
  sample(coach, 'M1002', '2', 420, { leaves: '工作调动，到朝阳区执教。' })
  sample(coach, 'M1001', '2', 410)
  sample(coach, 'M1003', '5', 60)
  sample(coach, 'M1004', '3', 21, { id: 'JA1', note: '该站点本季度教练员名额已满，请下季度再申请。' })

  const player = personFor('13800000008')
  sample(player, 'M3001', '2', 300)
  sample(player, 'M3001', '0', 2, { id: 'JA2', leaves: '已搬到深圳工作，无法继续在广州训练。' })

  for (const [at, merchNo] of ['M1001', 'M2001', 'M3002', 'M5001', 'M1002'].entries()) {
    const applicant = newApplicant(siteOf(merchNo)!.areaCode)
    // Positions 3 and 4, M5001 and M1002, ask to leave. They are moved to the site first, because
    // only someone who belongs there can leave it.
    const leaves = at > 2 ? '个人时间安排有变，暂停带队。' : undefined
    if (leaves) moveToSite(applicant, merchNo)
    sample(applicant, merchNo, '0', at, { leaves })
  }
}
