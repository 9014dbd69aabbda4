import type { SysParam } from '@/records/params'

type Group = Pick<SysParam, 'value1' | 'paramName'>

/** The groups that a site holds and those that it may add. `preset` is the group to ask for when the page opens. */
export function sortGroups(groups: Group[], identityLevelGroup: string, appliedFor: string) {
  const isHeld = (value: string) => identityLevelGroup.split(',').includes(value)
  const addable = groups.filter(({ value1 }) => !isHeld(value1))
  const preset = appliedFor && !isHeld(appliedFor) ? appliedFor : (addable[0]?.value1 ?? appliedFor)
  return { held: groups.filter(({ value1 }) => isHeld(value1)), addable, preset }
}
