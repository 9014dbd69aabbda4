/*
 * Tests the rules of one side's stopwatch and what follows from them elsewhere. Events are folded
 * through sideAfter with made-up clock values, so times come out exact without waiting. The same
 * transitions are then fed to commandsAfter to see what the screen is told, and to awayFrom to see
 * what a reopened console recovers. The last group works on real stored keys, which are cleared
 * before each case.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { readStored, removeStored, store } from '@/platform/phone/storage'
import type { RaceSchedule, ScoringRecord, Seat } from '@/records/timeScoring'
import { awayFrom } from './away'
import { commandsAfter } from './commands'
import {
  countsSince,
  millisOf,
  notStarted,
  phaseIn,
  reckonTime,
  sideAfter,
  type Phase,
  type Side,
  type SideEvent,
} from './side'

const schedule = (fields: Partial<RaceSchedule>): RaceSchedule => ({
  scheId: 'S1',
  scheSort: 1,
  gameId: 'G1',
  orgCode: '1',
  merchNo: 'M1',
  stageCode: 1,
  groupCode: '',
  status: 1,
  matchTime: null,
  startTime: null,
  ...fields,
})

/**
 * The stopwatch read ten seconds at clock 0, except for a side that has not begun. A running side
 * therefore reads 30 000 ms at clock 20 000, any other still 10 000 or 0.
 */
const at10 = (phase: Phase): Side => ({ phase, ms: phase === 'waiting' ? 0 : 10_000, at: 0 })

// The head start is rounded to the nearest tenth, not cut: 940 becomes 900 ms and 960 becomes
// 1000. Starting and reading both happen at 77, so no further time is added.
test.each([
  [940, 0.9],
  [960, 1],
  [12_345, 12.3],
])('a start %i ms after that of the schedule begins at %d', (later, time) => {
  const side = sideAfter(notStarted, { type: 'started', reply: { startTime: '5000', nowTime: 5000 + later } }, 77)
  expect(reckonTime(side, 77)).toBe(time)
})

test('the time goes by the clock and is cut to tenths; pauses and the wait for a refused finish do not count', () => {
  // From 1000 to 3060 run 2060 ms, and from 9000 to 10 060 another 1060, which makes 3120. The
  // wait until 15 000 adds nothing. At 15 079 the sum is 3199, still 3.1, and one millisecond
  // later it is 3200.
  const steps: [number, SideEvent][] = [
    [1000, { type: 'started', reply: null }],
    [3060, { type: 'paused' }],
    [9000, { type: 'resumed' }],
    [10_060, { type: 'finishing' }],
    [15_000, { type: 'finishRefused', was: 'running' }],
  ]
  const side = steps.reduce((before, [now, event]) => sideAfter(before, event, now), notStarted)
  expect([15_000, 15_079, 15_080].map((now) => reckonTime(side, now))).toEqual([3.1, 3.1, 3.2])
})

// Status decides first: 0 means waiting even with a start time, and 2 means finished without any
// times. Under status 1 only the host's own times matter, and a started side reads as paused
// because the record can't tell whether its stopwatch runs.
test.each<[Partial<RaceSchedule>, Phase]>([
  [{ status: 0, hostStartTime: 5 }, 'waiting'],
  [{ status: '1', hostStartTime: 5, guestEndTime: 9 }, 'paused'],
  [{ status: 1, guestStartTime: 5 }, 'waiting'],
  [{ status: 1, hostEndTime: 9 }, 'finished'],
  [{ status: '2' }, 'finished'],
])('by %j the host is %s', (fields, phase) => expect(phaseIn(schedule(fields), 'host')).toBe(phase))

// The other side's start counts only if it came before the guest's own and that side had not ended
// by then: 3000 < 5000 < 6000 gives 3000, but an end at 4000 leaves 5000.
test.each<[string, Partial<RaceSchedule>, number | undefined]>([
  ['its own start', { guestStartTime: 5000, hostStartTime: 7000 }, 5000],
  ['that of the other, which ran already', { guestStartTime: '5000', hostStartTime: '3000', hostEndTime: 6000 }, 3000],
  ['its own, after the other has ended', { guestStartTime: 5000, hostStartTime: 3000, hostEndTime: 4000 }, 5000],
  ['nothing before it has started', { guestStartTime: null, hostStartTime: 3000 }, undefined],
])('a side counts from %s', (_, fields, since) => expect(countsSince(schedule(fields), 'guest')).toBe(since))

