/*
 * Answers the calls with which phones run a race: listing games and schedules, starting, scoring
 * and finishing a side, and driving the screens. A call that changes a match goes through
 * openMatch, then settles the seat, before anything is written. It then changes the match inside
 * its draw, and where an end time is set or cleared it calls advance to seat the next stage.
 * Separately, hosted remembers which match a host has chosen, and a terminal remembers who holds
 * it; together they lead a guest's commands to a screen.
 */
import type { ScoringRecord, SideRequest, StartReply, Transmission } from '@/records/timeScoring'
import { pick } from '../../../src/common/lib/pick'
import { area, type Call } from '../../core/area'
import { paged, pagedAs, refuse } from '../../core/envelope'
import { fits } from '../../core/filters'
import { filled, needs, present, rowsOf, textOf } from '../../core/forms'
import type { Person } from '../../world/people'
import { orgCode } from '../../world/sample-people'
import { isStaff, siteInView, worksFor } from '../../world/staff'
import { receive, release, terminalByNo, terminalOf, terminals } from '../../world/terminals'
import { drawOf, gameRecord, games, hasEnded, timeRecords } from './data'
import {
  advance,
  groupRanking,
  save,
  scheduleRecord,
  seats,
  wholeRanking,
  type Draw,
  type Match,
  type Side,
} from './matches'
import { modelRoots, scoreModels, settings, stageNames } from './settings'

const schedules = '/race/mobile/raceScheduleResult'
const TERMINAL_GONE = 720
/** The time, in seconds, of a side that gives up. */
const TIME_LIMIT = 180

const checkStaff = (user: Person) => isStaff(user) || refuse('您暂无权限')

const gameIds = games.map(({ gameId }) => gameId)
const gameOf = (gameId: unknown) => games.find((each) => each.gameId === gameId)

function gameFor(user: Person, gameId: unknown) {
  const game = gameOf(gameId) ?? refuse('赛事不存在')
  return worksFor(user, game.merchNo) ? game : refuse('您暂无权限')
}

/** A schedule's id begins with its game's. */
function matchFor(user: Person, scheId: unknown) {
  // RG107-1-1 gives RG107. The rights are checked on that game before the match is looked up, so a
  // user of another site gets the same answer whether the schedule exists or not.
  const game = gameFor(user, textOf(scheId).split('-')[0])
  const draw = drawOf(game)
  return { game, draw, match: draw.matches.find((each) => each.scheId === scheId) ?? refuse('赛程不存在') }
}

/** The same for a change. */
function openMatch(user: Person, scheId: unknown) {
  // A later stage has empty seats until advance fills them; such a match can be read through
  // matchFor but not changed or chosen.
  const found = matchFor(user, scheId)
  if (hasEnded(found.game)) refuse('该赛事已结束，无法操作')
  return found.match.host.team && found.match.guest.team ? found : refuse('该赛程的队伍尚未确定')
}

const seatsIn = (match: Match, body: Partial<SideRequest>) =>
  seats.filter((seat) => body[`${seat}SeatNo`] === match[seat].seatNo)

/** The side that a request is for: of its fields, only that side's are read. */
function ownSide({ user, body }: Call<SideRequest>) {
  const found = openMatch(user, body.scheId)
  const [seat, second] = seatsIn(found.match, body)
  return seat && !second ? { ...found, seat, side: found.match[seat] } : refuse('席位有误')
}

/** What a start and a finish repeat of their schedule, and when they happened. */
function needsSchedule(
  body: Partial<SideRequest>,
  { draw, match, seat }: ReturnType<typeof ownSide>,
  time: 'StartTime' | 'EndTime',
) {
  const record = scheduleRecord(draw, match)
  needs(body, {
    ...pick(record, 'orgCode', 'merchNo', 'gameId', 'stageCode', 'groupCode', `${seat}TeamId`),
    useClientResult: 1,
    terminalNo: present,
    [`${seat}${time}`]: filled,
  })
}

