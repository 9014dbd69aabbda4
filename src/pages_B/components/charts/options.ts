/*
 * Turns prepared bars and radar axes into chart options. Both bar charts go through bars, which
 * sets the scale and labels, while braOption and itemOption supply colours, margins and font size.
 * For the radar, axisName writes the text around the rings, and radarPlace counts the lines of
 * that same text to choose a radius, so a change to the names also moves the size. Nothing is kept
 * between calls.
 */
import type { ChartOption } from '@/platform/charts/echarts'
import type { Bar, BarsData, ItemChartData, RadarAxis } from './inputs'

const TEAL = '#009BAA'
const ORANGE = 'rgb(242,151,43)'
const axisLine = { show: true, lineStyle: { color: '#999' } }

/**
 * Both colour lists go by row index, blank rows included, so they must line up with the rows they
 * are given with.
 */
interface Looks {
  colours: (string | undefined)[]
  labelColours: string[]
  fontSize: number
  hasScale: boolean
  margins: { top: number; left: number; right: number }
}

/**
 * If no row has a value above 0 the maximum falls back to 1, as an axis from 0 to 0 would have no
 * length.
 */
function bars(rows: BarsData, { colours, labelColours, fontSize, hasScale, margins }: Looks): ChartOption {
  // The longest bar leaves room for its label.
  const max = 1.3 * Math.max(0, ...rows.map((row) => row?.value ?? 0)) || 1
  return {
    grid: { ...margins, bottom: '8%', outerBoundsMode: 'same', outerBoundsContain: 'axisLabel' },
    xAxis: {
      type: 'value',
      show: hasScale,
      min: 0,
      max,
      splitNumber: 5,
      axisLine,
      splitLine: { showMaxLine: false, lineStyle: { color: '#eee' } },
      axisLabel: { color: '#666', fontSize: 13, hideOverlap: true, showMaxLabel: false },
    },
    yAxis: {
      type: 'category',
      inverse: true,
      axisLine,
      axisTick: { show: false },
      axisLabel: { interval: 0, fontSize: 13, width: 104, overflow: 'truncate' },
      data: rows.map((row, at) => ({ value: row?.label ?? '', textStyle: { color: labelColours[at] } })),
    },
    series: {
      type: 'bar',
      barCategoryGap: 0,
      label: {
        show: true,
        position: 'right',
        color: '#666',
        fontSize,
        padding: [3, 10, 10, 5],
        // The label comes from the row's text and not from the drawn value, so a missing figure
        // reads "-" though its bar is 0 long.
        formatter: ({ dataIndex }) => rows[dataIndex]?.text ?? '',
      },
      data: rows.map((row, at) => ({ value: row?.value ?? '-', itemStyle: { color: colours[at] } })),
    },
  }
}

/** Two for each item, warm and cool in turn. */
const pairColours = ['#F08300', '#FFF33F', '#008299', '#65BBB1']

export function braOption(rows: BarsData, fontSize: number): ChartOption {
  // Colours go by the place among the filled rows, so a blank row doesn't shift the pairs: mean,
  // own, blank, mean, own take colours 0, 1, none, 2, 3. indexOf compares objects by identity, so
  // two bars with equal contents still count as different.
  const filled = rows.filter(Boolean)
  return bars(rows, {
    colours: rows.map((row) => (row ? pairColours[filled.indexOf(row) % pairColours.length] : undefined)),
    labelColours: rows.map((row) => (row?.label === '最高分' ? '#000' : TEAL)),
    fontSize,
    hasScale: true,
    margins: { top: rows.length === 8 ? 30 : 25, left: 30, right: 30 },
  })
}

const warm = { colours: ['#F5A618', '#F4711A', '#C70034'], labelColours: ['#000000', '#C70034', '#F4711A'] }
const cool = { colours: ['#86D6D8', '#57AFBE', '#00897F'], labelColours: ['#000000', '#00897F', '#57AFBE'] }

/**
 * Charts are numbered from 1, so the first is cool, the second warm, and so on in turn.
 */
