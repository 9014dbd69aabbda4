/*
 * Holds the state and the steps for entering a youth game from the event's page, for a lone
 * player, a new team or a player joining a scanned team. `kind` and `isFree` steer nearly
 * everything: which fields make up `form`, whose coupon is asked for, which check runs and whether
 * a popup confirms. `useRoad` supplies the gates and the sheet, and calls back here to load
 * players and reset the typed fields. A confirmed form then either goes to the server at once,
 * when it is free, or is handed to a confirmation page that takes the payment.
 */
import { computed, reactive, ref } from 'vue'
import { businesses } from '@/common/lib/businesses'
import { isCode } from '@/common/lib/codes'
import { nameOfCode } from '@/common/lib/dict'
import { pick } from '@/common/lib/pick'
import { $H, isOk } from '@/common/lib/request'
import { slashDate } from '@/common/lib/time'
import type { Rule } from '@/common/lib/validate'
import { playerGate, profileGate } from '@/components/events/gates'
import { useBoundPlayers } from '@/components/events/players'
import { useCoupon } from '@/components/orders/coupon'
import { usePage } from '@/platform/pages'
import { toast, withLoading } from '@/platform/ui'
import type { EntryForm, EntryOrder, PayInfo } from '@/records/games'
import { useStore } from '@/store'
import { useGame } from './game'
import { dueOf, leadOn, playerKeys, resume, ways, type Way } from './payment'
import { isValid, offerOrders, useRoad } from './road'
import { youthEntries } from './twins'

const formRules: Rule<keyof EntryForm>[] = [
  { name: 'userName', type: 'required', errmsg: '请输入领队姓名' },
  { name: 'teamName', type: 'required', errmsg: '请输入球队名称' },
]