describe('the screen', () => {
  // Event and reading share clock 0, so no time passes between the state before and the state
  // after.
  function told(seat: Seat, phase: Phase, event: SideEvent) {
    const before = at10(phase)
    const change = { event, before, after: sideAfter(before, event, 0), now: 0 }
    return commandsAfter(change, { seat, schedule: schedule({}), startMusic: -1 })
  }

  // Only the names and order of the commands are compared. An event that leaves the side
  // unchanged, such as pausing a paused one, yields none, and neither does a finish that is still
  // being requested.
  test.each<[Seat, Phase, SideEvent, string[]]>([
    ['host', 'waiting', { type: 'chosen', phase: 'running' }, ['switchScore', 'reckonTimeStatus']],
    ['guest', 'waiting', { type: 'chosen', phase: 'paused' }, ['reckonTimeStatus']],
    ['guest', 'waiting', { type: 'chosen', phase: 'waiting' }, []],
    ['host', 'paused', { type: 'paused' }, []],
    ['host', 'running', { type: 'finishing' }, []],
    ['guest', 'finishing', { type: 'finishRefused', was: 'running' }, ['reckonTimeStatus']],
    ['host', 'running', { type: 'reset' }, ['switchScore', 'reckonTimeStatus']],
    ['guest', 'finished', { type: 'gaveUp' }, ['switchScore', 'finishGame']],
    ['host', 'finished', { type: 'left' }, ['reckonTimeStatus']],
    ['guest', 'finished', { type: 'left' }, []],
  ])('hears from a %s that is %s, on %j: %j', (seat, phase, event, names) =>
    expect(told(seat, phase, event).map(([name]) => name)).toEqual(names),
  )

  test('is not told that a side runs which has not started, though the other has', () => {
    const phase = phaseIn(schedule({ guestStartTime: 5 }), 'host')
    // The default empty tuple lets the test fail on its expectation, not on destructuring, if no
    // command comes.
    const [[, params] = []] = told('host', 'waiting', { type: 'chosen', phase })
    expect(params).toMatchObject({ reckonTime1Status: false, reckonTime1: 0, reckonTime2Status: -1, reckonTime2: -1 })
  })
})

describe('a console that is opened again', () => {
  const started = schedule({ hostStartTime: 1000 })
  beforeEach(() => removeStored('scheduleTimeSet', 'scheduleTimeLeft', 'scheduleMarks'))

  test.each<[string, Phase, RaceSchedule, number | undefined, object]>([
    ['runs on, though the last trace was lost', 'running', started, 4000, { phase: 'running', ms: 35_040 }],
    ['stays paused at the time it was left', 'paused', started, 4000, { phase: 'paused', ms: 10_000 }],
    ['takes a later time from another phone', 'paused', started, 14_000, { phase: 'paused', ms: 14_000 }],
    ['runs since its start, which got no answer', 'starting', started, undefined, { phase: 'running', ms: 24_040 }],
    [
      'starts no side that has ended, and knows that the screen has not heard of it',
      'running',
      schedule({ hostStartTime: 1000, hostEndTime: 9 }),
      4000,
      { phase: 'finished', ms: 4000, endedAway: true },
    ],
    ['nor one that was reset', 'running', schedule({ status: 0 }), 0, { phase: 'waiting', ms: 0 }],
    ['nor another run', 'running', schedule({ hostStartTime: 999 }), 500, { phase: 'paused', ms: 500 }],
  ])('%s', (_, phase, record, saved, expected) => {
    // An entry under a foreign key has to survive both keeping and taking.
    store('scheduleTimeSet', { hide_7_S2_1: 3 })
    // Kept at 20 000 and taken at 25 040, a running side gains 5040 on its 30 000 and reads 35
    // 040. The side that was starting reads 24 040, which is 25 040 less its start at 1000.
    awayFrom('7', started, 'host').keep(phase, millisOf(at10(phase), 20_000), 20_000)
    expect(awayFrom('7', record, 'host').take(saved, 25_040)).toEqual(expected)
    expect(readStored('scheduleTimeSet')).toEqual({ hide_7_S2_1: 3 })
  })

  test('has the marks that the server lacks, the latest of each project, and none of another run', () => {
    const mark = (modelNo: number, singleScore: number): ScoringRecord[] => [
      {
        modelNo,
        singleScore,
        modelMeasure: 1,
        modelValue: 1,
        orgCode: '',
        gameId: '',
        scheId: '',
        teamId: '',
        seatNo: '',
      },
    ]
    const kept = awayFrom('7', started, 'host')
    const first = kept.keepMarks(mark(1, 2), 5000)
    kept.keepMarks(mark(1, 3), 6000)
    const other = kept.keepMarks(mark(2, 1), 7000)
    // Each returned function settles just the mark it was returned for: the first score of project
    // 1 was already replaced by 3, so settling it must not drop the later one.
    first()
    other()
    expect(kept.unsent()).toEqual(mark(1, 3))
    expect(awayFrom('7', schedule({ hostStartTime: 999 }), 'host').unsent()).toEqual([])
  })
})
