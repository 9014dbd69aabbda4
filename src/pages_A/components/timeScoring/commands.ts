/*
 * Turns one change of a side into the big screen's commands without sending them; the caller sends
 * the list in its order. The event picks the first commands, and a stopwatch update follows when
 * the change calls for one. Both use the same reading, taken once at the change's own time.
 */
import type { Maybe } from '@/records/envelope'
import type { CommandName, RaceSchedule, Seat } from '@/records/timeScoring'
import { isOver, isUnderWay, reckonTime, type Side, type SideEvent } from './side'

type Command = [name: CommandName, params?: object]

interface Change {
  event: SideEvent
  before: Side
  after: Side
  now: number
}

interface Console {
  seat: Seat
  schedule: Maybe<Pick<RaceSchedule, 'scheId' | 'hostTeamId' | 'guestTeamId'>>
  /** The place of the music that a start plays; -1 for none. */
  startMusic: number
}

/** A stopwatch of which a command says nothing. */
const untold = [-1, -1]

/**
 * The host's pair fills the fields with 1, the guest's those with 2: a host running at 12.3 gives
 * true, 12.3, -1, -1.
 */
const stopwatches = ([reckonTime1Status, reckonTime1]: unknown[], [reckonTime2Status, reckonTime2]: unknown[]) => ({
  reckonTime1Status,
  reckonTime1,
  reckonTime2Status,
  reckonTime2,
})

/** What the big screen is told of a change of the side, in its order. */
export function commandsAfter(
  { event, before, after, now }: Change,
  { seat, schedule, startMusic }: Console,
): Command[] {
  const isHost = seat === 'host'
  const runs = after.phase === 'running'
  const own = [runs, reckonTime(after, now)]
  const times = isHost ? stopwatches(own, untold) : stopwatches(untold, own)
  const { hostTeamId, guestTeamId, scheId } = schedule ?? {}
  const switchScore = (show = false, shown = times): Command => [
    'switchScore',
    { hostTeamId, guestTeamId, scheId, show, ...shown },
  ]

  function ofEvent(): Command[] {
    switch (event.type) {
      case 'chosen':
        return isHost ? [switchScore()] : []
      case 'counting':
        return [['downCount']]
      case 'started':
        return startMusic < 0 ? [switchScore()] : [switchScore(), ['playAudio', { index: startMusic, needPlay: true }]]
      case 'finished':
      case 'gaveUp':
        return [switchScore(), ['finishGame']]
      case 'bothGaveUp':
        // Stops both stopwatches at the one time given, where the other cases leave the opposite
        // side untold.
        return [switchScore(false, stopwatches([false, event.time], [false, event.time]))]
      case 'reset':
        return [switchScore()]
      case 'cast':
        return [switchScore(true)]
      default:
        return []
    }
  }

  // Running has begun or stopped. A side that is over is left out; on 'finished', switchScore
  // carries the times anyway.
  const turned = runs !== (before.phase === 'running') && !isOver(after)
  const isDue = turned || event.type === 'left' || (event.type === 'chosen' && !isHost)
  // The stopwatch goes last, after what the event itself shows. A guest sends it only while under
  // way, a host otherwise too.
  return isDue && (isHost || isUnderWay(after)) ? [...ofEvent(), ['reckonTimeStatus', times]] : ofEvent()
}
