/*
 * Computes the shapes and labels of a chart as SVG paths and positions, without touching the page.
 * `plotOf` chooses the layout by chart type, and the layouts share `axis` to turn values into
 * positions. Since y grows downwards, vertical axes run from `height - EDGE` up to `EDGE`.
 */
import type { Chart, ChartItem, CommonChart } from 'pptxtojson'

/** A chart as plain figures, in points from its upper left corner. `series` picks the colour. */
interface Plot {
  marks: { path: string; series: number; look: 'solid' | 'line' | 'area' }[]
  labels: { text: string; x: number; y: number }[]
  legend: string[]
}

interface Box {
  width: number
  height: number
}

const EDGE = 22
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)
/**
 * A missing or unreadable value counts as 0, which keeps NaN out of the paths.
 */
const valuesOf = ({ values }: ChartItem) => values.map(({ y }) => y || 0)
/**
 * `x` is an index into the labels; without a label the category gets its number, from 1.
 */
const namesOf = ({ values, xlabels }: ChartItem) => values.map(({ x }, at) => xlabels[x] ?? String(at + 1))
const figure = (value: number) => String(Number(value.toPrecision(6)))

/** Maps the values, and 0 with them, onto the stretch from `start` to `end`. */
function axis(values: number[], start: number, end: number) {
  const least = Math.min(0, ...values)
  // If all values are 0 the range would be 0, and the division would give NaN. For 5 and 10
  // between 178 and 22, the range is 10 and 5 lands at 100.
  const range = Math.max(0, ...values) - least || 1
  return (value: number) => start + ((value - least) / range) * (end - start)
}

function pie(item: ChartItem, { width, height }: Box): Plot {
  // Values 1, 1, 2 become 0.25, 0.25, 0.5; if they add up to 0, the divisor is 1.
  const shares = valuesOf(item).map((value, _, all) => value / (sum(all) || 1))
  const radius = Math.min(width, height) / 2 - EDGE
  // `turn` is a part of the full circle, clockwise from the top: 0.25 points right.
  const pointAt = (turn: number, reach = radius) => ({
    x: width / 2 + reach * Math.sin(2 * Math.PI * turn),
    y: height / 2 - reach * Math.cos(2 * Math.PI * turn),
  })
  const plot: Plot = { marks: [], labels: [], legend: namesOf(item) }
  for (const [series, share] of shares.entries()) {
    const start = sum(shares.slice(0, series))
    // Two arcs, since one can't be a whole circle.
    const [from, ...arcs] = [0, 0.5, 1].map((part) => pointAt(start + part * share)).map(({ x, y }) => `${x} ${y}`)
    // Each arc spans half a slice, so at most half the circle, and the large-arc flag can stay 0.
    const rim = arcs.map((to) => `A ${radius} ${radius} 0 0 1 ${to}`).join(' ')
    plot.marks.push({ path: `M ${width / 2} ${height / 2} L ${from} ${rim} Z`, series, look: 'solid' })
    plot.labels.push({ text: `${Math.round(100 * share)}%`, ...pointAt(start + share / 2, 0.7 * radius) })
  }
  return plot
}

/** Bars stand side by side, whichever way the deck has them; all other kinds are lines. */
function overCategories({ data, chartType }: CommonChart, first: ChartItem, { width, height }: Box): Plot {
  const names = namesOf(first)
  const step = width / names.length
  const yOf = axis(data.flatMap(valuesOf), height - EDGE, EDGE)
  const labels = names.map((text, at) => ({ text, x: (at + 0.5) * step, y: height - EDGE / 2 }))
  // The bars of a category fill 0.7 of its step. With a step of 100 and two series, each bar is 35
  // wide and shifted by -17.5 or 17.5. For other kinds 0 means no bars and no shift.
  const bar = chartType.startsWith('bar') ? (0.7 * step) / data.length : 0
  const marks = data.map((item, series): Plot['marks'][number] => {
    const shift = (series - (data.length - 1) / 2) * bar
    const points = valuesOf(item).map((value, at) => ({ x: (at + 0.5) * step + shift, y: yOf(value), value }))
    labels.push(...points.map(({ x, y, value }) => ({ text: figure(value), x, y: y - 9 })))
    if (bar)
      return {
        path: points.map(({ x, y }) => `M ${x - bar / 2} ${yOf(0)} V ${y} h ${bar} V ${yOf(0)} Z`).join(' '),
        series,
        look: 'solid',
      }
    const line = `M ${points.map(({ x, y }) => `${x} ${y}`).join(' L ')}`
    // The outline drops from the last point to the zero line and returns along it to below the
    // first point, at half a step.
    if (chartType.startsWith('area')) return { path: `${line} V ${yOf(0)} H ${step / 2} Z`, series, look: 'area' }
    return { path: line, series, look: 'line' }
  })
  return { marks, labels, legend: data.map(({ key }) => key) }
}

/**
 * The first row holds the x values shared by all the others, each of which is a series of y
 * values.
 */
function scatter([xs = [], ...rows]: number[][], { width, height }: Box): Plot {
  const xOf = axis(xs, EDGE, width - EDGE)
  const yOf = axis(rows.flat(), height - EDGE, EDGE)
  // A diamond 8 points wide and high, centred on the value.
  const dot = (y: number, at: number) => `M ${xOf(xs[at] ?? 0)} ${yOf(y) - 4} l 4 4 l -4 4 l -4 -4 Z`
  const labels = rows.flatMap((ys) => ys.map((y, at) => ({ text: figure(y), x: xOf(xs[at] ?? 0), y: yOf(y) - 12 })))
  return {
    marks: rows.map((ys, series) => ({ path: ys.map(dot).join(' '), series, look: 'solid' })),
    labels,
    legend: [],
  }
}

const isCommon = (chart: Chart): chart is CommonChart => !['scatterChart', 'bubbleChart'].includes(chart.chartType)

export function plotOf(chart: Chart, box: Box): Plot {
  if (!isCommon(chart)) return scatter(chart.data, box)
  const [first] = chart.data
  if (!first) return { marks: [], labels: [], legend: [] }
  // A pie or doughnut shows its first series alone.
  return /^(pie|doughnut)/.test(chart.chartType) ? pie(first, box) : overCategories(chart, first, box)
}
