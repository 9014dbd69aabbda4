import { readStored, store } from '@/platform/phone/storage'
import type { RaceSchedule, ScoringRecord, Seat } from '@/records/timeScoring'
import { countsSince, phaseIn, type Phase } from './side'

/**
 * Which run something is of: a schedule that was reset may run again, on another phone too. Its side's start says so, as
 * the server has it, since the phone's clock may be put back.
 */
interface OfRun {
  startTime: number
}

/** A project's options after a tap. */
interface Marks extends OfRun {
  at: number
  records: ScoringRecord[]
}

/** What the stopwatch read when it was left; nothing while its start had no answer. */
interface Reading extends OfRun {
  ms?: number
}

declare module '@/platform/phone/storage' {
  interface StoredValues {
    /** When a console was left while its stopwatch ran. */
    scheduleTimeSet: Partial<Record<string, number>>
    /** For every side that was left under way, running or not: the trace that tells the server may get lost. */
    scheduleTimeLeft: Partial<Record<string, Reading>>
    /** The marks whose trace the server hasn't answered. */
    scheduleMarks: Partial<Record<string, Marks[]>>
  }
}

const isSameProject = ([one]: ScoringRecord[], [other]: ScoringRecord[]) =>
  one?.modelNo === other?.modelNo && one?.memberId === other?.memberId

/** How a side stands when its console is opened. */
interface Standing {
  phase: Phase
  ms?: number
  /** It was left under way, so the screen has not heard of its end. */
  endedAway?: boolean
}

/** What the phone keeps of a user's side: while its console is hidden or closed, and until the server has its marks. */
export function awayFrom(registerUserId: string, schedule: RaceSchedule, seat: Seat) {
  const key = `hide_${registerUserId}_${schedule.scheId}_${seat === 'host' ? 1 : 0}`
  const phase = phaseIn(schedule, seat)
  const startTime = Number(schedule[`${seat}StartTime`])
  const isOfThisRun = (kept: OfRun) => kept.startTime === startTime

  /** JSON leaves out what is undefined. */
  function write(ranAt?: number, reading?: Reading) {
    store('scheduleTimeSet', { ...readStored('scheduleTimeSet'), [key]: ranAt })
    store('scheduleTimeLeft', { ...readStored('scheduleTimeLeft'), [key]: reading })
  }

  function readReading(): Reading | undefined {
    const reading = readStored('scheduleTimeLeft')?.[key]
    return reading && isOfThisRun(reading) ? reading : undefined
  }

  const readMarks = () => (readStored('scheduleMarks')?.[key] ?? []).filter(isOfThisRun)
  const writeMarks = (marks: Marks[]) =>
    store('scheduleMarks', { ...readStored('scheduleMarks'), [key]: marks.length ? marks : undefined })

  /** The stopwatch when the console was left. */
  const timeLeft = (savedMs = 0) => Math.max(savedMs, readReading()?.ms ?? 0)

  return {
    timeLeft,
    forget: () => write(),

    keep(phase: Phase, ms: number, now: number): void {
      if (phase === 'waiting' || phase === 'finished') return write()
      // A start that is still unanswered may well have reached the server, whose record then says since when it runs.
      if (phase === 'starting') return write(now, { startTime })
      write(phase === 'running' ? now : undefined, { startTime, ms })
    },

    /** Keeps marks in place of earlier ones of their project. Call what it gives when the server has them. */
    keepMarks(records: ScoringRecord[], at: number): () => void {
      writeMarks([...readMarks().filter((each) => !isSameProject(each.records, records)), { startTime, at, records }])
      return () => writeMarks(readMarks().filter((each) => each.at !== at || !isSameProject(each.records, records)))
    },

    /** The marks that the server's record lacks. */
    unsent: (): ScoringRecord[] => (phase === 'paused' ? readMarks().flatMap(({ records }) => records) : []),

    /** How the side stands by the server's record and its saved time, and by what was kept here, which serves once. */
    take(savedMs: number | undefined, now: number): Standing {
      const ranAt = readStored('scheduleTimeSet')?.[key]
      const reading = readReading()
      const ms = timeLeft(savedMs)
      write()
      writeMarks([])
      if (!reading) return { phase, ms: savedMs }
      if (phase !== 'paused') return { phase, ms: savedMs, endedAway: phase === 'finished' }
      if (!ranAt) return { phase, ms }
      const isFresh = reading.ms === undefined && savedMs === undefined
      const since = (isFresh && countsSince(schedule, seat)) || ranAt
      return { phase: 'running', ms: ms + Math.max(0, now - since) }
    },
  }
}
