/*
 * Reads a member's applications to become a coach and sets up the form for one. The general
 * application logic does the work; this supplies the path, the blank form, the rules and the
 * request body, and adds a setter for the chosen site. The member comes from the store each time
 * it is needed.
 */
import { $H, type RequestOptions } from '@/common/lib/request'
import { useApplication } from '@/components/applications/application'
import { coachRules } from '@/components/applications/rules'
import { stateName } from '@/components/applications/states'
import type { CoachApplication, CoachForm } from '@/records/applications'
import type { SiteRecord } from '@/records/places'
import { useStore } from '@/store'

const path = '/koru/mobile/koruCoachApply'

/** The member's own, the latest first. */
export async function coachApplications(options?: RequestOptions): Promise<CoachApplication[]> {
  const filter = { userId: useStore().userInfo.user?.userId, auditStatus: '' }
  // A null answer becomes an empty list, so callers can take the first item without a check.
  return (await $H.load<CoachApplication[] | null>('post', `${path}/applyRecordlist`, filter, options)) ?? []
}

export const readCoach = (id: string, options: RequestOptions) =>
  $H.record<CoachApplication>(`${path}/detail`, id, options)

/** The coach application that the query names, or a new one. `siteSelect` is for the site picker. */
export function useCoachApplication() {
  const store = useStore()
  const user = () => store.userInfo.user
  const application = useApplication<CoachForm>({
    path,
    // An empty name falls back to the nickname, and then to ''.
    blank: () => ({
      name: user()?.name || user()?.nickname || '',
      idPhotoUrl: user()?.idPhotoUrl ?? '',
      certSource: '',
      certSourceCode: '',
      certSourceName: '',
      certLevel: '',
      certLevelCode: '',
      certLevelName: '',
      certNo: '',
      certImg: '',
      merchNo: '',
      merchName: '',
    }),
    rules: () => coachRules,
    // `id` and `auditStatus` go along only when there is an id; a new application sends neither.
    body: ({ id, auditStatus, ...fields }) => ({ ...fields, ...(id && { id, auditStatus }), userId: user()?.userId }),
    written: (form) => ({ ...form, merchNo: '', merchName: '', certSourceCode: '' }),
    find: ({ id }) => id,
    // Relies on the list's order, latest first; undefined when the member has no application.
    latest: async (options) => (await coachApplications(options))[0]?.id,
    revokeQuestion: '确定撤销该教练员申请吗？',
    closesOnRevoke: true,
    stateName,
    editKeepsState: true,
  })

  // Copies just these two fields into the current form, whatever else the site record holds.
  const siteSelect = ({ merchNo, merchName }: Pick<SiteRecord, 'merchNo' | 'merchName'>) =>
    void Object.assign(application.form.value, { merchNo, merchName })

  return { ...application, siteSelect }
}