export const itemOption = ({ chartTitle, chartIndex, bars: rows }: ItemChartData, fontSize: number): ChartOption => ({
  ...bars(rows, {
    ...(chartIndex % 2 ? cool : warm),
    fontSize,
    hasScale: false,
    margins: { top: 30, left: 10, right: 15 },
  }),
  title: { text: chartTitle, left: 8, top: 0, textStyle: { fontSize: 13, color: '#000000' } },
})

/** With an axis straight down as well as up, names stand above and below it. */
export const isTall = ({ length }: RadarAxis[]) => length === 2 || length === 6

/** Braces would end the style that a text stands in. */
const styled = (style: string, text: string) => `{${style}|${text.replaceAll('{', '(').replaceAll('}', ')')}}`

function axisName({ name, score, standard }: RadarAxis) {
  const figure = (style: string, { label, text }: Bar) => styled(style, `${label}： ${text}`)
  // The u flag counts whole characters, so none is split between two lines. An empty name matches
  // nothing and leaves just the two figure lines.
  const lines = name.match(/.{1,7}/gu) ?? []
  return [...lines.map((line) => styled('name', line)), figure('score', score), figure('standard', standard)].join('\n')
}

interface Size {
  width: number
  height: number
}

/** What the name of an axis takes, in pixels. */
const NAME_WIDTH = 96
const LINE_HEIGHT = 16

/** Where the radar stands. On a narrow phone it gives way to the names around it. */
function radarPlace(axes: RadarAxis[], { width, height }: Size) {
  // The first two place the centre as fractions of width and height; the third is the part of the
  // smaller side that the diameter may take.
  const [across, down, share] = isTall(axes) ? [0.52, 0.48, 0.5] : [0.5, 0.55, 0.6]
  const x = across * width
  const y = down * height
  // Each axis caps the radius by the room its name needs. The first points straight up and the one
  // at half the count straight down, so these are limited by the height of their lines; with an
  // odd count no index equals the half. The others are limited sideways, through the sine of their
  // angle. Four axes in 300 by 214 with three-line names give 69.7, 54, 48.3 and 54, so 48.3 wins
  // over the share of 64.2.
  const limits = axes.map((axis, at) => {
    const nameHeight = axisName(axis).split('\n').length * LINE_HEIGHT
    if (at === 0) return y - nameHeight
    if (at === axes.length / 2) return height - y - nameHeight
    return (width - x - NAME_WIDTH) / Math.abs(Math.sin((2 * Math.PI * at) / axes.length))
  })
  return { center: [x, y], radius: Math.min((share * Math.min(width, height)) / 2, ...limits) }
}

export function radarOption(axes: RadarAxis[], size: Size): ChartOption {
  const padding = [0, 10, 5, 10]
  // Fewer than three axes span no area, so their values are dots on round rings.
  const hasArea = axes.length > 2
  // The values must keep the order of the axes, since the radar pairs them with its indicators by
  // index.
  const area = (of: 'score' | 'standard', outline: string, color: string, opacity: number) => ({
    value: axes.map((axis) => axis[of].value),
    lineStyle: { color: outline, width: 1 },
    areaStyle: { color, opacity },
    itemStyle: { color, opacity },
  })
  // Each axis has its own scale, so its larger value touches the outer ring: 7 against a standard
  // of 5 gives a maximum of 7. With both at 0 the maximum is 1.
  return {
    radar: {
      ...radarPlace(axes, size),
      indicator: axes.map((axis) => ({
        name: axisName(axis),
        max: Math.max(axis.score.value, axis.standard.value) || 1,
      })),
      shape: hasArea ? 'polygon' : 'circle',
      splitNumber: 3,
      axisNameGap: 2,
      axisName: {
        rich: {
          name: { align: 'center', fontSize: 11, color: TEAL, padding },
          score: { align: 'left', fontSize: 10, color: ORANGE, padding },
          standard: { align: 'left', fontSize: 10, color: TEAL, padding },
        },
      },
      axisLine: { show: false },
      splitLine: { lineStyle: { color: '#ccc', width: 1 } },
      splitArea: { show: false },
    },
    series: {
      type: 'radar',
      symbol: hasArea ? 'none' : 'circle',
      data: [area('score', 'rgb(240,140,19)', ORANGE, 1), area('standard', TEAL, 'rgb(75,157,142)', 0.6)],
    },
  }
}
