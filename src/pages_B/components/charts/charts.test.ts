/*
 * Tests the path from report items to chart options: the builders in inputs shape the figures, and
 * those in options turn them into scales, colours and labels. Most expectations match only part of
 * an option, so unrelated styling may change freely.
 */
import { expect, test } from 'vitest'
import type { ItemResult, ReportItem } from '@/records/reports'
import { barsData, itemChartData, radarData } from './inputs'
import { braOption, itemOption, radarOption } from './options'

/**
 * Without a result the item counts as not measured; an empty object gives a full result with value
 * 7 and mean 5.
 */
const item = (name: string, unit: string | null, result?: Partial<ItemResult>, highestType = '1'): ReportItem => ({
  name,
  unit,
  highestType,
  titleImgUrl: null,
  koruScoreResult: result
    ? {
        singleValue: 7,
        standardScore: 5,
        fullScore: 10,
        optimumScore: 9,
        singleScore: null,
        limt: null,
        commentInfo: null,
        ...result,
      }
    : null,
})

const coloured = (...colours: (string | undefined)[]) => ({
  series: { data: colours.map((color) => ({ itemStyle: { color } })) },
})

// Blank rows are written as a bar sign, so the string shows the order of pairs and gaps. A missing
// figure reads "-" but has the value 0.
test('each bar has its own unit, also where two means are equal; an item without result has no bars', () => {
  const rows = barsData([
    item('跳绳', '次', {}),
    item('冲刺', '秒', { singleValue: '0' }),
    item('投篮', null, {}),
    item('传球', '次'),
  ])
  expect(rows.map((row) => (row ? `${row.label}${row.text}` : '|')).join(' ')).toBe(
    '均值5次 跳绳7次 | 均值5秒 冲刺0秒 | 均值5 投篮7 | 均值- 传球-',
  )
  expect(rows.at(-1)?.value).toBe(0)
})

test.each([-3, '缺考'])('a value of %o is written, but not drawn and upsets no scale', (singleValue) => {
  // Both values are drawn as 0, so the mean of 5 alone sets the scales: 1.3 × 5 = 6.5 for the bars
  // and 5 for the radar.
  const items = [item('体前屈', null, { singleValue })]
  expect(barsData(items).at(-1)).toMatchObject({ text: String(singleValue) })
  expect(braOption(barsData(items), 13)).toMatchObject({ xAxis: { max: 6.5 } })
  expect(radarOption(radarData(items), { width: 365, height: 260 })).toMatchObject({
    radar: { indicator: [{ max: 5 }] },
    series: { data: [{ value: [0] }, { value: [5] }] },
  })
})

// Blank rows take no colour and use up none. The third pair starts the four colours again.
test.each([
  [1, ['#F08300', undefined, '#FFF33F']],
  [3, ['#F08300', '#FFF33F', undefined, '#008299', '#65BBB1', undefined, '#F08300', '#FFF33F']],
])('the bars of %i items are coloured pair by pair', (length, colours) => {
  const items = Array.from({ length }, () => item('跳绳', '次', {}))
  expect(braOption(barsData(items), 13)).toMatchObject(coloured(...colours))
})

test("an item's chart tells which way the full mark lies, and its palette goes by its place", () => {
  // Passing itemChartData straight to map gives it the place as second argument, so the charts are
  // numbered 1 and 2.
  const [first, second] = [item('跳绳', '次', {}), item('冲刺', '秒', {}, '0')].map(itemChartData)
  expect(first!.bars.map(({ text }) => text)).toEqual(['≥10次', '9次', '7次'])
  expect(second!.bars[0]!.text).toBe('≤10秒')
  expect(itemOption(first!, 12)).toMatchObject(coloured('#86D6D8', '#57AFBE', '#00897F'))
  expect(itemOption(second!, 12)).toMatchObject(coloured('#F5A618', '#F4711A', '#C70034'))
})

test('an axis of the radar reaches its larger value, and is named in lines of seven with its own figures', () => {
  const items = [item('全场往返运球{上篮}', '秒', {}), item('跳绳', '次', { singleValue: 3 }), item('跳绳', '次')]
  expect(radarOption(radarData(items), { width: 365, height: 260 }).radar).toMatchObject({
    indicator: [
      { max: 7, name: '{name|全场往返运球(}\n{name|上篮)}\n{score|得分： 7秒}\n{standard|最高分： 5秒}' },
      { max: 5, name: expect.stringContaining('得分： 3次') },
      { max: 1, name: expect.stringContaining('得分： -') },
    ],
  })
})

// The first two keep their share of the smaller side, 0.6 × 260 / 2 = 78 and 0.5 × 448 / 2 = 112.
// The third is held back by the name below it.
test.each([
  [3, 365, 260, 78],
  [2, 448, 448, 112],
  [4, 300, 214, 48.3],
])('a radar of %i axes in %i by %i leaves room for its names', (length, width, height, radius) => {
  const axes = radarData(Array.from({ length }, () => item('跳绳', '次', {})))
  expect(radarOption(axes, { width, height }).radar).toMatchObject({ radius: expect.closeTo(radius) })
})
