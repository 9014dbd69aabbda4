/*
 * Checks how marks are chosen, summed and turned into records, on one guest side with two
 * projects. Option 10 is saved as chosen, both for the team and for member b, so every test starts
 * from 0.1 already counted there. Taps change the sheets in place, which makes the order of the
 * expectations matter.
 */
import { expect, test } from 'vitest'
import type { RaceSchedule, RaceScoreModel } from '@/records/timeScoring'
import { allRecords, endsRun, scoreComplete, setScore, sheetsOf, sumOf, traceRecords, type Place } from './marks'

/**
 * Option numbers follow from the project's: project 1 has options 10 and 11, project 2 has option
 * 20.
 */
const project = (modelNo: number, ...values: string[]): RaceScoreModel => ({
  modelNo,
  modelName: `P${modelNo}`,
  scoreCategory: '1',
  children: values.map((value, at) => ({
    modelNo: modelNo * 10 + at,
    modelName: '',
    value,
    modelEnabled: 1,
    orgCode: 'O',
  })),
})
const projects = [project(1, '0.1', '12'), project(2, '0.2')]

const member = (memberId: string) => ({ memberId, memberName: memberId, teamId: 'T', gameId: 'G' })
/**
 * Text where the model has numbers, so the lookup has to match '10' with 10.
 */
const records = [{ modelNo: '10', singleScore: '0.1', modelMeasure: '1' }]
const schedule: RaceSchedule = {
  scheId: 'S',
  scheSort: 1,
  gameId: 'G',
  orgCode: 'O',
  merchNo: 'M',
  stageCode: 1,
  groupCode: '',
  status: 1,
  matchTime: null,
  startTime: null,
  guestSeatNo: 'A2',
  guestTeam: { teamId: 'T', teamName: '', records, teamMemberList: [member('a'), { ...member('b'), records }] },
}
const place: Place = { schedule, seat: 'guest' }

test('the options of a project exclude each other, and the result is the time less their sum', () => {
  const sheets = sheetsOf(place, projects, false)
  const tap = (at: number, nth: number) => {
    const set = sheets[0]!.projectSet[at]!
    setScore(set, set.children[nth]!)
    return [sumOf(sheets), scoreComplete(sheets, 10), endsRun(sheets, set)]
  }
  // The saved 0.1 and the new 0.2 must add up to exactly 0.3, which plain floating-point addition
  // misses. A choice in the last project ends the run.
  expect(tap(1, 0)).toEqual([0.3, '9.7', true])
  // 12 replaces 0.1 in the first project, making 12.2; 10 less that is below 0 and is held at 0.0.
  expect(tap(0, 1)).toEqual([12.2, '0.0', false])
  // The same tap again clears 0.2. It is the last project, but with nothing chosen the run goes
  // on.
  expect(tap(1, 0)).toEqual([12, '0.0', false])
  expect(tap(0, 1)).toEqual([0, '10.0', false])
})

test('each member has a sheet of their own, and no tap of theirs ends the run', () => {
  const sheets = sheetsOf(place, projects, true)
  const last = sheets[0]!.projectSet[1]!
  setScore(last, last.children[0]!)
  // The tap reaches only member a; member b keeps the saved 0.1.
  expect(sheets.map((sheet) => sumOf([sheet]))).toEqual([0.2, 0.1])
  expect(endsRun(sheets, last)).toBe(false)
  expect(
    allRecords(place, sheets)
      .map(({ memberId }) => memberId)
      .join(''),
  ).toBe('aaabbb')
})

test('an option that is not chosen is worth 0 in a trace, and its own value at the finish', () => {
  const [sheet] = sheetsOf(place, projects, false)
  const both = {
    orgCode: 'O',
    gameId: 'G',
    scheId: 'S',
    teamId: 'T',
    seatNo: 'A2',
    modelNo: 11,
    singleScore: 0,
    modelMeasure: 0,
  }
  // The trace's undefined `memberId` and `scheQuater` don't matter here, since `toEqual` ignores
  // undefined properties.
  expect(traceRecords(place, sheet!, sheet!.projectSet[0]!)[1]).toEqual({ ...both, merchNo: 'M', modelValue: 0 })
  expect(allRecords(place, [sheet!])[1]).toEqual({ ...both, memberId: '', modelValue: '12' })
})
