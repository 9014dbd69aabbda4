/*
 * Runs the page of a single place, whatever its kind: `kind` brings the fields, rules, paths and
 * texts, and the code here brings the flow. The row handed over in the page's query gives the `id`
 * and the rights, the record is loaded into the form, and saving or deleting then tells the lists
 * below before the page is left. Adding skips the load and starts unlocked, whereas an existing
 * place is locked until `editing` is set.
 */
import { computed, reactive, ref, type Ref } from 'vue'
import { asLoaded } from '@/common/lib/codes'
import { readJsonRecord } from '@/common/lib/json'
import { matches } from '@/common/lib/matches'
import { report, reportInList } from '@/common/lib/report'
import { $H } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import { $validate, type Rule } from '@/common/lib/validate'
import { filledIn } from '@/components/applications/blanks'
import { useLeaving, useUnsent } from '@/composables/leaving'
import { useLoaded } from '@/composables/loaded'
import { useSubmit } from '@/composables/submit'
import { useUnlock } from '@/composables/unlock'
import { pagesBelow, usePage } from '@/platform/pages'
import { confirm, toast } from '@/platform/ui'
import type { Envelope } from '@/records/envelope'
import type { FetchPlaces } from './calls'
import type { HandedRow, PlaceList } from './list'

interface Kind<Form, Row> {
  /** The page adds a new place; otherwise it shows the one of its `row`. */
  adding: boolean
  blank: Form
  rules: Rule<keyof Form & string>[]
  /** `detail` is followed by the `id`. */
  paths: Record<'detail' | 'add' | 'update', string>
  fetchPage: FetchPlaces<Row>
  /** What tells a new place from the others, its name first. */
  marksOf: (form: Form) => Partial<Row>
  remove(id: string): Promise<Envelope>
  removeQuestion: string
}

/** The page of a campus or an exam site: adds one, or shows, edits and deletes one. `PlaceFrame` draws it. */
export function usePlaceForm<Form extends object, Row extends object>(kind: Kind<Form, Row>) {
  const { adding, paths } = kind
  const page = usePage()
  const { leave } = useLeaving()
  // A right missing from the row counts as -1, the same as one the user lacks, so a page opened
  // without a row offers neither editing nor deleting.
  const { id = '', isUpdate = -1, isRemove = -1 } = readJsonRecord<HandedRow>(page.query.row) ?? {}

  const form = ref({ ...kind.blank }) as Ref<Form>
  const editing = ref(adding)

  const loaded = useLoaded(async (_, options) => {
    if (adding) return {}
    // Without an `id` nothing is asked, and the result is null just as for a record that the
    // server doesn't have.
    const record = id && (await $H.load<object | null>('get', paths.detail + encodeURIComponent(id), {}, options))
    if (!record) return null
    form.value = filledIn(kind.blank, record)
    return record
  })

  // Searches by the first of the marks, which is why `marksOf` must put the name first. Only the
  // first ten hits are compared, and a hit counts when `matches` accepts it for all the marks.
  async function isAdded(sent: Partial<Row>) {
    const [name] = Object.values(sent)
    const places = await rowsOf(kind.fetchPage(String(name), { pageNum: 1, pageSize: 10 }, { silent: true }))
    return places.some((place) => matches(place, sent))
  }

  /** By the time of an answer, another place may stand open over the list. */
  const tellList = (change: keyof PlaceList) => pagesBelow<PlaceList>(page).forEach((below) => void below[change]?.())
  const refreshList = () => tellList('refresh')

  const saving = useSubmit(async () => {
    const { isOk, errmsg } = $validate.validate(form.value, kind.rules)
    if (!isOk) return toast(errmsg)
    // Taken before sending, so that the lookup compares what was submitted.
    const marks = kind.marksOf(form.value)
    const lookUp = () => isAdded(marks)
    const sent = asLoaded(form.value, loaded.data)
    // Only an added place gets a lookup: an update has an `id` already and creates nothing that
    // could be searched for.
    await report(adding ? $H.post(paths.add, sent, { lookUp }) : $H.post(paths.update, sent))
    tellList('searchData')
    await leave()
  }, refreshList)
  useUnsent(form, editing, saving.busy)

  const removing = useSubmit(async () => {
    if (!(await confirm(kind.removeQuestion, { confirmText: '确认' }))) return toast('取消删除')
    const answered = await reportInList(kind.remove(id))
    // With an answer the list searches anew; without one the place may still be there, so the list
    // is only refreshed.
    tellList(answered ? 'searchData' : 'refresh')
    await leave()
  }, refreshList)

  const frame = reactive({
    loaded,
    adding,
    editing,
    saving,
    removing,
    unlocking: useUnlock(() => (editing.value = true)),
    mayUpdate: isUpdate !== -1,
    mayRemove: isRemove !== -1,
  })
  return { form, locked: computed(() => !editing.value), frame }
}

export type Frame = ReturnType<typeof usePlaceForm>['frame']
