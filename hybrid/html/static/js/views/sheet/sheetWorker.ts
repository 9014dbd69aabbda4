import ExcelJS from 'exceljs'
import { sheetsOf } from './workbook'

// None of these is shown, and a rule over whole columns would take minutes to read.
const ignoreNodes = ['dataValidations', 'conditionalFormatting', 'drawing', 'picture', 'extLst']

onmessage = async ({ data }: MessageEvent<ArrayBuffer>) => {
  try {
    postMessage(sheetsOf(await new ExcelJS.Workbook().xlsx.load(data, { ignoreNodes })))
  } catch (error) {
    postMessage(String(error))
  }
}
