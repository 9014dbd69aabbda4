import ExcelJS from 'exceljs'
import { plainFile } from './plainFile'
import { sheetsOf } from './workbook'

// None of these is shown, and a rule over whole columns would take minutes to read.
const ignoreNodes = [
  'dataValidations',
  'conditionalFormatting',
  'drawing',
  'picture',
  'tableParts',
  'hyperlinks',
  'autoFilter',
  'extLst',
]

onmessage = async ({ data }: MessageEvent<ArrayBuffer>) => {
  try {
    postMessage(sheetsOf(await new ExcelJS.Workbook().xlsx.load(await plainFile(data), { ignoreNodes })))
  } catch (error) {
    postMessage(String(error))
  }
}
