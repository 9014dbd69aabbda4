import type { PickerOption } from 'vant'

const units: Record<string, string> = { year: '年', month: '月', day: '日' }

/** The `formatter` of a date picker. */
export const withUnit = (column: string, option: PickerOption) => ({
  ...option,
  text: `${option.text}${units[column]}`,
})
