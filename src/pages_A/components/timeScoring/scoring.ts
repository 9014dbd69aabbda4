import { computed, nextTick, reactive, ref, shallowRef } from 'vue'
import { isCode } from '@/common/lib/codes'
import { pick } from '@/common/lib/pick'
import { $H, common, EARLIER_STANDS, isOk, type ChangeOptions, type RequestOptions } from '@/common/lib/request'
import { isSignedIn } from '@/common/lib/session'
import { useLoaded } from '@/composables/loaded'
import { useSubmit } from '@/composables/submit'
import { onHide, onShow, usePage, useTimers } from '@/platform/pages'
import { steadyNow } from '@/platform/phone/clock'
import { alert, confirm, toast, withLoading } from '@/platform/ui'
import type { Maybe } from '@/records/envelope'
import type { Figure } from '@/records/schedules'
import type { RaceSchedule, ScoringRecord, Seat, StartReply } from '@/records/timeScoring'
import { useStore } from '@/store'
import { awayFrom } from './away'
import type { Channel } from './channel'
import { commandsAfter } from './commands'
import { NO_MODEL, type Game } from './game'
import * as marks from './marks'
import { countsSince, isOver, isUnderWay, millisOf, notStarted, reckonTime, sideAfter, type SideEvent } from './side'

const path = '/race/mobile/raceScheduleResult'
const COUNT_DOWN = 1800

const post = <Data>(
  call: string,
  body: { scheId: string; [key: string]: unknown },
  lookUp?: ChangeOptions<Data>['lookUp'],
) => withLoading(() => $H.load<Data>('post', `${path}/${call}`, body, lookUp && { lookUp, about: body.scheId }))

const readSchedule = (gameId: string, scheId: string, options: RequestOptions) =>
  $H.record<RaceSchedule>(`${path}/detail/${encodeURIComponent(gameId)}`, scheId, options)

