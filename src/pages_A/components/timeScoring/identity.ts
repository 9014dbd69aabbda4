/*
 * Any control identity but 1 is a guest; the texts go out with each command.
 */
import { isCode, type Code } from '@/common/lib/codes'
import type { Seat } from '@/records/timeScoring'

export const seatOf = (controlIdentity: Code): Seat => (isCode(controlIdentity, 1) ? 'host' : 'guest')

export const identityText: Record<Seat, string> = { host: '主控', guest: '客控' }
