/*
 * Loads what a desk page offers, tracks which item is in front and fills the form to match it.
 * `loaded` reads the validity choices, the saved defaults and the items, then hands over to
 * `setActive`, which is also given out for later choices. Quick amounts load apart and may arrive
 * after the form was filled. For a booking, `noteDefaults` returns the function that later saves
 * what was ticked.
 */
import { computed, reactive, ref, shallowRef } from 'vue'
import { isCode, type Code } from '@/common/lib/codes'
import { readJsonRecord } from '@/common/lib/json'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import type { Query } from '@/platform/pages'
import { withLoading } from '@/platform/ui'
import type { CardModel, MemberCard } from '@/records/cards'
import type { SysParam } from '@/records/params'
import { useStore } from '@/store'
import { useBooking } from './booking'
import { defaultsOf, withDefaults } from './defaults'
import type { Amount, Box, Job } from './jobs'
import { useDeskSettings } from './settings'

/** What the carousel offers: the site's models, or a holder's cards. */
export type Face = CardModel | MemberCard

/**
 * The presence of an `id` property tells a holder's card from a model; the two keep their model
 * number under different names.
 */
const modelNoOf = (face: Face) => ('id' in face ? face.cardModelNo : face.modelNo)
const asText = (value: Code) => String(value ?? '')

interface Source<Item> {
  ask: (query: Query, options: RequestOptions) => Promise<Item[] | null>
  /** Follows every choice, the first one too. */
  chosen: (item: Item) => unknown
}

/** What issuing, recharging and consuming share: something to choose, a form that starts from its defaults, a booking. */
export function useDesk<Item extends Face>(job: Job, source: Source<Item>) {
  const store = useStore()
  const { orgCode } = common
  const { entries, querySetting, saveSetting } = useDeskSettings(job)

  const form = reactive<{ amount: Amount; validity: string; remark: string; ticked: Box[] }>({
    amount: '',
    validity: '',
    remark: '',
    ticked: [],
  })
  const items = shallowRef<Item[]>([])
  const activeIndex = ref(0)
  // Undefined while nothing is on offer, so whoever reads it has to allow for that.
  const chosen = computed(() => items.value[activeIndex.value])
  const validities = shallowRef<{ name: string; value: string }[]>([])

  // The form can do without them, so nothing waits for them.
  const amountsByType = useLoaded(async (_, options) => {
    const query = { orgCode, paramCode: job.quickAmounts }
    const param = await $H.load<SysParam | null>('post', '/koru/mobile/param/selectSysParamAll', query, options)
    return readJsonRecord<Record<string, Code>>(param?.value1)
  })
  // The parameter maps a model type to a comma-separated text. "10, 20,,50" gives 10, 20 and 50: a
  // blank piece becomes an empty array, which `flatMap` drops, so a missing type gives an empty
  // list.
  const quickAmounts = computed(() =>
    asText(amountsByType.data?.[asText(chosen.value?.modelType)])
      .split(',')
      .flatMap((amount) => amount.trim() || []),
  )

  async function loadValidities(options: RequestOptions) {
    const query = { orgCode, parentParamCode: job.validities, merchNo: store.getMobileMerchNo() }
    const path = '/system/mobile/param/getParametersWithMerchNo'
    const choices = await $H.load<SysParam[] | null>('post', path, query, { ...options, toast: false })
    validities.value = (choices ?? []).map(({ value1, value2 }) => ({ name: asText(value1), value: asText(value2) }))
  }

  function setActive(index: number) {
    activeIndex.value = index
    if (!chosen.value) return
    const entry = defaultsOf(entries.value, modelNoOf(chosen.value))
    // The saved amount wins, then the first quick amount, then a zero. A stored 0 becomes the
    // truthy text '0' and is kept. A recharge falls back to the number 0, which `amountFault`
    // reports as not entered, while issuing accepts '0'.
    form.amount = asText(entry?.[job.amountField]) || quickAmounts.value[0] || (job.busiType === '2' ? 0 : '0')
    // A choice that the site has withdrawn since would be sent without a chip to show it.
    const kept = validities.value.find(({ value }) => value && isCode(entry?.validity, value))
    // Without a saved choice that is still on offer the first one is taken, and with no choices at
    // all the validity is empty.
    form.validity = (kept ?? validities.value[0])?.value ?? ''
    source.chosen(chosen.value)
  }

  const loaded = useLoaded((query, options) =>
    withLoading(async () => {
      // The choices and the defaults have to be in before `setActive` runs, as it fills the form
      // from both.
      if (job.validities) await loadValidities(options)
      await querySetting(options)
      items.value = (await source.ask(query, options)) ?? []
      // A model named in the page's query goes before the site's default model.
      const inFront = query.modelNo ?? entries.value.find((entry) => isCode(entry.default, 1))?.modelNo
      const at = items.value.findIndex((item) => isCode(inFront, modelNoOf(item)))
      // `findIndex` gives -1 when no item has that model, and this turns it into the first item.
      setActive(Math.max(0, at))
      return true
    }),
  )

  /** Notes the form as it stands; the answer saves what its ticked boxes keep. */
  function noteDefaults(item: Face) {
    // The spread copies the amount, validity and remark now, so typing on while the booking is
    // under way doesn't change what is saved.
    const noted = { ...form, amount: String(form.amount), modelNo: modelNoOf(item) }
    return async () => {
      // With nothing ticked no request goes out. After a failed save the ticks stay, so the next
      // booking tries again.
      if (noted.ticked.length && (await saveSetting((old) => withDefaults(job, old, noted)))) form.ticked = []
    }
  }

  const booking = useBooking(job)
  const choice = { items, activeIndex, chosen, setActive }

  return reactive({
    job,
    loaded,
    ...choice,
    form,
    quickAmounts,
    validities,
    noteDefaults,
    booking,
  })
}

export type Desk = ReturnType<typeof useDesk<Face>>
