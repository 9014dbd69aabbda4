import { reactive, ref, shallowRef } from 'vue'
import { isCode } from '@/common/lib/codes'
import { selectSysParamAll } from '@/common/lib/params'
import { pick } from '@/common/lib/pick'
import { $H, isOk } from '@/common/lib/request'
import { refreshUser, signinFun } from '@/common/lib/session'
import { eliminateAddress } from '@/common/lib/text'
import { $validate, type Rule } from '@/common/lib/validate'
import type { useCoupon } from '@/components/orders/coupon'
import { useLatest } from '@/composables/latest'
import { useSubmit } from '@/composables/submit'
import { backInFront, navigateTo, onShow, usePage, type QueryInput } from '@/platform/pages'
import { alert, confirm, toast } from '@/platform/ui'
import type { UserRecord } from '@/records/account'
import type { EntryForm, GameDetail, PayInfo, SignupRecord, WhiteTeam } from '@/records/games'
import type { Game } from './game'
import { ORDER_LIST } from './results'

type Coupon = ReturnType<typeof useCoupon>

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** To a page that confirms a payment: the entry that it is to make. */
    getPayInfo: PayInfo
  }
}

interface Steps {
  /** The side's gate before a group is asked for. */
  mayEnter: () => Promise<boolean>
  /** And its gate after that. */
  hasPlayer?: () => Promise<boolean>
  /** Fills the form afresh, each time the sheet opens. */
  init: (user: UserRecord) => void
}

export function isValid(form: EntryForm, rules: Rule<keyof EntryForm>[]): boolean {
  const { isOk, errmsg } = $validate.validate(form, rules)
  if (!isOk) toast(errmsg)
  return isOk
}

/** Passes on the server's question about an unfinished order. */
export async function offerOrders(question: string, query?: QueryInput) {
  if (await confirm(question)) await navigateTo(ORDER_LIST, query)
}

/** From the tap on the bar to the open sheet, and the steps that both sides take when it is confirmed. */
export function useRoad(game: Game, { mayEnter, hasPlayer, init }: Steps) {
  const { youth, paths, signUpSwitch } = game.twin
  const page = usePage()
  const options = { signal: useLatest()() }

  const sheetOpen = ref(false)
  /** Those to choose from, while the user is asked. */
  const whiteTeams = shallowRef<WhiteTeam[]>([])
  const teamWhiteData = shallowRef<WhiteTeam>()
  /** The team of the scanned code. */
  const team = shallowRef<SignupRecord>()
  let user: UserRecord | undefined

  onShow(() => refreshUser({ silent: true }))

  /** An answer leads nowhere once the user has closed the sheet or opened another page. */
  const isWanted = () => sheetOpen.value && page.shown

  /** Read at every step, since it may close while the sheet is open. */
  async function switchIsOpen(...alsoOn: string[]): Promise<boolean> {
    const param = await selectSysParamAll(signUpSwitch)
    if (!page.shown) return false
    if (isCode(param?.value1, '1', '2', ...alsoOn)) return true
    await alert((isCode(param?.value1, '3') && param.value2) || '报名暂未开放，请稍后再试')
    return false
  }

  async function openSheet(white?: WhiteTeam) {
    whiteTeams.value = []
    teamWhiteData.value = white
    if (!user || !(await switchIsOpen(...(youth ? ['4'] : [])))) return
    const teamSignNo = game.sacanData?.teamSignNo
    if (teamSignNo) team.value = await $H.load('get', paths.team + encodeURIComponent(teamSignNo), {}, options)
    init(user)
    sheetOpen.value = true
  }

  async function verifyTeam({ userId, registerUserId }: UserRecord) {
    const query = { attrId: game.group?.attrId, goodsId: game.goodsId, userId: youth ? registerUserId : userId }
    const listed = await $H.load<WhiteTeam[] | null>('post', paths.whiteList, query, options)
    // For a youth game, only an empty list says that nobody has qualified.
    if (youth && !listed) return
    if (listed && listed.length > 1) whiteTeams.value = listed
    else if (listed?.length) await openSheet(listed[0])
    else toast('您未晋级，无法报名！')
  }

  async function goApply() {
    if (!(await signinFun()) || !(await mayEnter())) return
    if (!game.sacanData && !game.group) return toast('请选择组别')
    user = await refreshUser(options)
    if (!user || (hasPlayer && !(await hasPlayer()))) return
    await (!game.sacanData && isCode(game.event?.teamWhiteModel, 1) ? verifyTeam(user) : openSheet())
  }

  /** Before an entry goes out: the sign-up is still open, and the coupon known. */
  async function mayConfirm(coupon: Coupon): Promise<boolean> {
    if (!(await switchIsOpen())) return false
    await coupon.settled()
    return isWanted()
  }

  const keys = (event: GameDetail) => ({
    ...pick(event, 'goodsId', 'orgCode'),
    attrId: game.group?.attrId ?? game.sacanData?.attrId ?? '',
    teamWhiteNo: teamWhiteData.value?.teamWhiteNo,
  })

  /** Asks the server whether the entry may be made. */
  async function check(path: string, event: GameDetail, form: EntryForm): Promise<boolean> {
    const reply = await $H.post(path, { ...keys(event), ...form }, options)
    if (!isWanted()) return false
    if (isOk(reply)) return true
    if (youth && isCode(reply.code, 704)) return confirm(reply.msg)
    await (isCode(reply.code, 701) ? offerOrders(reply.msg) : alert(reply.msg))
    return false
  }

  function payInfoOf(event: GameDetail, form: EntryForm, coupon: Coupon): PayInfo {
    return {
      ...pick(event, 'merchNo', 'goodsName', 'thumbnail', 'goodsLevel', 'provinceName', 'cityName', 'areaName'),
      ...(youth && pick(event, 'goodsType', 'goodsCategory', 'feeModel')),
      useStartTime: event.useStartTime?.replaceAll('-', '/'),
      useEndTime: event.useEndTime?.replaceAll('-', '/'),
      detailAddr: eliminateAddress(event.detailAddr, event),
      ...form,
      ...keys(event),
      teamWhiteNo: teamWhiteData.value?.teamWhiteNo ?? '',
      attrName: game.group?.attrName ?? '',
      presentPrice: game.presentPrice,
      disPrice: coupon.discount || '',
      couponDistriNo: coupon.couponDistriNo,
    }
  }

  /** Before an entry that was made leads on. Whoever has left the page meanwhile is only told, and it gives false. */
  function arrive(message: string): Promise<boolean> {
    if (!page.shown) toast(message)
    return backInFront(page)
  }

  async function payPass(route: string, payInfo: PayInfo) {
    if (!isWanted()) return
    const opened = await navigateTo(route)
    opened.emit('getPayInfo', payInfo)
  }

  // One guard for all steps: they share the bar's button.
  const { busy, submit: take } = useSubmit((step: () => Promise<unknown>) => step())

  return reactive({
    sheetOpen,
    whiteTeams,
    teamWhiteData,
    team,
    busy,
    options,
    take,
    isWanted,
    check,
    payInfoOf,
    payPass,
    arrive,
    mayConfirm,
    goApply: () => take(goApply),
    bindingFun: (white: WhiteTeam) => take(() => openSheet(white)),
    closePopupFun: () => void (whiteTeams.value = []),
  })
}

export type Road = ReturnType<typeof useRoad>
