/*
 * Loads the game named in the page's query, then its settings and score models in parallel, and
 * shares them as one reactive object. The game's type and category decide which parameter codes
 * are asked for. Scoring waits on `modelsKnown` before it reads a schedule, since saved records
 * are matched against the models.
 */
import { computed, reactive, ref, shallowRef } from 'vue'
import { isCode } from '@/common/lib/codes'
import { readJsonList, readJsonRecord } from '@/common/lib/json'
import { $H, type RequestOptions } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import { toast } from '@/platform/ui'
import type { Maybe } from '@/records/envelope'
import type {
  Atmosphere,
  Music,
  RaceGame,
  RaceGroup,
  RaceScoreModel,
  RaceSetting,
  RaceStage,
  ScreenMedium,
} from '@/records/timeScoring'

export const NO_MODEL = '缺少对应的模板配置'

/** By game type: the names of its settings, and by category the root of its score model. */
const gameTypeGettings: Partial<
  Record<string, { vibes: string; root: string; groups: string; models: Partial<Record<string, string>> }>
> = {
  1: { vibes: 'qxVibes', root: 'qxSettingsRoot', groups: 'qxRaceGroup', models: { 1: 'QXSoloRoot', 2: 'QXTeamRoot' } },
  5: { vibes: 'ttVibes', root: 'ttSettingsRoot', groups: 'ttRaceGroup', models: { 2: 'TTTeamRoot' } },
}

type StageValue = { value?: RaceStage['stageCode'] }

interface StageOption {
  paramName: string
  paramConfigJson: Maybe<string | StageValue>
}

/**
 * The config comes as JSON text or as an object already: both '{"value":3}' and { value: 3 } give
 * stage code 3.
 */
const stageOf = ({ paramName, paramConfigJson: config }: StageOption): RaceStage => ({
  stageCode: (typeof config === 'string' ? readJsonRecord<StageValue>(config) : config)?.value,
  name: paramName,
})

/** The game that a console was opened for, with its score model and what its big screen can play. */
export function useGame() {
  const gameInfo = shallowRef<Maybe<RaceGame>>()
  const models = shallowRef<RaceScoreModel[]>([])
  const LottieList = ref<Atmosphere[]>([])
  const audioList = ref<Music[]>([])
  const imageList = ref<ScreenMedium[]>([])
  const videoList = ref<ScreenMedium[]>([])
  const raceStageList = ref<RaceStage[]>([])
  const groupDict = ref<RaceGroup[]>([])

  // A placeholder until the promise below is made; its executor runs at once and puts the real
  // resolver here.
  let knowModels = () => {}
  /** Saved records can't be read before this. */
  const modelsKnown = new Promise<void>((resolve) => (knowModels = resolve))

  function loadSettings({ gameId, gameType, gameCategory, orgCode, merchNo }: RaceGame, options: RequestOptions) {
    // Undefined for a type that isn't in the table. The settings below then stay empty without a
    // request, and the missing model is toasted.
    const names = gameTypeGettings[String(gameType)]

    // `more` is spread last, so it can add to the body or override it. No code and a null answer
    // both give an empty list.
    async function settings(paramCode: Maybe<string>, more?: object) {
      if (!paramCode) return []
      const body = { type: '2', orgCode, paramCode, ...more }
      return (
        (await $H.load<Maybe<RaceSetting[]>>('post', '/race/mobile/raceGameSettings/getSettings', body, options)) ?? []
      )
    }

    // The name is set after the spread, so `paramName` wins over a name inside the JSON.
    async function getVibesSettings() {
      LottieList.value = (await settings(names?.vibes)).map(({ paramName, paramConfigJson }) => ({
        ...readJsonRecord<Atmosphere>(paramConfigJson),
        name: paramName,
      }))
    }

    // One request brings all four lists, each in the row whose `paramCode` matches.
    async function raceGameSettings() {
      const found = await settings(names?.root, { gameId, merchNo })
      const json = (code: string) => found.find(({ paramCode }) => paramCode === code)?.paramConfigJson
      audioList.value = readJsonList(json('audioOption'))
      imageList.value = readJsonList(json('picLibraryOption'))
      videoList.value = readJsonList(json('videoLibraryOption'))
      raceStageList.value = readJsonList<StageOption>(json('raceStageOption')).map(stageOf)
    }

    // The model depends on type and category: type 5 has one for category 2 but none for category
    // 1, which leads to the toast.
    async function raceScoreModelList() {
      const modelNo = names?.models[String(gameCategory)]
      const body = { modelType: gameType, modelCategory: gameCategory, modelNo, orgCode, merchNo }
      if (!modelNo) toast(NO_MODEL)
      else models.value = (await $H.load('post', '/race/mobile/raceScoreModel/list', body, options)) ?? []
      // Also reached without a model number, so that a waiting schedule is still read, with no
      // projects. Calling it again on a reload changes nothing.
      knowModels()
    }

    // Only the first row counts; its config holds the whole list of groups.
    async function getTeamGroupDict() {
      const [first] = await settings(names?.groups, { gameId, merchNo, pageSize: 999999, pageNum: 1 })
      groupDict.value = readJsonList(first?.paramConfigJson)
    }

    // Rejects with the first failure, though lists that the other requests bring are still filled
    // in.
    return Promise.all([getVibesSettings(), raceGameSettings(), raceScoreModelList(), getTeamGroupDict()])
  }

  // `gameInfo` is set before the settings are asked for, so it can be shown while they load.
  // Without a game nothing more is requested.
  const loaded = useLoaded(async ({ gameId }, options) => {
    const game = (gameInfo.value = await $H.record<RaceGame>('/race/mobile/raceGameInfo/detail', gameId, options))
    if (game) await loadSettings(game, options)
    return game
  })

  // Vue unwraps the refs here but doesn't proxy a promise, so `modelsKnown` can be awaited from
  // this object.
  return reactive({
    loaded,
    gameInfo,
    modelsKnown,
    LottieList,
    audioList,
    imageList,
    videoList,
    raceStageList,
    groupDict,
    isTeam: computed(() => isCode(gameInfo.value?.scoringType, 2)),
    projectList: computed(() => models.value.filter(({ scoreCategory }) => isCode(scoreCategory, 1))),
    projectTime: computed(() => models.value.find(({ scoreCategory }) => isCode(scoreCategory, 3))),
  })
}

export type Game = ReturnType<typeof useGame>
