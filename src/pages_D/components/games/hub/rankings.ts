/*
 * Holds the choices and the paged rows of the ranking tabs of two hubs. Each composable keeps the
 * picked ranking and its filters in refs, and every page of rows is asked for with a body built
 * from what these refs hold at that moment. A change of choice therefore shows only once the list
 * starts anew, which the watchers see to through `initList`. The youth rankings also wait for the
 * stages or levels that the server offers before they ask for a first page that is ordered by
 * them.
 */
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { $H, common, RequestFailed } from '@/common/lib/request'
import { isCode } from '@/common/lib/codes'
import { askLevels, askStages, FINAL, U9 } from '@/components/rankings/choices'
import { onLoad, type Query } from '@/platform/pages'
import type { Level } from '@/records/events'
import type { SiteRecord } from '@/records/places'
import type { RankingRow } from '@/records/rankings'
import { bestResults, cities, players, pointsPath, schools, scores, youthPoints } from '../ranking/boards'
import { useHubList } from './list'

/** The position in a list that a query names, or the first. */
export const indexIn = (rows: readonly unknown[], asked?: string): number => (rows[Number(asked)] ? Number(asked) : 0)

/**
 * The empty `provinceCode` also makes `scores` show places in the country instead of those in a
 * province.
 */
const wholeCountry = { provinceCode: '', cityCode: '', name: '全国' }

/**
 * A query names an entry by its position, so `userPlayerIndex=2` opens the cities. Another order
 * here would change what such links open.
 */
export const rankingKinds = [
  { name: '球员排行榜', call: 'getRegisterUserIntegralRankList', board: players },
  { name: '院校排行榜', call: 'getSchoolIntegralRankList', board: schools },
  { name: '城市排行榜', call: 'getCityIntegralRankList', board: cities },
]

/**
 * 0 is a real choice here and '' is none, so a truthiness test on `value` would mix them up.
 */
export const sexDict = [
  { name: '性别', value: '' },
  { name: '男', value: 1 },
  { name: '女', value: 0 },
]

/** The rankings of the 3x3 hub. */
export function useRankings(query: Query, isShown: () => boolean) {
  const userPlayerIndex = ref(indexIn(rankingKinds, query.userPlayerIndex))
  const region = ref(wholeCountry)
  const sex = ref(sexDict[0]!)
  const kind = computed(() => rankingKinds[userPlayerIndex.value]!)
  // Compares the board object itself, so a spread copy of `players` would count as a ranking
  // without filters.
  const hasFilters = computed(() => kind.value.board === players)

  const { list, initList } = useHubList<RankingRow>(
    (page, options) => {
      // For schools and cities this is false, and spreading false adds nothing to the body.
      const filters = hasFilters.value && { provinceCode: region.value.provinceCode, sex: sex.value.value }
      const body = { orgCode: common.orgCode, ...page, integralType: 1, ...filters }
      return $H.post(`${pointsPath}/${kind.value.call}`, body, options)
    },
    30,
    isShown,
  )
  // Restarts even while the tab is hidden, unlike the first load below.
  watch([kind, region, sex], initList)
  onLoad(() => isShown() && initList())

  // `reactive` unwraps the refs, so a write to `region` on this object reaches the ref that is
  // watched above.
  return reactive({
    userPlayerIndex,
    region,
    sex,
    kind,
    hasFilters,
    list,
    initList,
  })
}

