/*
 * Holds the app-wide state in one Pinia store: merchant, theme, tabs, parameters, dictionaries,
 * address and user. Refs made by `kept` live on the phone as well as in memory, while others such
 * as `userInfo` begin anew with each run. The loaders of tabs and theme note the merchant number
 * before they ask and drop the reply if it has changed meanwhile. `switchMerchant` clears what
 * belonged to the last merchant, sets the new number and only then loads again.
 */
import { defineStore } from 'pinia'
import { customRef, ref, shallowRef, type Ref } from 'vue'
import { queryMerchCatalog } from '@/common/lib/catalog'
import { untilDone } from '@/common/lib/once'
import { $H, common, isOk, RequestFailed } from '@/common/lib/request'
import { onStoredElsewhere, readStored, store, type StoredValues } from '@/platform/phone/storage'
import type { CommunityAccount } from '@/records/account'
import type { CatalogEntry } from '@/records/catalog'
import type { Dictionaries, ParamListRequest, SysParam, ThemeSetting } from '@/records/params'
import './stored'
import { wholeParam } from './sysParam'
import { applyThemeSettings, defaultTheme, noPictures } from './theme'
import type { Location, PictureGroups, ShareRecord, UserInfo } from './types'

export interface ParamWish {
  paramCode: string
  /** How many levels of child records to bring. */
  level: string
  /** Stands in for a parameter that the server doesn't know. */
  default: Partial<SysParam>
}

/** What an earlier version of the app has kept may lack fields, or be of another kind. */
function fit<Value>(value: Value | undefined, initial: Value): Value {
  // Only a missing value gives way here, so a kept '' or 0 stays. With '' as the initial value, as
  // for `communityInfo`, a kept object passes as it is.
  if (typeof initial !== 'object') return value ?? initial
  if (!value || typeof value !== 'object' || Array.isArray(value) !== Array.isArray(initial)) return initial
  // The merge is shallow: a missing field comes from `initial`, but a nested object such as a
  // theme's `style` is taken whole.
  return Array.isArray(value) ? value : { ...initial, ...value }
}

/** A value that the phone keeps: it starts from the last run, follows other tabs, and every change is written through. */
function kept<K extends keyof StoredValues>(key: K, initial: StoredValues[K]): Ref<StoredValues[K]> {
  const read = () => fit(readStored(key), initial)
  let value = read()
  // Only assignment runs the setter. A change inside the value would be neither stored nor
  // announced, so callers replace the whole object or list.
  return customRef((track, trigger) => {
    onStoredElsewhere(key, () => {
      value = read()
      trigger()
    })
    return {
      get() {
        track()
        return value
      },
      set(next) {
        store(key, next)
        value = next
        trigger()
      },
    }
  })
}

