/*
 * Rules for a round of tests, and the two directions of its levels: `entryOf` turns a level into
 * the entry to store, and `levelsHeld` finds the levels again from such entries.
 */
import type { Rule } from '@/common/lib/validate'
import type { LevelEntry, TestForm, TestLevel } from '@/records/testApplications'

export const roundRights = {
  add: 'koru:apply:round:add',
  update: 'koru:apply:round:update',
  revoke: 'koru:apply:round:revoke',
}

/**
 * Built from the form because the last rule depends on it: `recommendUserType` is required only
 * while `recommendStatus` is "1".
 */
export const roundRules = ({ recommendStatus }: TestForm): Rule<keyof TestForm>[] => [
  { name: 'examName', type: 'required', errmsg: '请填写测试名称' },
  { name: 'endTime', type: 'required', errmsg: '请选择报名时间' },
  { name: 'useEndTime', type: 'required', errmsg: '请选择测试时间' },
  { name: 'cityCode', type: 'required', errmsg: '请选择举办地区' },
  { name: 'fullAddress', type: 'required', errmsg: '请填写详细地址' },
  { name: 'recommendStatus', type: 'required', errmsg: '请选择是否需要推荐' },
  { name: 'contactsTel', type: 'phone', errmsg: '请输入正确的联系电话' },
  { name: 'recommendUserType', required: recommendStatus === '1', errmsg: '请选择推荐人员类型' },
]

export const entryOf = ({ paramName, value1, paramSort }: TestLevel): LevelEntry => ({
  LevelName: paramName,
  Levelvalue: value1,
  paramSort,
})

/** The levels that stored entries stand for. A level may have been renamed since, so its value counts first. */
export function levelsHeld<Level extends TestLevel>(levels: Level[], entries: Partial<LevelEntry>[]): Level[] {
  const held = entries.map(
    ({ Levelvalue, LevelName }) =>
      levels.find(({ value1 }) => String(value1) === String(Levelvalue)) ??
      levels.find(({ paramName }) => paramName === LevelName),
  )
  // Filtering `levels` keeps their order, lists a level once even if two entries lead to it, and
  // drops entries that found none.
  return levels.filter((level) => held.includes(level))
}
