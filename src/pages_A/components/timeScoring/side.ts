import { isCode } from '@/common/lib/codes'
import type { Maybe } from '@/records/envelope'
import type { Figure } from '@/records/schedules'
import type { RaceSchedule, Seat, StartReply } from '@/records/timeScoring'

/** "starting" and "finishing" last from a request to its answer. */
export type Phase = 'waiting' | 'starting' | 'running' | 'paused' | 'finishing' | 'finished'

/** The side that a console scores. Its stopwatch read `ms` when `steadyNow()` said `at`. */
export interface Side {
  phase: Phase
  ms: number
  at: number
}

export type SideEvent =
  /** The server's record has come: for the first time after a choice, or again. */
  | { type: 'chosen' | 'read'; phase: Phase; ms?: number }
  | { type: 'started'; reply: Maybe<StartReply> }
  | { type: 'finishRefused'; was: Phase }
  | { type: 'bothGaveUp'; time: Figure }
  /** With its time where the answer was lost, and the record has been read in its place. */
  | { type: 'finished'; ms?: number }
  | { type: 'cleared' | 'reset' | 'starting' | 'paused' | 'resumed' | 'finishing' }
  /** These leave the side as it is; only the screen hears of them. */
  | { type: 'counting' | 'gaveUp' | 'left' | 'cast' }

export const notStarted: Side = { phase: 'waiting', ms: 0, at: 0 }

export const isUnderWay = ({ phase }: Side): boolean => phase === 'running' || phase === 'paused'
export const isOver = ({ phase }: Side): boolean => phase === 'finishing' || phase === 'finished'

export const millisOf = ({ phase, ms, at }: Side, now: number): number =>
  phase === 'running' ? ms + Math.max(0, now - at) : ms

/** The official time in seconds, cut to tenths. */
export const reckonTime = (side: Side, now: number): number => Math.floor(millisOf(side, now) / 100) / 10

/** How the server's record says that a side stands. Whether its stopwatch runs, only the phone knows. */
export function phaseIn(schedule: RaceSchedule, seat: Seat): Phase {
  if (isCode(schedule.status, 2)) return 'finished'
  if (!isCode(schedule.status, 1)) return 'waiting'
  if (schedule[`${seat}EndTime`]) return 'finished'
  return schedule[`${seat}StartTime`] ? 'paused' : 'waiting'
}

/**
 * Since when a side's stopwatch counts, by the server's record: since its start, or since that of the other side where
 * that ran already.
 */
export function countsSince(schedule: RaceSchedule, seat: Seat): number | undefined {
  const other = seat === 'host' ? 'guest' : 'host'
  const own = Number(schedule[`${seat}StartTime`])
  const first = Number(schedule[`${other}StartTime`])
  const end = Number(schedule[`${other}EndTime`]) || Infinity
  return (first && first < own && own < end ? first : own) || undefined
}

/** Both consoles count from the server's start of the schedule, to the nearest tenth. */
function headStart(reply: Maybe<StartReply>): number | undefined {
  if (!reply?.startTime || !reply.nowTime) return undefined
  return Math.max(0, Math.round((Number(reply.nowTime) - Number(reply.startTime)) / 100) * 100) || 0
}

export function sideAfter(side: Side, event: SideEvent, now: number): Side {
  const become = (phase: Phase, ms = millisOf(side, now)): Side => ({ phase, ms, at: now })
  switch (event.type) {
    case 'cleared':
    case 'reset':
      return notStarted
    case 'chosen':
    case 'read':
      return become(event.phase, event.ms)
    case 'starting':
    case 'finishing':
      return become(event.type)
    case 'finished':
      return become('finished', event.ms)
    case 'started':
      return become('running', headStart(event.reply))
    case 'paused':
      return side.phase === 'running' ? become('paused') : side
    case 'resumed':
      return side.phase === 'paused' ? become('running') : side
    case 'finishRefused':
      return become(event.was)
    default:
      return side
  }
}
