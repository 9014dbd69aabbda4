/*
 * Builds the state and handlers behind the host's casting grid. An entry's handler sends a command
 * through the channel, opens a panel of choices, or loads a preview and then opens its panel.
 * Handlers wrapped in onScreen need a bound terminal, which presentation obtains or gives up; the
 * ranking and results can be looked at without one. What is picked in a panel goes out through
 * cast, castVideo, switchMusic or castRanking. The bound terminal and the playing indexes belong
 * to the channel, so the grid follows its changes.
 */
import { computed, reactive, ref } from 'vue'
import { $H } from '@/common/lib/request'
import { useSubmit } from '@/composables/submit'
import { confirm, toast, withLoading } from '@/platform/ui'
import type { Maybe } from '@/records/envelope'
import type { CommandName } from '@/records/timeScoring'
import type { Channel } from '../channel'
import type { Game } from '../game'
import { usePreviews } from './previews'

type Panel = 'ranking' | 'results' | 'music' | 'atmospheres' | 'pictures' | 'videos'

/** What the host can do with the big screen: the entries of the grid, and the choices of the panels that they open. */
export function useOperations(game: Game, channel: Channel, castScore: () => void) {
  const send = channel.setContextCommnd
  const previews = usePreviews(game)

  /** The last one stays while its popup fades. */
  const panel = ref<Panel>()
  const panelOpen = ref(false)
  const close = () => void (panelOpen.value = false)

  function show(which: Panel) {
    panel.value = which
    panelOpen.value = true
  }

  // The terminal is looked up at each call, not when the handler is wrapped, so one wrapper stays
  // right while terminals are bound and released. Without a terminal the work is not started and
  // the host is told to choose one.
  const onScreen =
    <Args extends unknown[]>(work: (...args: Args) => unknown) =>
    (...args: Args) =>
      channel.terminalNo ? work(...args) : toast('请先选择投屏设备!')

  const terminalList = ref<string[]>([])
  const choosingTerminal = ref(false)
  const underWheel = ref<string[]>([])

  // Works as a toggle: with a terminal bound it asks for confirmation and closes the game.
  // Otherwise no terminal found gives a toast, a single one is taken at once, and two or more open
  // the chooser with the first already under the wheel.
  async function presentation() {
    if (channel.terminalNo) return (await confirm('确认关闭投屏?')) && channel.closeGame()
    const query = { merchNo: game.gameInfo?.merchNo, status: 1 }
    const found = await withLoading(() =>
      $H.load<Maybe<{ terminalNo: string }[]>>('post', '/race/mobile/raceScheduleResult/selectTerminalList', query),
    )
    terminalList.value = (found ?? []).map(({ terminalNo }) => String(terminalNo))
    const [first, second] = terminalList.value
    if (!first) return toast('暂无可用设备,无法投屏')
    if (!second) return channel.chooseGame(first)
    underWheel.value = [first]
    choosingTerminal.value = true
  }

  const offer = (which: Panel, list: unknown[], none: string) => (list.length ? show(which) : toast(none))

  function switchVideo() {
    if (channel.videoIndex < 0) return offer('videos', game.videoList, '暂无视频')
    // Index -1 stands for no video. The command is sent while the arguments are evaluated, so
    // showPlaying receives the outcome of a command already under way.
    void channel.showPlaying('videoIndex', -1, send('switchBg'))
  }

  const { submit: operationFun } = useSubmit(async (run: () => unknown) => run())
  const entry = (label: string, icon: string, run: () => unknown, isOn = false) => ({ label, icon, run, isOn })
  const command = (name: CommandName) => onScreen(() => void send(name))
  const atmospheres = onScreen(() => offer('atmospheres', game.LottieList, '暂无气氛'))
  const pictures = onScreen(() => offer('pictures', game.imageList, '暂无图片'))
  const music = onScreen(() => offer('music', game.audioList, '暂无音乐'))

  // Computed, because the first and last entries change label and state with the channel's
  // terminal and video index.
  const operationList = computed(() => {
    const isBound = Boolean(channel.terminalNo)
    const playsVideo = channel.videoIndex >= 0
    return [
      entry(isBound ? '关闭投屏' : '投屏', 'fullscreen', presentation, isBound),
      entry('切背景', 'refresh', command('switchBg')),
      entry('切视频', 'video', command('playVideo')),
      entry('切记分板', 'stopwatch', onScreen(castScore)),
      entry('加气氛', 'star', atmospheres),
      entry('切成绩', 'chart', () => previews.getSchedules().then(() => show('results'))),
      entry('切排名', 'trophy', () => previews.getRankingList().then(() => show('ranking'))),
      entry('播放图片', 'picture', pictures),
      entry('播放音乐', 'sound', music),
      entry(playsVideo ? '关闭视频' : '播放视频', playsVideo ? 'pause' : 'play', onScreen(switchVideo), playsVideo),
    ]
  })

  /** A choice that closes its panel. */
  const cast = onScreen((name: CommandName, index?: number) => {
    close()
    void send(name, { index })
  })

  const castVideo = onScreen((index: number) => {
    close()
    void channel.showPlaying('videoIndex', index, send('playVideoList', { index }))
  })

  const switchMusic = onScreen((tapped: number) => {
    // Tapping the track that plays stops it: with track 2 playing, a tap on 2 gives index -1 and
    // needPlay false, while a tap on 0 gives 0 and true.
    const index = tapped === channel.audioPlayingIndex ? -1 : tapped
    void channel.showPlaying('audioPlayingIndex', index, send('playAudio', { index, needPlay: index >= 0 }))
  })

  const { submit: castRanking } = useSubmit(async () => {
    // The success toast depends on a truthy answer to the command.
    if (await send('switchRanking', { orderByType: previews.orderByType })) toast('投屏发送成功！')
  })

  return reactive({
    operationList,
    operationFun,
    terminalList,
    choosingTerminal,
    underWheel,
    previews,
    panel,
    panelOpen,
    close,
    cast,
    castVideo,
    switchMusic,
    castRanking: onScreen(castRanking),
  })
}
