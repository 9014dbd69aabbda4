import { withTexts } from '@/common/lib/codes'
import type { SysParam } from '@/records/params'

const noParam: SysParam = {
  paramCode: '',
  paramName: '',
  value1: '',
  value2: '',
  value3: '',
  desc: '',
  children: [],
}

/** A parameter with all its texts and children, whatever the server has left out or sent as a number. */
export const wholeParam = (param: Partial<SysParam> | null): SysParam => ({
  ...withTexts({ ...noParam, ...param }, ['paramName', 'value1', 'value2', 'value3', 'desc']),
  children: (param?.children ?? []).map(wholeParam),
})
