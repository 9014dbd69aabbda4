/*
 * Writes a hundred-page PDF handbook, one lesson to a page. The font and three court pictures are
 * added to the book once, and the pages then refer to them, which keeps the file small. Text goes
 * through print, which writes the PDF text operators itself because the font is built by hand.
 */
import {
  beginText,
  endText,
  moveText,
  PDFDocument,
  PDFHexString,
  PDFName,
  PDFString,
  rgb,
  setFontAndSize,
  showText,
  type PDFPage,
} from 'pdf-lib'
import { nthOf } from '../../core/lists'
import { utf16Hex } from '../pdf'
import { drills, opensStage, picture } from './content'

const LESSONS = 100

/** The Chinese font that readers bring with them, so that none has to be embedded. */
function addFont({ context }: PDFDocument) {
  const BaseFont = 'STSong-Light'
  const CIDSystemInfo = { Registry: PDFString.of('Adobe'), Ordering: PDFString.of('GB1'), Supplement: 2 }
  const measures = {
    FontBBox: [0, -200, 1000, 900],
    ItalicAngle: 0,
    Ascent: 880,
    Descent: -120,
    CapHeight: 880,
    StemV: 93,
  }
  const FontDescriptor = context.register(
    context.obj({ Type: 'FontDescriptor', FontName: BaseFont, Flags: 6, ...measures }),
  )
  // W gives glyphs 1 to 95 a width of 600 thousandths of the text size; the others keep the PDF
  // default of 1000, a full square.
  const glyphs = { Type: 'Font', Subtype: 'CIDFontType0', BaseFont, FontDescriptor, CIDSystemInfo, W: [1, 95, 600] }
  return context.register(
    context.obj({ Type: 'Font', Subtype: 'Type0', BaseFont, Encoding: 'UniGB-UCS2-H', DescendantFonts: [glyphs] }),
  )
}

function print(page: PDFPage, text: string, x: number, y: number, size = 13) {
  // Nothing wraps here, so a caller has to keep its text short enough for the space.
  page.pushOperators(
    beginText(),
    setFontAndSize('Song', size),
    moveText(x, y),
    showText(PDFHexString.of(utf16Hex(text))),
    endText(),
  )
}

function drawSchedule(page: PDFPage, top: number) {
  // x and y are the lower left corner, as PDF counts upwards. At size 13 the widest column holds
  // 24 full-width characters: (320 - 8) / 13.
  const cell = (text: string, x: number, y: number, width: number, height = 34) => {
    page.drawRectangle({ x, y, width, height, borderWidth: 0.6, borderColor: rgb(0.7, 0.72, 0.75) })
    print(page, text, x + 8, y + height / 2 - 5)
  }
  for (const [at, { stage, name, aim }] of drills.entries()) {
    // With top at 320 the first row sits at y 286. Its stage cell starts one row lower, at 252,
    // and is 68 high, so it covers rows one and two.
    const y = top - 34 * (at + 1)
    if (opensStage(at)) cell(stage, 60, y - 34, 50, 68)
    cell(name, 110, y, 105)
    cell(aim, 215, y, 320)
  }
}

export async function write() {
  const book = await PDFDocument.create()
  const font = addFont(book)
  // The writer reads a picture from the start of its buffer, which a Buffer may share with others.
  const courts = await Promise.all([0, 1, 2].map(async (n) => book.embedJpg(new Uint8Array(await picture('court', n)))))
  for (let lesson = 1; lesson <= LESSONS; lesson++) {
    const page = book.addPage([595, 842])
    // Lessons count from 1 up to 100 but there are six drills, so this relies on nthOf accepting
    // an index past the end.
    const { name, aim } = nthOf(drills, lesson - 1)
    // The name has to match the one that print selects, and a page finds it only in its own
    // resources.
    page.node.setFontDictionary(PDFName.of('Song'), font)
    print(page, 'KORU篮球教练员手册', 60, 790, 11)
    page.drawRectangle({ x: 60, y: 780, width: 475, height: 2, color: rgb(0.08, 0.61, 0.65) })
    print(page, `第${lesson}课　${name}`, 60, 730, 26)
    print(page, `本课重点：${aim}。`, 60, 695, 15)
    page.drawImage(nthOf(courts, lesson), { x: 60, y: 350, width: 475, height: 317 })
    drawSchedule(page, 320)
    print(page, `${lesson} / ${LESSONS}`, 275, 50, 11)
  }
  return book.save()
}
