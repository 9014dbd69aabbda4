import { computed, reactive, ref, type Ref } from 'vue'
import { asLoaded, isCode } from '@/common/lib/codes'
import { report } from '@/common/lib/report'
import { $H, common, earlierEntry, type RequestOptions } from '@/common/lib/request'
import { $validate, type Rule } from '@/common/lib/validate'
import { useLeaving, useUnsent } from '@/composables/leaving'
import { useLoaded } from '@/composables/loaded'
import { useSubmit } from '@/composables/submit'
import { useUnlock } from '@/composables/unlock'
import { usePage, type Query } from '@/platform/pages'
import { toast } from '@/platform/ui'
import type { ApplicationState, AuditStatus, FormStatus } from '@/records/audit'
import { filledIn } from './blanks'
import { canSendAgain, plainStateName } from './states'

const unsent: ApplicationState = {
  id: '',
  applyNo: '',
  auditStatus: '',
  auditInfo: '',
}

/** How one kind of application differs from the others. */
interface Kind<Form> {
  /** Its calls stand below this path. */
  path: string
  /** The form of a new application: every field that the page shows, each a text. */
  blank(): Form
  rules(form: Form): Rule<keyof Form & string>[]
  /** What is sent, where that is not the form as it stands. */
  body?(form: Form & ApplicationState): object
  /** What the member has written, where the page fills in fields too. */
  written?(form: Form): object
  /** The `id` of the application to show; without one the page makes a new application. */
  find(query: Query, options: RequestOptions): Promise<string | undefined> | string | undefined
  /** The `id` of the member's latest application, where `find` knows only what the query names. */
  latest?(options: RequestOptions): Promise<string | undefined>
  revokeQuestion: string
  /** A revocation closes the page, in place of showing the new state. */
  closesOnRevoke?: boolean
  /** How many pages close after sending. */
  pagesBack?: number
  stateName?(auditStatus: FormStatus): string
  /** Whether a state locks the fields until "编辑"; when not given, all do. */
  locks?(auditStatus: FormStatus): boolean
  /** "编辑" leaves state and banner as they are, and asks for the agreement again. */
  editKeepsState?: boolean
}

/** `find` for kinds of which a member has one current application: the first that the server lists. */
export const currentOf = (path: string) => async (_: Query, options: RequestOptions) =>
  (await $H.load<{ id: string }[] | null>('get', `${path}/applyRecordlist`, {}, options))?.[0]?.id

/** An applicant's page: loads the application, sends it, revokes it and edits it again. `ApplicationFrame` draws it. */
export function useApplication<Form extends object>(kind: Kind<Form>) {
  const { path, editKeepsState } = kind
  const { query } = usePage()
  const { leave, confirmRevoking } = useLeaving()

  const blank = () => ({ orgCode: common.orgCode, ...unsent, ...kind.blank() })
  const form = ref(blank()) as Ref<Form & ApplicationState>
  const editing = ref(false)

  /** Finds out whether the application has come to a state, when the answer to a change was lost. */
  const becomes = (auditStatus: AuditStatus) => ({
    async lookUp() {
      const options = { silent: true }
      const id = form.value.id || (await (kind.latest?.(options) ?? kind.find(query, options)))
      const record = await $H.record<ApplicationState>(`${path}/detail`, id, options)
      return isCode(record?.auditStatus, auditStatus)
    },
  })

  const loaded = useLoaded(async (query, options) => {
    const id = await kind.find(query, options)
    const record = id ? await $H.record<object>(`${path}/detail`, id, options) : {}
    if (!record) return null
    form.value = filledIn(blank(), record)
    editing.value = !id
    return record
  })

  const unlocking = useUnlock(() => {
    editing.value = true
    if (!editKeepsState) form.value.auditStatus = ''
  })

  const sending = useSubmit(async () => {
    const { isOk, errmsg } = $validate.validate<Form>(form.value, kind.rules(form.value))
    if (!isOk) return toast(errmsg)
    const apply = `${path}/apply`
    const waits = becomes('0')
    // Only one can wait: an earlier try that has arrived after all stands as it was sent, whatever was mended since.
    if (!(await earlierEntry(apply, { id: form.value.id })))
      await report($H.post(apply, asLoaded(kind.body?.(form.value) ?? form.value, loaded.data), waits))
    await leave(600, kind.pagesBack)
  })

  const revoking = useSubmit(async () => {
    if (!(await confirmRevoking(kind.revokeQuestion))) return
    await report($H.get(`${path}/repeal/${encodeURIComponent(form.value.id)}`, {}, becomes('5')))
    if (kind.closesOnRevoke) return leave(300)
    form.value.auditStatus = '5'
    await loaded.reload()
  }, loaded.reload)

  const status = computed(() => form.value.auditStatus)
  const locked = computed(() => !editing.value && (kind.locks?.(status.value) ?? true))
  useUnsent(
    () => ({ ...(kind.written?.(form.value) ?? form.value), auditStatus: '' }),
    () => Boolean(loaded.data) && !locked.value,
    sending.busy,
  )

  const frame = reactive({
    loaded,
    status,
    stateName: computed(() => (kind.stateName ?? plainStateName)(status.value)),
    reason: computed(() => form.value.auditInfo),
    editing,
    asksAgreement: computed(() => editing.value && (editKeepsState || !form.value.id)),
    canEdit: computed(() => canSendAgain(status.value)),
    canRevoke: computed(() => isCode(status.value, 0)),
    unlocking,
    sending,
    revoking,
  })
  return { form, locked, frame }
}

export type Frame = ReturnType<typeof useApplication>['frame']
