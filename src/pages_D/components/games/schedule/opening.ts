import { isCode } from '@/common/lib/codes'
import { readDate, serverNow } from '@/common/lib/time'
import type { GroupPlan } from '@/records/schedules'

export const RESULTS = 0
export const ENTRANTS = 1
export const SCHEDULE = 2

const WEEK = 604_800_000

interface OpenedEvent {
  status: number | string
  useEndTime: string | null
  goodsAttrInfoList?: ({ attrId: string } & GroupPlan)[] | null
}

/** What is most worth seeing of an event at this time: the group, the tab, and whether the last day comes first. */
export function openingOf({ status, useEndTime, goodsAttrInfoList }: OpenedEvent, attrId?: string, now = serverNow()) {
  const groups = goodsAttrInfoList ?? []
  const asked = groups.findIndex((group) => String(group.attrId) === attrId)
  const activeIndex = Math.max(0, attrId ? asked : Math.ceil(groups.length / 2) - 1)

  const isDrawn = !isCode(groups[activeIndex]?.goodsScheHaveTeam, '0')
  const tabs: Partial<Record<string, number>> = {
    4: ENTRANTS,
    5: ENTRANTS,
    7: ENTRANTS,
    8: isDrawn ? SCHEDULE : ENTRANTS,
  }
  return { activeIndex, meunIndex: tabs[status] ?? RESULTS, descending: now - readDate(useEndTime).getTime() > WEEK }
}
