/*
 * Checks that scores find their heads by model number, that a score of zero differs from a missing
 * one, and that results are reduced to plain figures.
 */
import { expect, it } from 'vitest'
import type { ScoreModel } from '@/records/schedules'
import { fullScore, resultText, runningScore, scoreSheet } from './figures'

const model = (modelNo: number, modelName: string, modelCategory = '1', unit: string | null = null): ScoreModel => ({
  id: modelName,
  modelNo,
  modelName,
  modelCategory,
  unit,
  modelShortName: modelName[0]!,
})
/**
 * Category 1 makes the columns and category 2 the summary, so models 2 and 5 get no head.
 */
const models = [
  model(1, '运球'),
  model(2, '用时', '2', '秒'),
  model(3, '投篮'),
  model(4, '传球'),
  model(5, '犯规', '2'),
]

/**
 * Numbers come as text and as figures, out of order, and model 3 has no result.
 */
const side = {
  totalScore: null,
  qxScoreResultList: [
    { modelNo: '4', singleScore: 4 },
    { modelNo: 2, singleScore: 61.5 },
    { modelNo: 5, singleScore: 0 },
    { modelNo: 1, singleScore: 10 },
  ],
}

it('puts each score under its own head, in whatever order they come and whichever is missing', () => {
  const { heads, figures, summary } = scoreSheet(models)
  expect(heads).toEqual(['总得分', '运球', '投篮', '传球'])
  // The total is null and 投篮 has no result, so both read 0.
  expect(figures(side)).toEqual([0, 10, 0, 4])
  // 犯规 is left out because its score is 0. The label is the short name, here the first character
  // of 用时.
  expect(summary(side)).toEqual(['用：61.5 秒'])
})

it('shows the scores as they came when there are no models', () => {
  const { heads, figures, summary } = scoreSheet([])
  expect([heads, figures(side), summary(side)]).toEqual([[], [4, 61.5, 0, 10], []])
})

// 0 and an empty text count as given; null and undefined don't.
it.each([
  [0, 0, true, true],
  ['', 2, true, true],
  [0, null, false, true],
  [undefined, null, false, false],
])('%j against %j: a full score %s, a running one %s', (host, guest, isFull, isRunning) => {
  expect([!!fullScore([host, guest]), !!runningScore([host, guest])]).toEqual([isFull, isRunning])
})

// Further decimals are cut off and not rounded, and a text without digits becomes a dash.
it.each([
  ['12.345秒', '12.34'],
  [8.2, '8.2'],
  ['9.50', '9.50'],
  ['弃权', '-'],
  [null, '-'],
])('the result %j reads %s', (result, text) => {
  expect(resultText(result)).toBe(text)
})
