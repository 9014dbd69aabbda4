import { reactive, ref, toRefs, watch } from 'vue'
import { isCode } from '@/common/lib/codes'
import { $H, isOk } from '@/common/lib/request'
import { isSignedIn } from '@/common/lib/session'
import { onUnload, usePage } from '@/platform/pages'
import { toast, withLoading } from '@/platform/ui'
import type { CommandName, ScreenCommand, Transmission } from '@/records/timeScoring'
import { identityText, seatOf } from './identity'

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** A console to itself, for after a reload. */
    consoleChoice: { scheId: string; terminalNo: string }
  }
}

const TERMINAL_GONE = 720

/** A console's line to the big screen: its schedule and terminal, the commands, and what they have set playing. */
export function useChannel() {
  const { query, opener } = usePage()
  const { gameId, controlIdentity } = query
  const seat = seatOf(controlIdentity)

  const scheId = ref('')
  const terminalNo = ref('')
  /** Places in the game's lists; -1 for none. */
  const playing = reactive({ audioPlayingIndex: -1, videoIndex: -1 })

  opener.on('consoleChoice', (kept) => ({ scheId: scheId.value, terminalNo: terminalNo.value } = kept))
  watch([scheId, terminalNo], () =>
    opener.keep('consoleChoice', { scheId: scheId.value, terminalNo: terminalNo.value }),
  )

  let sendTime = 0

  /**
   * Gives whether the server has taken the command. Nobody waits for that before sending the next. One that follows from a
   * tap on something else is `silent` without an answer: another tap would change that again.
   */
  async function setContextCommnd(commndType: CommandName, params?: object, silent = false): Promise<boolean> {
    const terminal = terminalNo.value
    if (seat === 'host' && !terminal) return false
    // Requests may overtake each other, so no two commands share a millisecond.
    sendTime = Math.max(Date.now(), sendTime + 1)
    const map: ScreenCommand = {
      equipmentType: '移动端',
      controlIdentityType: identityText[seat],
      sendTime,
      commndType,
      params: { ...params, gameId },
    }
    const body: Transmission = seat === 'host' ? { terminalNo: terminal, map } : { scheId: scheId.value, map }
    const reply = await $H.post('/race/mobile/raceScheduleResult/transmit', body, { keepalive: true, silent })
    if (!isOk(reply)) toast(reply.msg)
    if (isCode(reply.code, TERMINAL_GONE) && terminal === terminalNo.value) terminalNo.value = ''
    return isOk(reply)
  }

  /**
   * What a command has play counts as playing at once, but not if the server doesn't take it: another tap has to send the
   * same again, and not its opposite.
   */
  async function showPlaying(list: keyof typeof playing, index: number, sending: Promise<boolean>) {
    const before = playing[list]
    playing[list] = index
    let isTaken = false
    try {
      isTaken = await sending
    } finally {
      if (!isTaken && playing[list] === index) playing[list] = before
    }
  }

  function connect(terminal: string) {
    terminalNo.value = terminal
    void setContextCommnd('connectionSuccessful')
  }

  async function chooseGame(terminal: string) {
    await withLoading(() => $H.load('post', '/race/mobile/raceGameInfo/chooseGame', { terminalNo: terminal }))
    connect(terminal)
  }

  async function closeGame() {
    await withLoading(() => $H.load('post', '/race/mobile/raceGameInfo/closeGame', {}))
    terminalNo.value = ''
  }

  onUnload(() => isSignedIn() && $H.load('post', '/race/mobile/raceScheduleResult/goBack', { controlIdentity }))

  return reactive({
    seat,
    scheId,
    terminalNo,
    ...toRefs(playing),
    setContextCommnd,
    showPlaying,
    connect,
    chooseGame,
    closeGame,
  })
}

export type Channel = ReturnType<typeof useChannel>
