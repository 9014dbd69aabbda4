/*
 * Builds a workbook with a summary sheet of the drills and a long sheet of 5000 computed records.
 * Both sheets give formulas together with their results, since ExcelJS doesn't calculate them.
 */
import ExcelJS, { type Worksheet } from 'exceljs'
import { nthOf } from '../../core/lists'
import { drills, opensStage } from './content'

const centred = { horizontal: 'center', vertical: 'middle' } as const

function addHead(sheet: Worksheet, titles: string[]) {
  sheet.addRow(titles).eachCell((cell) => (cell.style = { font: { bold: true }, alignment: centred }))
}

function addSummary(sheet: Worksheet) {
  addHead(sheet, ['U10阶段测验汇总'])
  sheet.mergeCells('A1:F1')
  addHead(sheet, ['阶段', '项目', '未达标人数', '需要补测', '测验日期', '要求'])
  sheet.getColumn('F').width = 30
  const missed = [0, 2, 5, 0, 3, 1]
  // Cutting the text to ten characters drops the time, so the cell holds midnight UTC of the day
  // twenty days ago.
  const day = new Date(new Date(Date.now() - 20 * 86_400_000).toISOString().slice(0, 10))
  for (const [at, { stage, name, aim }] of drills.entries()) {
    const row = sheet.addRow([stage, name, missed[at], missed[at]! > 0, day, aim])
    row.getCell('A').alignment = centred
    // The second drill of a stage joins its cell to the one above: index 1 lands in row 4 and
    // merges A3:A4.
    if (!opensStage(at)) sheet.mergeCells(`A${row.number - 1}:A${row.number}`)
  }
  // After two heading rows the six drills fill rows 3 to 8, so the fixed addresses here and below
  // depend on that number.
  sheet.getRow(10).values = ['合计', '', { formula: 'SUM(C3:C8)', result: missed.reduce((sum, count) => sum + count) }]
  sheet.getCell('A12').value = {
    richText: [{ text: '说明：', font: { bold: true } }, { text: '补测安排在下周六上午。' }],
  }
  sheet.mergeCells('A12:D12')
}

function addRecords(sheet: Worksheet) {
  addHead(sheet, ['学员编号', '城市', ...drills.map(({ name }) => name), '总分'])
  for (let at = 1; at <= 5000; at++) {
    // Marks follow from the row and drill alone and stay within 60 to 100. Row 1 gets 60 + 8 % 41
    // = 68 in the first drill.
    const marks = drills.map((_, drill) => 60 + ((at * (7 + 4 * drill) + (at >> drill)) % 41))
    // The heading takes row 1, so record 1 is in row 2; C to H are the six drills.
    const total = { formula: `SUM(C${at + 1}:H${at + 1})`, result: marks.reduce((sum, mark) => sum + mark) }
    sheet.addRow([
      `K${String(at).padStart(5, '0')}`,
      nthOf(['北京', '上海', '广州', '成都', '西安'], at),
      ...marks,
      total,
    ])
  }
}

export async function write() {
  const workbook = new ExcelJS.Workbook()
  addSummary(workbook.addWorksheet('汇总'))
  addRecords(workbook.addWorksheet('全国成绩'))
  return new Uint8Array(await workbook.xlsx.writeBuffer())
}