/** A filter whose choices the server gives. While it can't, the filter is open and is asked for again by `ready`. */
function useChoice(ask: () => Promise<Level[]>, preferred: string) {
  const rows = shallowRef<Level[]>([])
  const picked = shallowRef<Level>()
  // What the user picked goes before the preferred choice, and that before the first row. It is
  // undefined while there are no rows and nothing is picked.
  const chosen = computed(
    () => picked.value ?? rows.value.find(({ value }) => isCode(value, preferred)) ?? rows.value[0],
  )
  // Callers of `ready` share this promise, so the page load and the first page of a list lead to
  // one request. It stays after a success and is dropped after a failure, which lets the next call
  // ask again.
  let asking: Promise<void> | undefined

  async function load() {
    try {
      rows.value = await ask()
    } catch (error) {
      asking = undefined
      // A failed request ends here, so whoever awaits `ready` goes on with empty rows. Other
      // errors pass through.
      if (!(error instanceof RequestFailed)) throw error
    }
  }

  return reactive({ rows, picked, chosen, ready: () => (asking ??= load()) })
}

/**
 * `filter` says which choice belongs to the ranking, and is the key by which `board` and the
 * request look up their part.
 */
const byPoints = { name: '积分排名', filter: 'site', path: `${pointsPath}/getUserIntegralRankList` } as const
const byResult = { name: '成绩排名', filter: 'stage', path: '/koru/mobile/qxRank/qxRankList' } as const
const byScore = { name: '得分排名', filter: 'level', path: '/koru/mobile/koruSignupInfo/newRankingList' } as const

export const youthRankingKinds = [
  { name: '少年3x3排行榜', integralType: 3, rankList: [byPoints] },
  { name: '挑战赛排行榜', integralType: 5, rankList: [byPoints, byResult] },
  { name: '晋级测试排行榜', integralType: 4, rankList: [byPoints, byScore] },
]

/** The rankings of the youth hub. */
export function useYouthRankings(query: Query, isShown: () => boolean) {
  const userPlayerIndex = ref(indexIn(youthRankingKinds, query.userPlayerIndex))
  // Not checked against `rankList`, whose length depends on the kind; `order` falls back to
  // `byPoints`. With `rankIndex` 1, the first kind has no second entry and so shows points.
  const rankIndex = ref(Number(query.rankIndex) || 0)
  const region = ref(wholeCountry)
  const site = shallowRef<SiteRecord>()
  const stage = useChoice(askStages, FINAL)
  const level = useChoice(askLevels, U9.value)

  const kind = computed(() => youthRankingKinds[userPlayerIndex.value]!)
  const order = computed(() => kind.value.rankList[rankIndex.value] ?? byPoints)
  const board = computed(
    () => ({ site: youthPoints, stage: bestResults, level: scores(region.value.provinceCode) })[order.value.filter],
  )

  const { list, initList } = useHubList<RankingRow>(
    async (page, options) => {
      // Asked for sooner, a ranking would not be that of the stage or level which its filter then shows.
      const choice = { site: undefined, stage, level }[order.value.filter]
      // Only the first page waits. If the choices can't be had, the request still goes out, with
      // an empty stage or level.
      if (page.pageNum === 1) await choice?.ready()
      const serchRankList = {
        orgCode: common.orgCode,
        provinceCode: region.value.provinceCode,
        cityCode: '',
        merchNo: site.value?.merchNo ?? '',
        integralType: kind.value.integralType,
        attrStage: stage.chosen?.value ?? '',
        identityLevel: level.chosen?.value ?? '',
        rank: '99999999',
      }
      return $H.post(order.value.path, { ...serchRankList, ...page }, options)
    },
    50,
    isShown,
  )
  // Runs at once and not with the next flush, so no request can join a new kind with the old site,
  // and a site set right after the kind in the same tick is kept.
  watch([kind, order], () => (site.value = undefined), { flush: 'sync' })
  // Watches `picked` and not `chosen`, as the arrival of the choices changes `chosen` and would
  // restart a list that is already waiting for them.
  watch([kind, order, region, site, () => stage.picked, () => level.picked], () => isShown() && initList())
  onLoad(() => Promise.all([stage.ready(), level.ready(), isShown() && initList()]))

  return reactive({
    userPlayerIndex,
    rankIndex,
    region,
    site,
    stage,
    level,
    kind,
    order,
    board,
    list,
    initList,
  })
}