/** All that a console does with its side of the chosen schedule. */
export function useScoring(game: Game, channel: Channel) {
  const { seat } = channel
  const page = usePage()
  const store = useStore()
  const { pause } = useTimers()

  const side = shallowRef(notStarted)
  const scheInfo = shallowRef<Maybe<RaceSchedule>>()
  const sheets = ref<marks.Sheet[]>([])
  const counting = ref(false)
  /** Stays known when the login ends, which closes the console like any other leaving. */
  let away: ReturnType<typeof awayFrom> | undefined
  /** A give-up that the screen hears of once the record, and with it the side's time, has been read back. */
  let gaveUp: SideEvent | undefined

  /** The one way in which the side changes, and in which the screen hears of it. */
  function happen(event: SideEvent) {
    const now = steadyNow()
    const before = side.value
    const after = (side.value = sideAfter(before, event, now))
    if (!page.shown) keepSide()
    if (!isSignedIn()) return

    const playsMusic = event.type === 'started' && seat === 'host' && channel.terminalNo
    const startMusic = playsMusic ? game.audioList.findIndex(({ isDefault }) => isCode(isDefault, 1)) : -1
    if (event.type === 'finished') channel.audioPlayingIndex = -1
    const commands = commandsAfter({ event, before, after, now }, { seat, schedule: scheInfo.value, startMusic })
    for (const [name, params] of commands) {
      const sending = channel.setContextCommnd(name, params, event.type !== 'cast')
      if (name === 'playAudio') void channel.showPlaying('audioPlayingIndex', startMusic, sending)
    }
  }

  const keepSide = () => away?.keep(side.value.phase, millisOf(side.value, steadyNow()), Date.now())

  const keptOf = (schedule: RaceSchedule) => awayFrom(store.userInfo.user?.registerUserId ?? '', schedule, seat)

  const detail = useLoaded(async ({ gameId = '' }, options) => {
    if (!channel.scheId) return null
    await game.modelsKnown
    const read = () => readSchedule(gameId, channel.scheId, options)
    const schedule = await withLoading(async () => {
      const found = await read()
      return found && (await sendUnsent(found, options)) ? read() : found
    })
    if (!options.signal?.aborted) initTeam(schedule)
    return schedule
  })

  function initTeam(schedule: Maybe<RaceSchedule>) {
    const type = scheInfo.value ? 'read' : 'chosen'
    scheInfo.value = schedule
    if (!schedule) return
    const place = { schedule, seat }
    sheets.value = marks.sheetsOf(place, game.projectList, game.isTeam)
    away = keptOf(schedule)
    // Its start got no answer: this record is the answer.
    if (side.value.phase === 'starting') keepSide()
    const { endedAway, ...standing } = away.take(marks.savedTime(place, game.projectTime), Date.now())
    happen({ type, ...standing })
    if (endedAway) happen({ type: 'finished' })
    if (side.value.phase === 'running') void trace()
    tellGiveUp()
  }

  function tellGiveUp() {
    if (gaveUp) happen(gaveUp)
    gaveUp = undefined
  }

  /** After a change that couldn't be read back, the record at hand is no longer one to score on. */
  const ready = computed(() => (detail.failed || detail.loading ? undefined : scheInfo.value))

  function choose(scheId: string, terminalNo: Figure) {
    away = gaveUp = scheInfo.value = undefined
    sheets.value = []
    channel.scheId = scheId
    if (terminalNo) channel.connect(String(terminalNo))
    happen({ type: 'cleared' })
    void detail.reload()
  }

  const timing = (schedule: RaceSchedule, of = side.value): ScoringRecord[] =>
    game.projectTime ? [marks.timingRecord({ schedule, seat }, game.projectTime, reckonTime(of, steadyNow()))] : []

  /** A refusal is an answer too: only without one does this fail. It says nothing then, since nobody has to try again. */
  async function sendTrace(records: ScoringRecord[], options: RequestOptions) {
    const { terminalNo, scheId } = channel
    const reply = await $H.post(`${path}/trace`, { terminalNo, records, scheId }, { ...options, silent: true })
    if (!isOk(reply)) toast(reply.msg)
  }

  /** Tells the server the time, and with it these options. */
  async function trace(options: ScoringRecord[] = []) {
    if (!scheInfo.value || !isUnderWay(side.value) || !isSignedIn()) return
    const records = [...timing(scheInfo.value), ...options]
    if (!records.length) return
    const forget = options.length ? away?.keepMarks(options, Date.now()) : undefined
    await sendTrace(records, { keepalive: true })
    forget?.()
  }

  /** Marks without an answer reach the server before its records replace them. Gives whether there were any. */
  async function sendUnsent(schedule: RaceSchedule, options: RequestOptions): Promise<boolean> {
    const kept = keptOf(schedule)
    const unsent = kept.unsent()
    if (!unsent.length) return false
    const ms = kept.timeLeft(marks.savedTime({ schedule, seat }, game.projectTime))
    await sendTrace([...timing(schedule, { phase: 'paused', ms, at: 0 }), ...unsent], options)
    return true
  }

  function setScore(sheet: marks.Sheet, project: marks.ProjectSet, option: marks.OptionEntry) {
    if (isOver(side.value)) return toast('该赛程已结束')
    if (!scheInfo.value || !isUnderWay(side.value)) return toast('该赛程尚未开始')
    if (isCode(option.modelEnabled, 0)) return
    marks.setScore(project, option)
    if (marks.endsRun(sheets.value, project)) happen({ type: 'paused' })
    void trace(marks.traceRecords({ schedule: scheInfo.value, seat }, sheet, project))
  }

  function switchPauseStatus() {
    if (side.value.phase !== 'paused') return happen({ type: 'paused' })
    void trace()
    happen({ type: 'resumed' })
  }

  const seatNo = (schedule: RaceSchedule, of = seat) => ({ [`${of}SeatNo`]: schedule[`${of}SeatNo`] })

  function sideFields(schedule: RaceSchedule) {
    return {
      ...pick(schedule, 'orgCode', 'merchNo', 'stageCode', 'groupCode', 'gameId', 'scheId'),
      ...seatNo(schedule),
      useClientResult: 1,
      terminalNo: channel.terminalNo,
      [`${seat}TeamId`]: schedule[`${seat}TeamId`],
    }
  }

  const readAgain = ({ gameId, scheId }: RaceSchedule) => readSchedule(gameId, scheId, { silent: true })

  /** Gives false when the page was left before its end. */
  async function countDown(): Promise<boolean> {
    happen({ type: 'counting' })
    counting.value = true
    await pause(COUNT_DOWN)
    const stayed = counting.value
    counting.value = false
    return stayed
  }

  async function gameStart(schedule: RaceSchedule) {
    if (!game.projectTime) return toast(NO_MODEL)
    await post('startGameCheck', { gameId: schedule.gameId, scheId: schedule.scheId, ...seatNo(schedule) })
    if (!page.shown || (seat === 'host' && !(await countDown()))) return
    const body = { ...sideFields(schedule), [`${seat}StartTime`]: Date.now() }
    away = keptOf({ ...schedule, ...body })
    happen({ type: 'starting' })
    const lookUp = async () => {
      const found = await readAgain(schedule).catch((error) => {
        detail.failed = true
        throw error
      })
      const startTime = found && countsSince(found, seat)
      if (!startTime) return undefined
      // That of the tap which the server has heard; it may be an earlier one.
      away = keptOf(found)
      return { startTime, nowTime: Date.now() }
    }
    await post<Maybe<StartReply>>('start', body, lookUp).then(
      (reply) => happen({ type: 'started', reply }),
      // Without an answer, and without the schedule, nobody knows yet whether the side runs.
      () => detail.failed || happen({ type: 'cleared' }),
    )
  }

  async function finish(schedule: RaceSchedule) {
    if (!game.projectTime) return toast(NO_MODEL)
    const was = side.value.phase
    const choices = marks.choicesIn(sheets.value)
    happen({ type: 'finishing' })
    const body = {
      ...sideFields(schedule),
      records: [...marks.allRecords({ schedule, seat }, sheets.value), ...timing(schedule)],
      [`${seat}TotalScore`]: marks.scoreComplete(sheets.value, reckonTime(side.value, steadyNow())),
      [`${seat}EndTime`]: Date.now(),
    }
    const lookUp = async () => {
      const found = await readAgain(schedule)
      if (!found?.[`${seat}EndTime`]) return undefined
      // That of the tap which the server has heard; it may be an earlier one.
      const place = { schedule: found, seat }
      const choices = marks.choicesIn(marks.sheetsOf(place, game.projectList, game.isTeam))
      return { ms: marks.savedTime(place, game.projectTime), choices }
    }
    const saved = await post<Maybe<{ ms?: number; choices?: string }>>('finish', body, lookUp).catch((error) => {
      happen({ type: 'finishRefused', was })
      throw error
    })
    happen({ type: 'finished', ms: saved?.ms })
    const stands = (saved?.choices ?? choices) === choices
    await tellAndRead(stands ? '赛程已结束!' : EARLIER_STANDS)
  }

  async function giveUp(schedule: RaceSchedule, both: boolean) {
    const endTime = Date.now()
    if (!(await confirm(both ? '确认两队弃赛?' : '确认本队弃赛?'))) return
    const seats: Seat[] = both ? ['host', 'guest'] : [seat]
    const fields = seats.map((of) => ({ ...seatNo(schedule, of), [`${of}EndTime`]: endTime }))
    const keys = { orgCode: common.orgCode, gameId: schedule.gameId, scheId: schedule.scheId }
    const lookUp = async () => {
      const found = await readAgain(schedule)
      if (!found || !seats.every((of) => found[`${of}EndTime`])) return undefined
      return (marks.savedTime({ schedule: found, seat }, game.projectTime) ?? 0) / 1000
    }
    const time = await post<Figure>('giveUp', Object.assign(keys, ...fields), lookUp)
    happen({ type: 'cleared' })
    gaveUp = both ? { type: 'bothGaveUp', time } : { type: 'gaveUp' }
    await tellAndRead('弃赛成功!')
    // A closed console reads nothing more, and the screen's stopwatch must not run on.
    if (page.closed) tellGiveUp()
  }

  async function reset(schedule: RaceSchedule) {
    if (!(await confirm('确认重置该赛程?'))) return
    await post('reset', { scheId: schedule.scheId, ...seatNo(schedule) })
    happen({ type: 'reset' })
    await tellAndRead('重置成功!')
  }

  async function tellAndRead(message: string) {
    if (page.closed) return
    void alert(message)
    await detail.reload()
  }

  // One at a time, so that no answer meets another state or schedule than its request has left.
  const { busy, submit } = useSubmit(async (work: (schedule: RaceSchedule) => Promise<void>) => {
    if (ready.value) await work(ready.value)
  })

  onHide(async () => {
    counting.value = false
    keepSide()
    // A console that is closing says so first.
    await nextTick()
    trace()
    happen({ type: 'left' })
  })

  onShow(() => {
    away?.forget()
    if (side.value.phase === 'running') void trace()
  })

  return reactive({
    side,
    scheInfo,
    ready,
    sheets,
    detail,
    counting,
    busy,
    choose,
    setScore,
    switchPauseStatus,
    score: computed(() => marks.sumOf(sheets.value)),
    start: () => submit(gameStart),
    finish: () => submit(finish),
    giveUp: (both: boolean) => submit((schedule) => giveUp(schedule, both)),
    reset: () => submit(reset),
    castScore: () => (scheInfo.value ? happen({ type: 'cast' }) : toast('请先选择赛程')),
  })
}

export type Scoring = ReturnType<typeof useScoring>
