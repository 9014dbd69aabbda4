import { readStored, store } from '@/platform/phone/storage'
import type { RaceSchedule, Seat } from '@/records/timeScoring'
import { millisOf, phaseIn, type Phase, type Side } from './side'

declare module '@/platform/phone/storage' {
  interface StoredValues {
    /** When a console was left while its stopwatch ran. */
    scheduleTimeSet: Partial<Record<string, number>>
    /** What the stopwatch read when it was left, running or not: the trace that tells the server may get lost. */
    scheduleTimeLeft: Partial<Record<string, Pick<Side, 'ms' | 'at'>>>
  }
}

/** What the phone keeps of a user's side while its console is hidden or closed. */
export function awayFrom(registerUserId: string, schedule: RaceSchedule, seat: Seat) {
  const key = `hide_${registerUserId}_${schedule.scheId}_${seat === 'host' ? 1 : 0}`

  /** JSON leaves out what is undefined. */
  function write(ranAt?: number, reading?: Pick<Side, 'ms' | 'at'>) {
    store('scheduleTimeSet', { ...readStored('scheduleTimeSet'), [key]: ranAt })
    store('scheduleTimeLeft', { ...readStored('scheduleTimeLeft'), [key]: reading })
  }

  return {
    forget: () => write(),

    keep(side: Side, now: number): void {
      if (side.phase === 'waiting' || side.phase === 'finished') return write()
      // A start that is still unanswered may well have reached the server.
      const runs = side.phase === 'running' || side.phase === 'starting'
      write(runs ? now : undefined, { ms: millisOf(side, now), at: now })
    },

    /** How the side stands by the server's record and its saved time, and by what was kept here, which serves once. */
    take(savedMs: number | undefined, now: number): { phase: Phase; ms?: number } {
      const ranAt = readStored('scheduleTimeSet')?.[key]
      const reading = readStored('scheduleTimeLeft')?.[key]
      write()
      const phase = phaseIn(schedule, seat)
      const leftAt = ranAt ?? reading?.at
      // What was kept before the side's start is of a run that has been reset since.
      if (phase !== 'paused' || !leftAt || leftAt < Number(schedule[`${seat}StartTime`])) return { phase, ms: savedMs }
      const ms = Math.max(savedMs ?? 0, reading?.ms ?? 0)
      return ranAt ? { phase: 'running', ms: ms + Math.max(0, now - ranAt) } : { phase, ms }
    },
  }
}