/** Entering a youth game: a player alone, a new team, or a player into the team whose code was scanned. */
export function useYouthEntry() {
  const page = usePage()
  const store = useStore()
  const game = useGame(youthEntries)
  // A scanned team wins over the event's category, so a code for a team event gives 'join', not
  // 'team'.
  const kind = computed(() => (game.sacanData ? 'join' : isCode(game.event?.goodsCategory, 2) ? 'team' : 'player'))
  const eachPays = computed(() => isCode(game.event?.feeModel, 2))
  /** Of a team and its players only one side pays, and uses its coupons; the other confirms in a popup. */
  const isFree = computed(() => (kind.value === 'team' ? eachPays.value : kind.value === 'join' && !eachPays.value))

  // `road` is declared further down, so this function must not be called before `useRoad` has
  // returned.
  const bound = reactive(useBoundPlayers(() => road.sheetOpen && kind.value !== 'team'))
  const typed = ref({ teamName: '', teamLogo: '' })
  const confirming = ref(false)

  const road = useRoad(game, {
    mayEnter: async () => kind.value !== 'team' || profileGate(false),
    // Runs before the sheet opens. A joiner passes even without a player, and `teamAllok` stops
    // the entry later if none is chosen.
    async hasPlayer() {
      if (kind.value === 'team') return true
      await bound.load()
      return kind.value === 'join' || playerGate(bound.players)
    },
    init() {
      typed.value = { teamName: '', teamLogo: '' }
    },
  })

  function leaderFields(): EntryForm {
    const { user } = store.userInfo
    const userId = user?.registerUserId
    // Without a qualified team the leader is the account's own user; with one, the names come from
    // its list, identity 1 leading and 2 assisting. `userId` is the account's in both cases.
    if (!road.teamWhiteData)
      return { userId, userName: user?.name || user?.nickname, idPhotoUrl: user?.idPhotoUrl ?? '' }
    const listed = (identity: '1' | '2') =>
      road.teamWhiteData?.qxTeamWhiteUserList?.find(({ userTeamIdentity }) => isCode(userTeamIdentity, identity))
    const leader = listed('1')
    const assistant = listed('2')
    return {
      userId,
      userName: leader?.userName,
      assLeaderName: assistant?.userName,
      assLeaderPhoneNumber: assistant?.phoneNumber,
    }
  }

  // With nobody chosen there is no `userId`, which is what `teamAllok` tests.
  const playerFields = ({ chosen } = bound): EntryForm => ({
    ...(chosen && pick(chosen, 'userId', ...playerKeys)),
    birthday: slashDate(chosen?.birthday),
  })

  const teamFields = ({ team } = road): EntryForm => ({
    teamSignNo: game.sacanData?.teamSignNo,
    teamName: team?.teamName,
    teamLogo: team?.teamLogo || team?.idPhotoUrl || youthEntries.noLogo,
    userName: team?.teamLeaderUserName,
    assLeaderName: team?.assTeamUserName,
    assLeaderPhoneNumber: team?.assTeamUserPhoneNumber,
  })

  // Order matters for a joiner: `sex` comes last to replace the code that `playerFields` copied,
  // while `userName` stays the team leader's, as `playerKeys` lacks it.
  const form = computed((): EntryForm => {
    if (kind.value === 'team') return { ...leaderFields(), ...typed.value }
    if (kind.value === 'player') return playerFields()
    // Whoever joins a team is sent with the name of the sex, whoever enters alone with its code.
    return { ...teamFields(), ...playerFields(), sex: nameOfCode('sex', bound.chosen?.sex) }
  })

  // While the sheet is closed or the entry is free, the query names no user.
  const coupon = useCoupon(() => ({
    bussType: businesses.youthGame,
    subBussType: game.event?.goodsType,
    goodsId: game.goodsId,
    consumeAmt: game.presentPrice,
    ...(road.sheetOpen &&
      !isFree.value &&
      (kind.value === 'team' ? { registerId: form.value.userId } : { userId: form.value.userId })),
  }))

  function checkBody(entry: EntryForm): EntryForm {
    // A lone player is checked as a team of one, with their name and photo as the team's.
    if (kind.value !== 'player') return pick(entry, 'userId', 'userName', 'teamName', 'teamSignNo')
    const player = pick(entry, 'userId', 'nameSpell', 'sex', 'countryCode', 'countryName', 'idCard', 'birthday')
    return { ...player, teamName: entry.name, teamLogo: entry.idPhotoUrl }
  }

  /** Makes an entry that should cost nothing. If the server asks for a fee all the same, its payment follows. */
  async function enterFree(way: Way, entry: PayInfo, body: EntryForm = entry) {
    // Searches by `entry` rather than `body`, which for a joiner holds the team's record instead
    // of the payment details.
    const lookUp = (since: string) => way.findMade(way, entry, since)
    const reply = await withLoading(() => $H.post<EntryOrder | null>(way.createPath, body, { lookUp }))
    if (isCode(reply.code, 701) && road.isWanted()) return offerOrders(reply.msg, { activeIndex: 0 })
    if (!isOk(reply)) return toast(reply.msg)
    if (await road.arrive(way.texts?.free ?? '创建球队成功'))
      await leadOn(page, way, dueOf(reply.data, entry), entry.userId)
  }

  async function serchTeam() {
    confirming.value = false
    const { event } = game
    // A snapshot: `form` may change during the awaits below, so `isChosen` compares the two.
    const entry = form.value
    /** Another player may be chosen while an answer is awaited. */
    function isChosen() {
      const chosen = entry.userId === form.value.userId
      if (!chosen) toast('报名未提交')
      return chosen
    }
    // The coupon must have settled before `payInfoOf` copies its discount.
    if (!event || !(await road.mayConfirm(coupon)) || !isChosen()) return
    const payInfo = road.payInfoOf(event, entry, coupon)
    const joins = kind.value === 'join'
    const way = joins ? ways.join : ways.youth
    // Must come before the check, which would refuse an entry that already exists.
    if (await resume(page, way, payInfo, isFree.value ? entry : undefined)) return
    if (joins && isFree.value) return enterFree(way, payInfo, { ...road.team, ...entry })

    const checkPath = joins ? '/koru/mobile/qxSignupInfo/checkJoinTeam' : youthEntries.paths.checkSignup
    // The choice is tested again because the check waits for the server, and perhaps for the
    // user's answer.
    if (!(await road.check(checkPath, event, checkBody(entry))) || !isChosen()) return
    if (isFree.value) await enterFree(way, payInfo)
    else await road.payPass(joins ? `${way.confirmPage}?payStatus=1` : way.confirmPage, payInfo)
  }

  async function teamAllok() {
    if (kind.value === 'team' && !isValid(form.value, formRules)) return
    if (kind.value !== 'team' && !form.value.userId) return toast('请先添加球员')
    // A free entry pauses at the popup, and `teamOk` carries it on.
    if (isFree.value) confirming.value = true
    else await serchTeam()
  }

  return reactive({
    game,
    road,
    kind,
    eachPays,
    bound,
    typed,
    form,
    coupon,
    confirming,
    // `teamAllok` calls the bare `serchTeam`, not `teamOk`, because it already runs inside
    // `road.take`.
    teamAllok: () => road.take(teamAllok),
    teamOk: () => road.take(serchTeam),
  })
}

export type YouthEntry = ReturnType<typeof useYouthEntry>
