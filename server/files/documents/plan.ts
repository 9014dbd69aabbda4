/*
 * Builds a Word training plan from the shared drills and pictures. The small helpers make cells,
 * headings, figures and the timetable; write arranges them into two sections that share a footer,
 * adds the styles and the list definition, and packs everything into a buffer.
 */
import { Document, Footer, ImageRun, Packer, Paragraph, SymbolRun, Table, TableCell, TableRow, TextRun } from 'docx'
import type { ITableCellOptions } from 'docx'
import { drills, GREEN, opensStage, picture } from './content'

/**
 * The options are spread last, so a caller can replace the defaults as well as add a span or
 * shading.
 */
const cell = (text: string, options: Partial<ITableCellOptions> = {}) =>
  new TableCell({
    children: [new Paragraph(text)],
    verticalAlign: 'center',
    margins: { left: 120, top: 80 },
    ...options,
  })

const heading = (text: string) => new Paragraph({ text, heading: 'Heading1' })

/**
 * The width is fixed at 600, so the caller has to pass a height that suits the proportions of that
 * kind of picture.
 */
const figure = async (kind: string, height: number) =>
  new Paragraph({
    alignment: 'center',
    children: [new ImageRun({ type: 'jpg', data: await picture(kind, 1), transformation: { width: 600, height } })],
  })

/**
 * The column widths add up to the table's 9000. A row that opens a stage has four cells and the
 * next has three, because the spanning cell already fills its first column; a fourth cell there
 * would push the row too wide. The last row adds up the minutes: 15 + 15 + 20 + 10 + 20 + 25 =
 * 105.
 */
const schedule = () =>
  new Table({
    width: { size: 9000, type: 'dxa' },
    columnWidths: [1100, 2100, 4600, 1200],
    rows: [
      ['阶段', '内容', '要求', '时长'].map((text) => cell(text, { shading: { fill: 'E5F5F6' } })),
      ...drills.map(({ stage, name, aim, minutes }, at) => [
        ...(opensStage(at) ? [cell(stage, { rowSpan: 2 })] : []),
        ...[name, aim, `${minutes}分钟`].map((text) => cell(text)),
      ]),
      [cell('合计', { columnSpan: 3 }), cell(`${drills.reduce((sum, { minutes }) => sum + minutes, 0)}分钟`)],
    ].map((children) => new TableRow({ children })),
  })

export async function write() {
  const footers = {
    default: new Footer({ children: [new Paragraph({ text: 'KORU篮球教研组', alignment: 'center' })] }),
  }
  const plan = [
    new Paragraph({ text: 'U10训练计划', heading: 'Title', alignment: 'center' }),
    new Paragraph('本计划为期十二周，每周训练两次。每次课从热身开始，依次完成基础、提高和实战三个阶段。'),
    await figure('banner', 290),
    heading('一、课程安排'),
    schedule(),
  ]
  const homework = [
    heading('二、场地布置'),
    await figure('court', 400),
    heading('三、课后练习'),
    ...drills.map(
      ({ name, aim }) => new Paragraph({ text: `${name}：${aim}。`, numbering: { reference: 'homework', level: 0 } }),
    ),
    heading('四、家长确认'),
    new Paragraph({
      children: [
        new SymbolRun({ char: 'F0FE', symbolfont: 'Wingdings' }),
        new TextRun(' 已陪同练习　'),
        new SymbolRun({ char: 'F0A8', symbolfont: 'Wingdings' }),
        new TextRun(' 未完成'),
      ],
    }),
  ]
  // As word processors write them: the bullet is a sign of a font of its own.
  const bullet = { level: 0, format: 'bullet', text: '\uf0b7', style: { run: { font: 'Symbol' } } } as const
  // Font sizes count half points, so 26 is 13 points, while spacing counts twentieths of a point,
  // so 120 is 6 points.
  const styles = {
    document: { run: { size: 26 }, paragraph: { spacing: { after: 120 } } },
    title: { run: { size: 48, bold: true } },
    heading1: { run: { size: 32, bold: true, color: GREEN }, paragraph: { spacing: { before: 280, after: 160 } } },
  }
  // A Word section starts on a new page by default, so the homework part begins on a fresh one.
  const sections = [plan, homework].map((children) => ({ footers, children }))
  // The reference has to equal the one in the homework paragraphs, or they would have no bullet to
  // use.
  const numbering = { config: [{ reference: 'homework', levels: [bullet] }] }
  return Packer.toBuffer(new Document({ styles: { default: styles }, numbering, sections }))
}
