import { computed, ref } from 'vue'
import { isCode } from '@/common/lib/codes'
import { readJsonRecord } from '@/common/lib/json'
import { report } from '@/common/lib/report'
import { $H, RequestFailed } from '@/common/lib/request'
import { useLeaving } from '@/composables/leaving'
import { useLoaded } from '@/composables/loaded'
import { useSubmit } from '@/composables/submit'
import { pageBelow, replacePage, undisturbed, usePage, useTimers } from '@/platform/pages'
import type { Decision } from '@/records/audit'
import { confirmDecision } from '../office/decision'
import { getSysMenu, pendingTypes } from '../office/menu'
import type { ApprovalKind } from './kind'
import { finishedPage, finishedQuery, pendingPage, type TaskHost } from './pages'
import { grantedPairs } from './rights'

/** The record of a pending or finished page, and on a pending page its decision. */
export function useApproval<Item>(kind: ApprovalKind<Item>, finished: boolean) {
  const page = usePage()
  const list = pageBelow<TaskHost>()
  const { pause } = useTimers()
  const { leave } = useLeaving()

  const id = page.query.id ?? String(readJsonRecord<{ id?: string }>(page.query.data)?.id ?? '')
  const massageStr = 'massage' in page.query
  const note = ref('')

  function handsOver(record: Item) {
    const state = kind.state(record)
    if (kind.handsOver === 'decided') return !isCode(state, 0)
    return kind.handsOver === 'approvedInMessage' && massageStr && isCode(state, 2)
  }

  function failed(error: unknown): never {
    if (kind.closesWhenRefused && error instanceof RequestFailed && error.reply) void leave()
    throw error
  }

  const loaded = useLoaded(async (_, options) => {
    const record = id ? await kind.load(id, options).catch(failed) : null
    if (!record) return null
    if (!finished && handsOver(record)) {
      await replacePage(page, finishedPage(kind.page), finishedQuery(kind.page, { id }))
      return null
    }
    page.title = kind.title?.(record, finished) ?? page.title
    note.value = kind.review(record, finished).note ?? ''
    return record
  })

  const menu = useLoaded(async (_, options) => (finished ? [] : pendingTypes(await getSysMenu(options))))
  const pairs = computed(() => (loaded.data ? grantedPairs(kind.rights, kind.state(loaded.data), menu.data) : []))

  async function decide(record: Item, auditStatus: Decision['auditStatus']) {
    const passes = isCode(auditStatus, 1, 2)
    const decision: Decision = { auditStatus, auditInfo: note.value.trim() }
    if (!(await confirmDecision(passes, decision.auditInfo, kind.lacks?.(record, passes)))) return
    const lookUp = async () => {
      const stored = await kind.load(id, { silent: true })
      return stored !== null && isCode(kind.state(stored), auditStatus)
    }
    await report($H.post(kind.auditPath, { ...kind.auditBody(record), ...decision }, { lookUp }))
    if (massageStr) {
      await pause(600)
      return replacePage(page, pendingPage('list'))
    }
    void list?.searchData?.()
    await leave()
  }

  // A push that arrives meanwhile waits until the decision is done with.
  const { busy, submit: handleCheck } = useSubmit(
    (...given: Parameters<typeof decide>) => undisturbed(() => decide(...given)),
    () => void list?.searchData?.(),
  )

  return { loaded, menu, note, pairs, busy, handleCheck }
}
