/*
 * Gives the schedule components one interface over two kinds of events whose server paths, field
 * names and pages differ. A component gets a `ScheduleTwin` and calls its functions without asking
 * which kind it has. `competitions` reads its plan and scores from fields of its own, while
 * `youthGames` asks the server for the plan and formats its figures. Both extend the general twin
 * of their kind, so a new difference belongs in the interface and in both objects.
 */
import { isCode } from '@/common/lib/codes'
import { urlSplicing } from '@/common/lib/files'
import { formatResult } from '@/common/lib/numbers'
import { defaultPictures } from '@/common/lib/pictures'
import { $H, type RequestOptions } from '@/common/lib/request'
import { openYouthPlayer } from '@/components/events/open'
import { navigateTo } from '@/platform/pages'
import { toast } from '@/platform/ui'
import type {
  Entrant,
  Figure,
  GroupPlan,
  MatchFacts,
  Roster,
  RosterPlayer,
  ScheduledMatch,
  Stage,
} from '@/records/schedules'
import { adult, youth, type Twin } from '../twins'
import { fullScore, runningScore, type Score } from './figures'

export interface Plan {
  stages: Stage[]
  pools: string[]
}

/** All in which the schedules of 3x3 competitions and of youth games differ. */
export interface ScheduleTwin extends Twin {
  /**
   * `matches` is a stem to which calls such as `/getSchedules` are added, `entrants` a whole path.
   */
  paths: Record<'matches' | 'entrants', string>
  pageSize: number
  /** In place of a player's missing photo. */
  noPhoto: string
  playersPerLine: number
  /**
   * Undefined means that the server had no plan, which is not the same as a plan with empty lists.
   */
  planOf: (group: GroupPlan & { attrId: string }, options: RequestOptions) => Promise<Plan | undefined>
  playersOf: (roster: Roster) => RosterPlayer[]
  /**
   * Undefined until both sides have a figure; a 0 counts as one.
   */
  scoreOf: (match: MatchFacts) => Score | undefined
  /** The score as the tab "赛程表" shows it. */
  tabScoreOf: (match: MatchFacts) => Score | undefined
  figureText: (figure: Figure) => Figure
  gotoEventDetails: (match: ScheduledMatch) => void
  getParamFun: (userId: string, goodsId: string) => void
}

export const competitions: ScheduleTwin = {
  ...adult,
  paths: {
    matches: '/koru/mobile/ththGoodsScheInfo',
    entrants: '/koru/mobile/ththTeamSignupInfo/queryAllTeamList',
  },
  pageSize: 8,
  noPhoto: defaultPictures.idPhoto,
  playersPerLine: 4,
  // The group already carries its plan, so nothing is requested and `options` goes unused.
  planOf: async (group) => ({ stages: group.ththGoodsStageInfoList ?? [], pools: group.scheduleGroup ?? [] }),
  playersOf: (roster) => roster.ththTeamUserList ?? [],
  scoreOf: (match) => fullScore([match.hostTeamScore, match.guestTeamScore]),
  // Shows a score as soon as one side has a figure, so 3 against null appears here but not through
  // `scoreOf`.
  tabScoreOf: (match) => runningScore([match.hostTeamScore, match.guestTeamScore]),
  figureText: (figure) => figure,
  // One known team is enough to open the match; with neither, a message takes the place of the
  // page.
  gotoEventDetails: ({ hostTeamSignNo, guestTeamSignNo, scheduleNo }: ScheduledMatch) =>
    hostTeamSignNo || guestTeamSignNo
      ? navigateTo('/pages_D/vivew/eventDetails/eventDetails', { scheduleNo })
      : toast('本赛程暂无球队'),
  // Takes no `goodsId`, though callers pass one for the sake of the youth games.
  getParamFun: (userId: string) => navigateTo('/pages_D/vivew/ththList/playerProfile', { userId }),
}

/**
 * Youth games are scored by the final results and not by the team scores.
 */
const finalResult = (match: MatchFacts) => fullScore([match.hostTeamFinalResult, match.guestTeamFinalResult])
const openYouthMatch = (scheduleNo: string) =>
  navigateTo('/pages_D/vivew/youthGame/eventDetails/eventDetails', { scheduleNo })

export const youthGames: ScheduleTwin = {
  ...youth,
  paths: {
    matches: '/koru/mobile/qxGoodsScheInfo',
    entrants: '/koru/mobile/qxSignupInfo/queryAllTeamList',
  },
  pageSize: 16,
  noPhoto: '/pages_D/static/image/user.png',
  playersPerLine: 5,
  // The stages and pools are asked for by `attrId`, so this can fail as any request can, unlike
  // the plan of a competition.
  async planOf({ attrId }, options) {
    const plan = await $H.load<GroupPlan | null>('post', '/koru/mobile/qxGoodsInfo/detailAdded', { attrId }, options)
    return plan ? { stages: plan.qxGoodsStageInfoList ?? [], pools: plan.scheduleGroup ?? [] } : undefined
  },
  playersOf: (roster) => roster.qxTeamUserList ?? [],
  scoreOf: finalResult,
  // Needs both results, as `scoreOf` does, but returns them formatted. Without a full score it
  // returns undefined before anything is formatted.
  tabScoreOf(match) {
    const score = finalResult(match)
    return score && [formatResult(score[0]), formatResult(score[1])]
  },
  figureText: formatResult,
  // Does nothing unless `isJump` is 1, and gives the user no message.
  gotoEventDetails({ isJump, scheduleNo }) {
    if (isCode(isJump, '1')) openYouthMatch(scheduleNo)
  },
  getParamFun: (userId, goodsId) => openYouthPlayer({ goodsId, teamSignNo: '', userId }),
}

/** A logo or a photo at the size of a line. */
export const smallPicture = (address: string | null | undefined, otherwise = ''): string =>
  urlSplicing(address, '?type=1&size=100') || otherwise

/**
 * An entrant may be a team or a single player, so the photo stands in for a missing team logo, and
 * the twin's own picture for both.
 */
export const logoOf = (twin: Twin, { teamLogo, idPhotoUrl }: Entrant): string =>
  smallPicture(teamLogo || idPhotoUrl, twin.noLogo)
