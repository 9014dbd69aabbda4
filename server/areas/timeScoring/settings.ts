/*
 * Holds the fixed tables behind the race calls: the stages and groups, the score models and the
 * settings that a console loads by code. Position carries meaning in several of them, since stage
 * codes, model numbers and the file names of pictures and videos are counted from 1 along a list,
 * so a new entry in the middle renumbers those after it. Settings travel as JSON text, which
 * setting produces.
 */
import type { Music, RaceGroup, RaceScoreModel, RaceSetting, ScreenMedium } from '@/records/timeScoring'
import { orgCode } from '../../world/sample-people'

export const stageNames = ['小组赛', '半决赛', '决赛']

/**
 * advance takes the first entry as one table and the second as the other, so it seats teams of
 * these two only.
 */
export const groups = [
  { code: '101', label: 'A' },
  { code: '102', label: 'B' },
] satisfies RaceGroup[]

/** Each project's options with the seconds that they take off the time; one without a value is switched off. */
function scoreModel(root: string, projects: Record<string, Record<string, number | null>>): RaceScoreModel[] {
  // The second option of the first solo project gets QXSolo1-2. An option of null is sent as value
  // 0 but disabled, while a real 0, such as a missed shot, stays enabled.
  const scored = Object.entries(projects).map(([modelName, options], at) => ({
    modelNo: `${root}${at + 1}`,
    modelName,
    scoreCategory: '1',
    children: Object.entries(options).map(([modelName, value], nth) => ({
      modelName,
      orgCode,
      modelNo: `${root}${at + 1}-${nth + 1}`,
      value: String(value ?? 0),
      modelEnabled: value === null ? '0' : '1',
    })),
  }))
  return [...scored, { modelNo: `${root}Time`, modelName: '用时', scoreCategory: '3', children: [] }]
}

export const scoreModels = new Map([
  [
    'QXSoloRoot',
    scoreModel('QXSolo', {
      绕桩运球: { 干净通过: 2, 碰桩一次: 0.5, 漏桩: 0 },
      击地传球: { 一次命中: 3, 两次命中: 1.5, 传球未中: 0 },
      定点投篮: { 三分命中: null, 罚球命中: 3, 补篮命中: 1, 投篮未中: 0 },
      终点上篮: { 一次上进: 2, 补进: 0 },
    }),
  ],
  [
    'QXTeamRoot',
    scoreModel('QXTeam', {
      折返运球: { 干净通过: 1, 掉球: 0 },
      传球过圈: { 一次命中: 2, 两次命中: 1, 传球未中: 0 },
      接力上篮: { 一次上进: 1.5, 补进: 0 },
    }),
  ],
])

/** By the category of a game. */
export const modelRoots: Partial<Record<number, string>> = { 1: 'QXSoloRoot', 2: 'QXTeamRoot' }

const setting = (paramCode: string, paramName: string, config: object): RaceSetting => ({
  paramCode,
  paramName,
  paramConfigJson: JSON.stringify(config),
})

const music: Music[] = [
  '热身节拍',
  '比赛进行曲',
  '最后十秒',
  '暂停时间',
  '颁奖典礼（管弦乐完整版，含升旗与合影环节）',
].map((sourceName, at) => ({ sourceName, isDefault: at === 1 ? 1 : 0 }))

/**
 * Names are split at spaces, so none may hold one. The third picture, for instance, gets
 * still/3.jpg.
 */
const library = (names: string, address: (number: number) => string): ScreenMedium[] =>
  names.split(' ').map((name, at) => ({ name, sourceUrl: `/files/sample/${address(at + 1)}` }))

const pictures = library(
  '主视觉 赛程表 场地图 竞赛规则 合作伙伴 往届冠军 观赛须知 颁奖典礼背景板 合影',
  (n) => `still/${n}.jpg`,
)
const videos = library('开场片 规则演示 往届集锦 站点介绍 赞助商', (n) => `video/${n}.mp4`)
/**
 * These already hold JSON text and are packed again under raceStageOption, so a reader has to
 * parse twice.
 */
const stages = stageNames.map((name, at) => setting(`stage${at + 1}`, name, { value: at + 1 }))

/** By the code that a console asks for. */
export const settings = new Map([
  [
    'qxVibes',
    Object.entries({ 好球: 0, 冠军: 1, 哨声: 4, 加油: 5, 破纪录: 6, 掌声: 7 }).map(([name, icon]) =>
      setting(`vibe${icon}`, name, { icon: { url: `/files/sample/icon/${icon}.png` } }),
    ),
  ],
  [
    'qxSettingsRoot',
    [
      setting('audioOption', '音乐库', music),
      setting('picLibraryOption', '图片库', pictures),
      setting('videoLibraryOption', '视频库', videos),
      setting('raceStageOption', '赛段', stages),
    ],
  ],
  ['qxRaceGroup', [setting('qxRaceGroup', '分组', groups)]],
])
