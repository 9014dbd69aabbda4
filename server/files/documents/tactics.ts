/*
 * Builds a four-slide deck on basic tactics: a cover, a court diagram, a table of drills and a
 * page of charts. Slides appear in the order they are added, and those after the cover start from
 * one helper that draws the title. Positions and sizes are in inches on a slide 10 wide.
 */
import { createRequire } from 'node:module'
import type PptxGenJS from 'pptxgenjs'
import { drills, GREEN, opensStage, picture } from './content'

// Its module build isn't marked as one, which older versions of Node refuse.
const Deck: typeof PptxGenJS = createRequire(import.meta.url)('pptxgenjs')

/**
 * The library takes pictures as base64 text that opens with the MIME type.
 */
const imageData = async (kind: string) => `image/jpeg;base64,${(await picture(kind, 1)).toString('base64')}`

export async function write() {
  const deck = new Deck()
  // The calls return the slide itself, so callers go on adding to the result.
  const slide = (title: string) =>
    deck
      .addSlide()
      .addShape('rect', { x: 0.5, y: 0.42, w: 0.08, h: 0.46, fill: { color: GREEN } })
      .addText(title, { x: 0.65, y: 0.3, w: 8.5, h: 0.7, fontSize: 28, bold: true })

  const cover = deck.addSlide()
  cover.background = { color: GREEN }
  cover.addText('三对三基础战术', {
    x: 0.5,
    y: 1.7,
    w: 9,
    h: 1.2,
    fontSize: 48,
    bold: true,
    color: 'FFFFFF',
    align: 'center',
  })
  cover.addText('KORU篮球教研组', {
    x: 0.5,
    y: 3,
    w: 9,
    h: 0.6,
    fontSize: 22,
    color: 'E5F5F6',
    align: 'center',
  })

  const points = ['传球后立即向篮下切入', '弱侧队员补到弧顶', '接球先看篮，再看同伴']
  // Later objects lie on top, so the picture has to come before the ball and the arrow. Both of
  // these are centred on y 3.1, and the arrow ends at x 2.1, just short of the ball at 2.2.
  slide('传切配合')
    .addImage({ data: await imageData('court'), x: 0.5, y: 1.3, w: 5.4, h: 3.6 })
    .addShape('ellipse', {
      x: 2.2,
      y: 2.8,
      w: 0.6,
      h: 0.6,
      fill: { color: 'F08C2E' },
      line: { color: 'FFFFFF', width: 2 },
    })
    .addShape('leftArrow', { x: 1.1, y: 2.9, w: 1, h: 0.4, fill: { color: 'FFFFFF' } })
    .addText(
      points.map((text) => ({ text, options: { bullet: true, paraSpaceAfter: 12 } })),
      { x: 6.1, y: 1.3, w: 3.6, h: 3.6, fontSize: 18, valign: 'top' },
    )

  // The row after a stage's first leaves out the stage, whose cell spans both. The columns add up
  // to the width of 9, and seven rows of 0.52 from y 1.3 end at 4.94.
  slide('训练安排').addTable(
    [
      ['阶段', '内容', '要求'].map((text) => ({
        text,
        options: { bold: true, color: 'FFFFFF', fill: { color: GREEN } },
      })),
      ...drills.map(({ stage, name, aim }, at) => [
        ...(opensStage(at) ? [{ text: stage, options: { rowspan: 2 } }] : []),
        { text: name },
        { text: aim },
      ]),
    ],
    {
      x: 0.5,
      y: 1.3,
      w: 9,
      colW: [1.2, 2.2, 5.6],
      rowH: 0.52,
      fontSize: 16,
      valign: 'middle',
      border: { pt: 1, color: 'DCDFE4' },
    },
  )

  // The axis has two levels: weeks next to the bars, and seasons that each group two of them. The
  // values follow the order of the weeks.
  const weeks = [
    ['第1周', '第2周', '第1周', '第2周'],
    ['春季', '', '秋季', ''],
  ]
  const labels = ['篮下', '中距离', '弧外', '罚球']
  const rates = [
    { name: '每周上篮命中率', labels: weeks, values: [48, 55, 61, 66] },
    { name: '每周罚球命中率', labels: weeks, values: [31, 36, 44, 52] },
  ]
  // The pie uses one colour for each of its four slices, the bars one for each of the two series.
  const chartColors = [GREEN, 'F08C2E', '5B8DEF', 'A3DBDF']
  slide('命中率与出手分布')
    .addChart('bar', rates, { x: 0.5, y: 1.3, w: 5.2, h: 3.8, chartColors })
    .addChart('pie', [{ name: '出手', labels, values: [45, 20, 25, 10] }], {
      x: 5.9,
      y: 1.3,
      w: 3.7,
      h: 3.8,
      chartColors,
    })

  const bytes = await deck.write({ outputType: 'uint8array' })
  // The library's return type also allows text and other binary forms, so this check narrows it
  // and stops anything else from being passed on as a file.
  if (!(bytes instanceof Uint8Array)) throw new Error('The slides were not written.')
  return bytes
}
