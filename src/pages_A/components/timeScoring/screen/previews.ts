/*
 * Loads the ranking and the schedules that the host previews, and exposes them with their loaders
 * as one reactive object. Both loaders go through rowsOf and take their signal from the same
 * useLatest, and a null answer becomes an empty list.
 */
import { reactive, ref } from 'vue'
import { $H, common } from '@/common/lib/request'
import { useLatest } from '@/composables/latest'
import { usePage } from '@/platform/pages'
import { withLoading } from '@/platform/ui'
import type { Maybe } from '@/records/envelope'
import type { RaceSchedule, TeamRank } from '@/records/timeScoring'
import type { Game } from '../game'

/** What the teams are ranked by. */
export const GROUP_STAGE = 3
export const ALL_STAGES = 2

/** The ranking and the results that the host looks at before casting them. */
export function usePreviews(game: Game) {
  const { gameId } = usePage().query
  const orderByType = ref(GROUP_STAGE)
  const rankingList = ref<TeamRank[]>([])
  const scheduleList = ref<RaceSchedule[]>([])
  const latest = useLatest()

  const rowsOf = async <Row>(path: string, body: object) =>
    (await withLoading(() => $H.load<Maybe<Row[]>>('post', path, body, { signal: latest() }))) ?? []

  // The type is remembered before the request, so after a call with 2 a call without argument asks
  // for 2 again, and castRanking sends the same order. The list is emptied first, so that rows of
  // the former type don't stand under the new one.
  async function getRankingList(type = orderByType.value) {
    orderByType.value = type
    rankingList.value = []
    rankingList.value = await rowsOf('/race/mobile/raceTeam/rankingList', {
      pageNum: 1,
      pageSize: 99999,
      orgCode: game.gameInfo?.orgCode,
      merchNo: game.gameInfo?.merchNo,
      gameId,
      orderByType: type,
      stageCode: type === GROUP_STAGE ? 1 : '',
    })
  }

  async function getSchedules() {
    scheduleList.value = await rowsOf('/race/mobile/raceScheduleResult/schePreview', {
      orgCode: common.orgCode,
      gameId,
    })
  }

  return reactive({ orderByType, rankingList, scheduleList, getRankingList, getSchedules })
}