function checkStart({ startTime, endTime }: Side) {
  // Without this a side that gave up before starting could still start, as it has an end but no
  // start.
  if (endTime) refuse('本队的比赛已结束')
  if (startTime) refuse('本队的比赛已开始，请重新选择赛程')
}

function checkUnderWay({ startTime, endTime }: Side) {
  if (endTime) refuse('本队的比赛已结束')
  if (!startTime) refuse('该赛程尚未开始')
}

/**
 * Rows of the other seat are dropped. A score that isn't a number becomes 0, and modelMeasure is 1
 * only for the text 1, otherwise 0.
 */
const kept = (side: Side, records: ScoringRecord[]) =>
  records
    .filter(({ seatNo }) => seatNo === side.seatNo)
    .map(({ memberId, modelNo, singleScore, modelMeasure }) => ({
      memberId: textOf(memberId),
      modelNo: textOf(modelNo),
      singleScore: Number(textOf(singleScore)) || 0,
      modelMeasure: Number(textOf(modelMeasure) === '1'),
    }))

/** Which side of which match a record is of. */
function checkRecords({ gameId }: Draw, match: Match, side: Side, records: ScoringRecord[]) {
  const place = { orgCode, gameId, scheId: match.scheId, teamId: side.team?.teamId, seatNo: side.seatNo }
  for (const record of records)
    needs(record, { ...place, modelNo: filled, modelValue: filled, singleScore: filled, modelMeasure: [0, 1] })
}

/**
 * A missing, zero or unreadable time falls back to the server's, so the result is never 0, which
 * statusOf and the checks would take for not set.
 */
const clockOf = (sent: unknown) => Number(textOf(sent)) || Date.now()

/** The schedule that each host has chosen: the guest's commands go to that host's terminal. */
const hosted = new Map<Person, Match>()
/**
 * Matches are compared as objects, so a reset has to clear the match in place; a new object would
 * cut its guest off from the screen.
 */
const screensOf = (match: Match) => terminals.filter(({ holder }) => holder && hosted.get(holder) === match)

function terminalFor(user: Person, terminalNo: unknown) {
  const terminal = terminalByNo(terminalNo)
  if (terminal && !worksFor(user, terminal.merchNo)) refuse('您暂无权限')
  return terminal?.online ? terminal : refuse('投屏设备已断开，请重新投屏', TERMINAL_GONE)
}

