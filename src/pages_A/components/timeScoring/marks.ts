import { isCode } from '@/common/lib/codes'
import { calc } from '@/common/lib/numbers'
import { pick } from '@/common/lib/pick'
import type { Maybe } from '@/records/envelope'
import type { Figure } from '@/records/schedules'
import type { RaceSchedule, RaceScoreModel, SavedRecord, ScoreOption, ScoringRecord, Seat } from '@/records/timeScoring'

export interface OptionEntry extends ScoreOption {
  /** 1 chosen. */
  modelMeasure: number
  /** Its value while it is chosen. */
  score: number
}

export interface ProjectSet {
  modelName: string
  children: OptionEntry[]
}

/** The marks of one member, or of a side that is scored as one. */
export interface Sheet {
  name: string
  teamId: string
  gameId: string
  memberId?: string
  projectSet: ProjectSet[]
}

/** Whose marks they are. */
export interface Place {
  schedule: RaceSchedule
  seat: Seat
}

const savedFor = (records: Maybe<SavedRecord[]>, modelNo: Figure) =>
  records?.find((record) => isCode(record.modelNo, modelNo ?? ''))

/** The side's sheets as the server has saved them: one for each member, or one for all. */
export function sheetsOf({ schedule, seat }: Place, projectList: RaceScoreModel[], isTeam: boolean): Sheet[] {
  const team = schedule[`${seat}Team`]
  if (!team) return []
  const projectsWith = (records: Maybe<SavedRecord[]>) =>
    projectList.map(({ modelName, children }) => ({
      modelName,
      children: (children ?? []).map((option) => {
        const saved = savedFor(records, option.modelNo)
        return { ...option, modelMeasure: Number(saved?.modelMeasure) || 0, score: Number(saved?.singleScore) || 0 }
      }),
    }))
  if (!isTeam) {
    return [
      { name: team.teamName, teamId: team.teamId, gameId: schedule.gameId, projectSet: projectsWith(team.records) },
    ]
  }
  return (team.teamMemberList ?? []).map((member) => ({
    name: member.memberName,
    ...pick(member, 'memberId', 'teamId', 'gameId'),
    projectSet: projectsWith(member.records),
  }))
}

/** The stopwatch as the server has saved it, in milliseconds; nothing while the side has no records at all. */
export function savedTime({ schedule, seat }: Place, projectTime: Maybe<RaceScoreModel>): number | undefined {
  const records = schedule[`${seat}Team`]?.records
  if (!records?.length || !projectTime) return undefined
  return Math.round(Number(savedFor(records, projectTime.modelNo)?.singleScore) * 1000) || 0
}

/** Chooses an option in place of the others of its project, or clears it when it is the chosen one. */
export function setScore({ children }: ProjectSet, option: OptionEntry): void {
  const chosen = option.modelMeasure === 1 ? undefined : option
  for (const each of children) {
    each.modelMeasure = each === chosen ? 1 : 0
    each.score = each === chosen ? Number(each.value) || 0 : 0
  }
}

/** A choice in the last project ends the run, unless other members are still to come. */
export const endsRun = (sheets: Sheet[], project: ProjectSet): boolean =>
  sheets.length === 1 &&
  sheets[0]?.projectSet.at(-1) === project &&
  project.children.some(({ modelMeasure }) => modelMeasure === 1)

const optionsOf = ({ projectSet }: Sheet) => projectSet.flatMap(({ children }) => children)

export const sumOf = (sheets: Sheet[]): number =>
  sheets.flatMap(optionsOf).reduce((sum, { score }) => calc(sum, score, '+'), 0)

/** Which options are chosen, as a text to compare. */
export const choicesIn = (sheets: Sheet[]): string =>
  sheets
    .flatMap(optionsOf)
    .map((option) => option.modelMeasure)
    .join()

/** The side's result: its time less its options, never below 0. */
export const scoreComplete = (sheets: Sheet[], time: number): string =>
  Math.max(0, calc(time, sumOf(sheets), '-')).toFixed(1)

export function timingRecord({ schedule, seat }: Place, { modelNo }: RaceScoreModel, time: number): ScoringRecord {
  return {
    ...pick(schedule, 'orgCode', 'gameId', 'scheId'),
    modelNo,
    teamId: schedule[`${seat}Team`]?.teamId,
    seatNo: schedule[`${seat}SeatNo`],
    modelValue: 0,
    singleScore: time,
    modelMeasure: 1,
  }
}

const optionRecord = ({ schedule, seat }: Place, { teamId, gameId }: Sheet, option: OptionEntry) => ({
  teamId,
  gameId,
  ...pick(option, 'orgCode', 'modelNo', 'modelMeasure'),
  scheId: schedule.scheId,
  seatNo: schedule[`${seat}SeatNo`],
  singleScore: option.score,
})

/** A project's options after a tap. */
export const traceRecords = (place: Place, sheet: Sheet, { children }: ProjectSet): ScoringRecord[] =>
  children.map((option) => ({
    ...optionRecord(place, sheet, option),
    merchNo: place.schedule.merchNo,
    memberId: sheet.memberId,
    modelValue: option.score,
    scheQuater: option.scheQuater,
  }))

/** Every option of the side, at its finish. */
export const allRecords = (place: Place, sheets: Sheet[]): ScoringRecord[] =>
  sheets.flatMap((sheet) =>
    optionsOf(sheet).map((option) => ({
      ...optionRecord(place, sheet, option),
      memberId: sheet.memberId ?? '',
      modelValue: option.value,
    })),
  )
