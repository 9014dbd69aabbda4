/*
 * Loads one application for a reviewer, works out which decision buttons the office menu grants,
 * and sends the decision. `kind` supplies what differs between applications, while the loaded
 * record and the note are shared by the page, the buttons and the request. A decision is confirmed
 * first, then posted, and only then does the page close or give way to the pending list.
 */
import { computed, ref } from 'vue'
import { isCode, withTexts } from '@/common/lib/codes'
import { readJsonRecord } from '@/common/lib/json'
import { matches } from '@/common/lib/matches'
import { pick } from '@/common/lib/pick'
import { report } from '@/common/lib/report'
import { $H, RequestFailed } from '@/common/lib/request'
import { useLeaving } from '@/composables/leaving'
import { useLoaded } from '@/composables/loaded'
import { useSubmit } from '@/composables/submit'
import { pageBelow, replacePage, undisturbed, usePage, useTimers } from '@/platform/pages'
import type { Decision } from '@/records/audit'
import { confirmDecision } from '../office/decision'
import { getSysMenu, pendingTypes } from '../office/menu'
import type { ApprovalKind, Decided } from './kind'
import { finishedPage, finishedQuery, pendingPage, type TaskHost } from './pages'
import { grantedPairs } from './rights'

/** The record of a pending or finished page, and on a pending page its decision. */
export function useApproval<Item extends Decided>(kind: ApprovalKind<Item>, finished: boolean) {
  const page = usePage()
  const list = pageBelow<TaskHost>()
  const { pause } = useTimers()
  const { leave } = useLeaving()

  // Finished sites and refunds are opened with a whole row under `data`, so the id is taken from
  // there. With neither, it is '' and no record is asked for.
  const id = page.query.id ?? String(readJsonRecord<{ id?: string }>(page.query.data)?.id ?? '')
  const massageStr = 'massage' in page.query
  const note = ref('')
  const { chosen = [] } = kind

  // 'decided' holds for state 1 too, when only the first of two steps is over. 'approvedInMessage'
  // needs state 2 and `massage` in the query.
  function handsOver(record: Item) {
    if (kind.handsOver === 'decided') return !isCode(record.auditStatus, 0)
    return kind.handsOver === 'approvedInMessage' && massageStr && isCode(record.auditStatus, 2)
  }

  // Throws the error on in either case, so that a refused load still ends as a failure and not as
  // an empty record.
  function failed(error: unknown): never {
    if (kind.closesWhenRefused && error instanceof RequestFailed && error.reply) void leave()
    throw error
  }

  const loaded = useLoaded<Item | null>(async (_, options, shown) => {
    const found = id ? await kind.load(id, options).catch(failed) : null
    if (!found) return null
    // While the application waits, what the reviewer has written stays; at the same step, what was chosen too.
    if (shown && String(found.auditStatus) === String(shown.auditStatus)) return shown
    // Reached on the first load, or when the state has moved, say from 0 to 1; only then does a
    // new record replace the one shown.
    const record = withTexts(found, chosen)
    // A colleague has decided since the list was read.
    if (!finished && !isCode(record.auditStatus, 0, 1)) void list?.searchData?.()
    if (!finished && handsOver(record)) {
      await replacePage(page, finishedPage(kind.page), finishedQuery(kind.page, { id }))
      return null
    }
    page.title = kind.title?.(record, finished) ?? page.title
    // A move from 0 to 1 keeps the typed note, as both states still wait; any other state brings
    // the record's own.
    if (!shown || !isCode(record.auditStatus, 0, 1)) note.value = kind.review(record, finished).note ?? ''
    return record
  })

  // A finished page gets an empty menu, which leaves it without buttons.
  const menu = useLoaded(async (_, options) => (finished ? [] : pendingTypes(await getSysMenu(options))))
  const pairs = computed(() => (loaded.data ? grantedPairs(kind.rights, loaded.data.auditStatus, menu.data) : []))

  async function decide(record: Item, auditStatus: Decision['auditStatus']) {
    const passes = isCode(auditStatus, 1, 2)
    const decision: Decision = { auditStatus, auditInfo: note.value.trim() }
    const choice = pick(record, ...chosen)
    if (!(await confirmDecision(passes, decision.auditInfo, kind.lacks?.(record, passes)))) return
    // Tells whether the server already holds this very decision. A rejection sends the choice as
    // well, but it is not compared, since the application keeps it only with a pass.
    const lookUp = async () => {
      const stored = await kind.load(id, { silent: true })
      // Somebody else may have decided the same, with other words.
      return stored !== null && matches(stored, { ...decision, ...(passes && choice) })
    }
    // The decision is spread last, so its state and note win over fields of the same name from
    // `auditBody`.
    await report($H.post(kind.auditPath, { ...kind.auditBody(record), ...choice, ...decision }, { lookUp }))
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
    () => {
      void list?.searchData?.()
      return loaded.reload()
    },
  )

  return { loaded, menu, note, pairs, busy, handleCheck }
}