export default area(({ get, post }) => {
  post('/race/mobile/raceGameInfo/list', ({ user, body }) => {
    const site = siteInView(user, textOf(body.merchNo))
    needs(body, { orgCode, gameType: 1, merchNo: present })
    const found = games.filter(({ merchNo }) => fits(site, merchNo))
    return pagedAs(found, body, gameRecord)
  })

  get('/race/mobile/raceGameInfo/detail/:gameId', ({ user, params }) => gameRecord(gameFor(user, params.gameId)))

  post('/race/mobile/raceGameSettings/getSettings', ({ user, body }) => {
    checkStaff(user)
    needs(body, { type: 2, orgCode, paramCode: [...settings.keys()] })
    // Atmospheres are the same for all games.
    if (body.paramCode !== 'qxVibes') needs(body, { gameId: gameIds, merchNo: gameOf(body.gameId)?.merchNo })
    return settings.get(textOf(body.paramCode)) ?? []
  })

  post('/race/mobile/raceScoreModel/list', ({ user, body }) => {
    checkStaff(user)
    needs(body, { orgCode, merchNo: filled, modelType: 1, modelNo: modelRoots[Number(body.modelCategory)] })
    return scoreModels.get(textOf(body.modelNo)) ?? []
  })

  post('/race/mobile/raceTeam/rankingList', ({ user, body }) => {
    const game = gameFor(user, body.gameId)
    const isOfGroups = textOf(body.orderByType) === '3'
    needs(body, { orgCode, merchNo: game.merchNo, orderByType: [2, 3], stageCode: isOfGroups ? 1 : '' })
    return paged(isOfGroups ? groupRanking(drawOf(game)) : wholeRanking(drawOf(game)), body)
  })

  post(`${schedules}/getStage`, ({ user, body }) => {
    gameFor(user, body.gameId)
    return stageNames.map((name, at) => ({ stageCode: at + 1, name }))
  })

  post(`${schedules}/getSchedules`, ({ user, body }) => {
    const draw = drawOf(gameFor(user, body.gameId))
    needs(body, { orgCode, stageCode: stageNames.map((_, at) => at + 1) })
    const stage = Number(textOf(body.stageCode))
    const found = draw.matches.filter(({ stageCode }) => stageCode === stage)
    return found.length ? { [stage]: found.map((match) => scheduleRecord(draw, match)) } : {}
  })

  post(`${schedules}/schePreview`, ({ user, body }) => {
    const draw = drawOf(gameFor(user, body.gameId))
    needs(body, { orgCode })
    return draw.matches.map((match) => scheduleRecord(draw, match))
  })

  get(`${schedules}/detail/:gameId/:scheId`, ({ user, params }) => {
    const { draw, match } = matchFor(user, params.scheId)
    return draw.gameId === params.gameId ? scheduleRecord(draw, match) : refuse('赛程不存在')
  })

  post(`${schedules}/chooseSchedule`, ({ user, body }) => {
    const { game, match } = openMatch(user, body.scheId)
    needs(body, { orgCode, gameId: game.gameId, controlIdentity: ['0', '1'] })
    // A guest gets the terminal of the host that has chosen this match, or an empty text while
    // there is none. Only a host's choice is remembered.
    if (textOf(body.controlIdentity) !== '1') return screensOf(match)[0]?.terminalNo ?? ''
    hosted.set(user, match)
    return terminalOf(user)?.terminalNo ?? ''
  })

  post<SideRequest>(`${schedules}/startGameCheck`, (call) => {
    const { game, side } = ownSide(call)
    needs(call.body, { gameId: game.gameId })
    checkStart(side)
  })

  post<SideRequest>(`${schedules}/start`, (call): StartReply => {
    const own = ownSide(call)
    const { match, seat, side } = own
    checkStart(side)
    needsSchedule(call.body, own, 'StartTime')
    const nowTime = Date.now()
    // A side that joins a race counts from its start; one that runs after the other, from its own.
    const joins = seats.some((each) => match[each].startTime && !match[each].endTime)
    // Say the host starts at 1000: a guest who starts at 4000 while the host runs keeps 1000, but
    // once the host has finished it gets 4000.
    if (!joins) match.startedAt = nowTime
    // This must follow the look at who is running, or the side would find itself there and
    // startedAt would stay unset.
    side.startTime = clockOf(call.body[`${seat}StartTime`])
    // Both times are the server's, so their difference is how long the stopwatch has run, whatever
    // the phone's clock says.
    return { nowTime, startTime: match.startedAt }
  })

  post<SideRequest>(`${schedules}/trace`, ({ user, body }) => {
    const { draw, match } = openMatch(user, body.scheId)
    const records = rowsOf(body.records)
    // The first record decides the side; an empty list finds none and is refused.
    const side = [match.host, match.guest].find(({ seatNo }) => seatNo === records[0]?.seatNo) ?? refuse('席位有误')
    checkUnderWay(side)
    needs(body, { terminalNo: present })
    checkRecords(draw, match, side, records)
    save(side, kept(side, records))
  })

  post<SideRequest>(`${schedules}/finish`, (call) => {
    const own = ownSide(call)
    const { draw, match, seat, side } = own
    checkUnderWay(side)
    needsSchedule(call.body, own, 'EndTime')
    const totalScore = textOf(call.body[`${seat}TotalScore`])
    // 20 and 20.5 pass; an empty text, a sign or a second decimal doesn't. figuresOf later turns
    // this text into a number.
    if (!/^\d+(\.\d)?$/.test(totalScore)) refuse('成绩有误')
    const records = rowsOf(call.body.records)
    checkRecords(draw, match, side, records)
    // Writing starts here, after the checks, so a refused finish leaves the side as it was.
    Object.assign(side, { totalScore, endTime: clockOf(call.body[`${seat}EndTime`]) })
    save(side, kept(side, records))
    // Comes after the end time is set, as advance seats the next stage only when the matches
    // before it have ended.
    advance(draw)
  })

  post<SideRequest>(`${schedules}/giveUp`, ({ user, body }) => {
    const { game, draw, match } = openMatch(user, body.scheId)
    const named = seatsIn(match, body)
    if (!named.length) refuse('席位有误')
    // Both seats are tested before either is written, so one finished side leaves both unchanged.
    if (named.some((seat) => match[seat].endTime)) refuse('已有成绩的队伍不能弃赛')
    needs(body, { orgCode, gameId: game.gameId })
    for (const seat of named) {
      needs(body, { [`${seat}EndTime`]: filled })
      const endTime = clockOf(body[`${seat}EndTime`])
      // The records so far are replaced, not merged, and the score is stored as 180.0. The start
      // is left as it is, so it may be missing.
      Object.assign(match[seat], { endTime, totalScore: TIME_LIMIT.toFixed(1), records: timeRecords(game, TIME_LIMIT) })
    }
    advance(draw)
    return TIME_LIMIT
  })

  // The guest has no reset of its own, so the host's is for the whole schedule.
  post<SideRequest>(`${schedules}/reset`, (call) => {
    const { draw, match, seat } = ownSide(call)
    if (seat !== 'host') refuse('只有主控可以重置赛程')
    match.startedAt = undefined
    // The sides are new but the match is the same object, which hosted may still point to. The
    // teams stay, so the match can be run again at once.
    for (const each of seats) match[each] = { seatNo: match[each].seatNo, team: match[each].team, records: [] }
    // The stage is no longer complete, so the seats of the next are emptied in matches that
    // haven't begun.
    advance(draw)
  })

  post(`${schedules}/selectTerminalList`, ({ user, body }) => {
    const site = siteInView(user, textOf(body.merchNo))
    needs(body, { merchNo: site || filled, status: 1 })
    return terminals
      .filter(({ merchNo, online }) => online && fits(site, merchNo))
      .map(({ terminalNo }) => ({ terminalNo }))
  })

  // A terminal goes to whoever binds it last, or a phone that has died would keep it for ever.
  post('/race/mobile/raceGameInfo/chooseGame', ({ user, body }) => {
    // Looked up before the old terminal is released, so a refused change leaves the user with what
    // they had.
    const terminal = terminalFor(user, body.terminalNo)
    release(user)
    terminal.holder = user
  })

  post('/race/mobile/raceGameInfo/closeGame', ({ user }) => release(user))

  post(`${schedules}/goBack`, ({ user, body }) => {
    checkStaff(user)
    needs(body, { controlIdentity: ['0', '1'] })
    // A guest's return changes nothing. A host gives up both its terminal and its match, after
    // which it no longer leads the guest's commands to a screen.
    if (textOf(body.controlIdentity) !== '1') return
    release(user)
    hosted.delete(user)
  })

  post<Transmission>(`${schedules}/transmit`, ({ user, body: { terminalNo, scheId, map } }) => {
    checkStaff(user)
    if (!map?.commndType) return refuse('指令有误')
    needs(map, { equipmentType: '移动端', controlIdentityType: terminalNo ? '主控' : '客控', sendTime: filled })
    needs(map.params ?? map, { gameId: gameIds })
    // With no host on the schedule the list is empty and the command is dropped without an error.
    if (!terminalNo) return screensOf(matchFor(user, scheId).match).forEach((terminal) => receive(terminal, map))
    const terminal = terminalFor(user, terminalNo)
    if (terminal.holder && terminal.holder !== user) refuse('投屏设备已被其他主控连接', TERMINAL_GONE)
    receive(terminal, map)
  })
})
