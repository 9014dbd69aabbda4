import type { EventCard } from '@/records/mine'

/** 2010-03-05 as 2010.03.05. */
export const dotted = (date: string | null): string => date?.replaceAll('-', '.') ?? ''

/** An event by its kind, name and group; the kind is left out where the name says it. */
export function cartText({ goodsName, attrName }: EventCard, kind: string | undefined): string {
  if (!kind || !goodsName) return ''
  const saysKind = goodsName.includes(kind) || goodsName.includes('挑战赛')
  return [saysKind ? '' : kind, goodsName, attrName].filter(Boolean).join('·')
}
