/*
 * Holds the state of the entry sheet and decides what its confirmation does. `useGame` gives the
 * event and the chosen group, `useRoad` the steps around an entry, and `form` what the user types.
 * On confirming, `teamAllok` checks the form and the road, then a scanned invitation leads to
 * `join` and anything else to `signUp`. Joining posts the entry and opens the success page, while
 * signing up goes on to payment.
 */
import { computed, reactive, ref, watch } from 'vue'
import { businesses } from '@/common/lib/businesses'
import { isCode } from '@/common/lib/codes'
import { pick } from '@/common/lib/pick'
import { $H, earlierEntry } from '@/common/lib/request'
import type { Rule } from '@/common/lib/validate'
import { profileGate } from '@/components/events/gates'
import { useCoupon } from '@/components/orders/coupon'
import { navigateTo, usePage } from '@/platform/pages'
import { withLoading } from '@/platform/ui'
import type { UserRecord } from '@/records/account'
import type { EntryForm, GameDetail } from '@/records/games'
import { useStore } from '@/store'
import { useGame } from './game'
import { findJoined } from './lost'
import { resume, ways } from './payment'
import { isValid, useRoad } from './road'
import { competitionEntries } from './twins'

/**
 * The logo has no rule, so a team can be entered without one.
 */
const rules: Rule<keyof EntryForm>[] = [
  { name: 'teamName', type: 'required', errmsg: '请输入球队名称' },
  { name: 'height', type: 'required', errmsg: '请输入身高' },
  { name: 'weight', type: 'required', errmsg: '请输入体重' },
  { name: 'idPhotoUrl', type: 'required', errmsg: '请上传证件照' },
]

/**
 * Gives texts for whatever the record lacks, since the form holds texts and the rules look for
 * empty ones. The first state, `init` and the watcher share it, so they agree on these fields.
 */
const measuresOf = (user?: UserRecord) => ({
  height: String(user?.height ?? ''),
  weight: String(user?.weight ?? ''),
  idPhotoUrl: user?.idPhotoUrl ?? '',
})

/** Signing a new 3x3 team up, or joining the one whose code was scanned. */
export function useAdultEntry() {
  const page = usePage()
  const store = useStore()
  const user = computed(() => store.userInfo.user)
  const game = useGame(competitionEntries)
  const form = ref({ teamName: '', teamLogo: '', ...measuresOf() })

  // `init` reads `road` itself, so it must not run before `useRoad` has returned. Where
  // `road.team` is set, its logo falls back to its photo and then to `noLogo`; otherwise name and
  // logo come from `teamWhiteData`, or stay empty.
  const road = useRoad(game, {
    mayEnter: () => profileGate(true),
    init(record) {
      const { team, teamWhiteData } = road
      const logo = team ? team.teamLogo || team.idPhotoUrl || competitionEntries.noLogo : teamWhiteData?.teamLogo
      form.value = { teamName: (team ?? teamWhiteData)?.teamName ?? '', teamLogo: logo ?? '', ...measuresOf(record) }
    },
  })

  // A profile that was changed meanwhile shows in the open sheet; the team's name and logo stay as typed.
  watch(
    () => JSON.stringify(measuresOf(user.value)),
    () => Object.assign(form.value, measuresOf(user.value)),
  )

  // The register id is given only while the sheet is open for a new team; joining one by
  // invitation leaves it undefined.
  const coupon = useCoupon(() => ({
    bussType: businesses.competition,
    goodsId: game.goodsId,
    registerId: road.sheetOpen && !game.sacanData ? user.value?.registerUserId : undefined,
    consumeAmt: game.presentPrice,
  }))

  async function signUp(event: GameDetail, { userId, name, nameSpell }: UserRecord) {
    const listed = road.teamWhiteData?.ththTeamWhiteUserList?.find((member) => isCode(member.userId, userId))
    // A listed member's spelling of the name goes before that of the profile. Number and clothing
    // size are added only for a listed member, as spreading undefined adds nothing.
    const entry: EntryForm = {
      nameSpell: listed?.ththUserRegMember?.nameSpell ?? nameSpell,
      koruThthName: listed?.ththUserRegMember?.koruThthName,
      ...(listed && pick(listed, 'clothsNumber', 'clothingSize')),
      ...form.value,
      userName: name,
    }
    const payInfo = road.payInfoOf(event, entry, coupon)
    // An earlier payment is looked for before the check, and one that is resumed ends the sign-up
    // here. Both ways get the same `payInfo`.
    if (await resume(page, ways.adult, payInfo)) return
    if (!(await road.check(competitionEntries.paths.checkSignup, event, { teamName: entry.teamName, userId }))) return
    await road.payPass('/pages_D/vivew/competition/payConfirm', payInfo)
  }

  async function join(record: UserRecord) {
    const { teamSignNo, goodsId } = game.sacanData ?? {}
    // The form comes after the record, so the height, weight and photo in the sheet win over those
    // of the profile.
    const body = { ...record, userName: record.name, ...form.value, teamSignNo, goodsId, attrId: road.team?.attrId }
    const lookUp = (since: string) => findJoined(competitionEntries, { ...body, goodsId: game.goodsId }, since)
    const path = competitionEntries.paths.joinTeam
    // With an earlier entry the post is skipped, but the steps after it still run.
    if (!(await earlierEntry(path, { teamSignNo }, form.value)))
      await withLoading(() => $H.load('post', path, body, { lookUp }))
    if (!(await road.arrive('入队成功'))) return
    road.sheetOpen = false
    await navigateTo('/pages_D/vivew/teamSuccess/teamSuccess')
  }

  async function teamAllok() {
    // The rules come first, as they need no waiting. Event and user are read after the wait, so
    // the values used are the current ones.
    if (!isValid(form.value, rules) || !(await road.mayConfirm(coupon)) || !game.event || !user.value) return
    await (game.sacanData ? join(user.value) : signUp(game.event, user.value))
  }

  // Callers get `teamAllok` only by way of `road.take`, not the bare function.
  return reactive({ game, road, form, coupon, user, teamAllok: () => road.take(teamAllok) })
}
