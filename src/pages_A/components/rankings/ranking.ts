/*
 * Keeps the filters of the ranking boards and loads the rows of the one shown. Pickers change a
 * ref through `narrowing`, which then restarts the list. The list's loader gathers the board's own
 * filters and a `rank` parameter side by side, then posts both with the page, organisation,
 * province and site. The kind of board and the reach (test, province or country) together decide
 * which parameter is read and which board is displayed. Filters taken from the link are set while
 * the composable is being set up, ahead of the list.
 */
import { computed, reactive, ref, shallowRef } from 'vue'
import { isCode } from '@/common/lib/codes'
import { readJsonList } from '@/common/lib/json'
import { selectSysParamAll } from '@/common/lib/params'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useRegionRows } from '@/components/pickers/regionRows'
import { askLevels, askStages, FINAL, U9 } from '@/components/rankings/choices'
import { useList } from '@/composables/list'
import type { Query } from '@/platform/pages'
import type { Level, RankedTest } from '@/records/events'
import type { RankingRow } from '@/records/rankings'
import { useStore } from '@/store'
import { challenges, kinds, tests, type Reach } from './boards'

/** What the page that chooses a test hands it to. */
export interface TestHost {
  siteSelect: (test: RankedTest) => void
}

interface ChosenTest {
  goodsId: string
  goodsShortName: string
  levels: Level[]
}

const wholeCountry = { code: '', name: '全国' }

/** The three boards with their filters, which stay as they are from one board to the next. */
export function useRanking(query: Query) {
  const store = useStore()
  // An absent or unknown type falls back to the first board: `Number(undefined)` is NaN, which
  // finds no kind.
  const itemIndex = ref(kinds[Number(query.type)] ? Number(query.type) : 0)
  const kind = computed(() => kinds[itemIndex.value]!)

  const allProvince = useRegionRows('1', { open: wholeCountry.name })
  const province = shallowRef(wholeCountry)
  // A link gives the code alone.
  const gradeName = computed(
    () => province.value.name || allProvince.rows.find(({ code }) => isCode(code, province.value.code))?.name || '',
  )

  const test = shallowRef<ChosenTest>()
  const everyLevel = shallowRef<Level[]>([])
  // A chosen test offers its own levels, even if it has none; the full list stands in only while
  // no test is chosen.
  const allRank = computed(() => test.value?.levels ?? everyLevel.value)
  const level = shallowRef(U9)

  const scheduleList = shallowRef<Level[]>([])
  const pickedStage = shallowRef<Level>()
  const stage = computed(
    () => pickedStage.value ?? scheduleList.value.find(({ value }) => isCode(value, FINAL)) ?? scheduleList.value[0],
  )

  // A chosen test counts only on the tests board. It is kept while another board is shown, where
  // the province alone decides.
  const reach = computed((): Reach => {
    if (test.value && kind.value === tests) return 'test'
    return province.value.code ? 'province' : 'country'
  })
  const board = computed(() => kind.value.board(reach.value))

  function setTest(chosen: ChosenTest, { name, value }: Partial<Level>) {
    test.value = chosen
    // A level needs both name and value to be taken over; otherwise the test's first level is
    // used, and U9 for a test without levels.
    level.value = name && value ? { name, value } : (chosen.levels[0] ?? U9)
  }

  function setProvince(chosen: typeof wholeCountry) {
    province.value = chosen
    // Must read `test` before it is cleared below: the level may belong to that test and have no
    // place in the full list.
    if (test.value || kind.value === tests) level.value = U9
    test.value = undefined
  }

  if (kind.value === tests) {
    const { provinceCode, goodsId, goodsShortName, identityLevelListName, identityName, identityLevel } = query
    if (provinceCode) province.value = { code: provinceCode, name: '' }
    if (goodsId && goodsShortName) {
      const levels = readJsonList<Level>(identityLevelListName)
      setTest({ goodsId, goodsShortName, levels }, { name: identityName, value: identityLevel })
    }
  }

  /** What only the board shown is narrowed by; nothing when the server knows no level or stage to rank. */
  async function ownFilters() {
    if (kind.value === tests) {
      if (!test.value && !everyLevel.value.length) everyLevel.value = (await askLevels()).reverse()
      if (!test.value && !everyLevel.value.length) return undefined
      return { goodsId: test.value?.goodsId ?? '', identityLevel: level.value.value }
    }
    if (kind.value !== challenges) return {}
    if (!stage.value) scheduleList.value = await askStages()
    // With no stage to rank by, this gives undefined, which the loader takes as nothing to ask
    // for.
    return stage.value && { attrStage: stage.value.value }
  }

  // The last rank read, with the parameter it came from, so that further pages of the same board
  // don't ask for it again.
  let dispatch: { paramCode: string; rank: string } | undefined

  async function getSendRank(options: RequestOptions) {
    const paramCode = kind.value.rules[reach.value]!
    if (dispatch?.paramCode !== paramCode) {
      const { value1 } = await selectSysParamAll(paramCode, '', { ...options, toast: false })
      // Nothing is awaited between this and the return, so an overlapping call for another board
      // can't swap the rank.
      dispatch = { paramCode, rank: value1 }
    }
    return dispatch.rank
  }

  const list = useList<RankingRow>(
    async (page, options) => {
      const [filters, rank] = await Promise.all([ownFilters(), getSendRank(options)])
      // Answers as a successful empty page, without a request to the board.
      if (!filters) return { code: 200, msg: '', data: [] }
      const shared = { orgCode: common.orgCode, provinceCode: province.value.code, merchNo: store.getMerchNo() }
      return $H.post(kind.value.path, { rank, ...page, ...shared, ...filters }, options)
    },
    { pageSize: 50 },
  )

  /** Makes a change of the query load the board anew. */
  const narrowing =
    <Choice>(change: (choice: Choice) => unknown) =>
    (choice: Choice) => {
      // The change comes first, since the restarted list reads the refs when it loads.
      change(choice)
      return list.restart()
    }

  const showBoard = narrowing((index: number) => (itemIndex.value = index))

  return reactive({
    itemIndex,
    kind,
    board,
    list,
    allProvince,
    province,
    gradeName,
    test,
    allRank,
    level,
    scheduleList,
    stage,
    // A tap on the board already shown, or during loading, changes nothing.
    tableSearch: (index: number) => list.loading || index === itemIndex.value || showBoard(index),
    challenSHNbind: narrowing(setProvince),
    challenDJbind: narrowing((chosen: Level) => (level.value = chosen)),
    challenStagebind: narrowing((chosen: Level) => (pickedStage.value = chosen)),
    siteSelect: narrowing(({ goodsId, goodsShortName, ...chosen }: RankedTest) => {
      province.value = chosen.provinceCode ? { code: chosen.provinceCode, name: chosen.provinceName } : wholeCountry
      setTest(
        { goodsId, goodsShortName, levels: chosen.identityLevelListName ?? [] },
        { name: chosen.choiceIdentityLevelName, value: chosen.choiceIdentityLevel },
      )
    }),
    close() {
      setProvince(wholeCountry)
      // Dropping `dispatch` makes the next load read the rank parameter afresh. The board shown
      // stays the same.
      pickedStage.value = dispatch = undefined
      return list.restart()
    },
  })
}