export const useStore = defineStore('app', () => {
  /** `state` 2 is a build for one merchant. */
  const uniMerch = { state: 1, uniMerchNo: '' }

  const themeColor = kept('themeColor', defaultTheme)
  const themeImage = kept('themeImage', noPictures())
  // Without a home backdrop the whole set counts as blank, and the assignment writes that to the
  // phone too.
  if (!themeImage.value.homeBackdrop) themeImage.value = noPictures()
  const tabList = kept('tabList', [])
  const homeMerchNo = kept('homeMerchNo', '')
  const homeOrgCode = kept('homeOrgCode', '')
  const communityInfo = kept('communityInfo', '')
  const paramsValueSet = kept('paramsValueSet', {})
  const textList = kept('textList', {})
  const mobilebackgroundImg = kept('mobilebackgroundImg', {})

  // Read once at the start. It doesn't follow other tabs, and assigning it directly would change
  // memory only, so places go through `setAddress`.
  const addressComponent = shallowRef(readStored('addressComponent'))
  const setAddress = (place: Location) => {
    store('addressComponent', place)
    addressComponent.value = place
  }

  const userInfo = shallowRef<UserInfo>({ signinStatus: false })
  const setUserinfo = (info: UserInfo) => void (userInfo.value = info)

  /** What the share cards of the mine tab and of the ranking boards show. */
  const shareObj = shallowRef<ShareRecord>()
  const setshareObj = (record?: ShareRecord) => void (shareObj.value = record)

  const tabCurrent = ref(0)

  const setCommunityInfo = (account: CommunityAccount | '') => void (communityInfo.value = account)
  const setMobilebackgroundImg = (groups: PictureGroups) => void (mobilebackgroundImg.value = groups)

  // An explicit number wins, then the build's own merchant, then the one on the home tab. An empty
  // string counts as no number.
  const getMerchNo = (merchNo?: string): string =>
    merchNo || (uniMerch.state === 2 ? uniMerch.uniMerchNo : homeMerchNo.value)

  // Reads the phone at each call, so a view isn't told when the stored number changes. The result
  // is '' if nothing is found.
  const getMobileMerchNo = (merchNo?: string): string =>
    merchNo || (uniMerch.state === 2 ? readStored('userData')?.merchNo : readStored('mobileMerchNo')) || ''

  const getParamsValue = (code: string): SysParam | undefined => paramsValueSet.value[code]

  const $getThemesImage = (file: string): string => `/static/themesImage/${themeColor.value.name}/${file}`

  const setTabList = (tabs: CatalogEntry[] = []) => void (tabList.value = tabs.slice(0, 3))

  // Tabs without a `catalogUrl` are dropped before `setTabList` cuts the list to three, so they
  // take up none of the places.
  async function getTabList(): Promise<void> {
    const merchNo = getMerchNo()
    const tabs = await queryMerchCatalog({ orderByType: 'sort', catalogCategory: '2', merchNo })
    // The user may have scanned another merchant's code since.
    if (merchNo === getMerchNo()) setTabList(tabs.filter(({ catalogUrl }) => catalogUrl))
  }

  async function getThemeSettings(): Promise<void> {
    const merchNo = getMerchNo()
    const reply = await $H.post<ThemeSetting[] | null>('/system/mobile/sysThemeSettings/getThemeSettings', {
      orgCode: common.orgCode,
      merchNo,
    })
    // Throws before anything is assigned, so a refused reply leaves the theme in use untouched.
    if (!isOk(reply)) throw new RequestFailed(reply)
    // A late reply for the last merchant would otherwise paint its colours over the current one's.
    if (merchNo !== getMerchNo()) return
    const { theme, images } = applyThemeSettings(reply.data ?? [], themeImage.value)
    if (theme) themeColor.value = theme
    themeImage.value = images
  }

  // Both loaders are wrapped anew for each merchant, because what has come for one says nothing
  // about the next.
  const newFrame = () => [untilDone(getTabList), untilDone(getThemeSettings)]
  let frame = newFrame()
  /** Loads tabs and theme, as far as this merchant's have not come yet. */
  const loadFrame = () => Promise.all(frame.map((load) => load()))

  /** Loads parameters into the map; those loaded earlier stay. */
  async function setParamsValueSet(wishes: ParamWish[]): Promise<Record<string, SysParam>> {
    const request: ParamListRequest = {
      orgCode: common.orgCode,
      paramList: wishes.map(({ paramCode, level }) => ({ paramCode, level })),
    }
    const found = await $H.load<SysParam[] | null>('post', '/system/mobile/param/selectSysParamList', request)
    // Goes by the wishes, not by the reply, so each wished code gets an entry. An unknown one has
    // `value1` '0', unless its default brings another: `{ value1: '30' }` gives '30'.
    const loaded = wishes.map((wish) => [
      wish.paramCode,
      wholeParam(
        found?.find(({ paramCode }) => paramCode === wish.paramCode) ?? {
          paramCode: wish.paramCode,
          value1: '0',
          ...wish.default,
        },
      ),
    ])
    paramsValueSet.value = { ...paramsValueSet.value, ...Object.fromEntries(loaded) }
    return paramsValueSet.value
  }

  /** Turns to another merchant, or back to the organisation: tabs and theme start anew. */
  async function switchMerchant(merchNo: string, orgCode: string): Promise<void> {
    // Pictures must be blank before loading, since `getThemeSettings` builds on the present ones
    // and would keep the last merchant's wherever the new one sets none.
    themeImage.value = noPictures()
    themeColor.value = defaultTheme
    setTabList()
    // Has to come before `loadFrame`, whose loaders read the number as they start.
    homeMerchNo.value = merchNo
    homeOrgCode.value = orgCode
    frame = newFrame()
    await loadFrame()
  }

  async function getdictAll(): Promise<void> {
    const all = await $H.load<Dictionaries | null>('post', '/system/mobile/dict/getAllNew', { orgCode: common.orgCode })
    textList.value = all ?? textList.value
  }

  return {
    uniMerch,
    themeColor,
    themeImage,
    tabList,
    tabCurrent,
    homeMerchNo,
    homeOrgCode,
    communityInfo,
    userInfo,
    addressComponent,
    mobilebackgroundImg,
    paramsValueSet,
    textList,
    getMerchNo,
    getMobileMerchNo,
    getParamsValue,
    $getThemesImage,
    setTabList,
    setCommunityInfo,
    setAddress,
    setUserinfo,
    shareObj,
    setshareObj,
    setMobilebackgroundImg,
    getTabList,
    getThemeSettings,
    loadFrame,
    setParamsValueSet,
    switchMerchant,
    getdictAll,
  }
})
