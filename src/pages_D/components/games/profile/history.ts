/*
 * Tells youth history rows apart by `businessScene`: 1 is a game, 2 a test.
 */
import { isCode } from '@/common/lib/codes'
import type { YouthHistoryRow } from '@/records/schedules'

export const isGame = ({ businessScene }: YouthHistoryRow): boolean => isCode(businessScene, 1)
export const isTest = ({ businessScene }: YouthHistoryRow): boolean => isCode(businessScene, 2)
