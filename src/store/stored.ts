import type { CommunityAccount, UserRecord } from '@/records/account'
import type { CatalogEntry } from '@/records/catalog'
import type { Dictionaries, SysParam } from '@/records/params'
import type { City, Location, PictureGroups, Theme, ThemeImage } from './types'

// What the shared layers keep on the phone. An area adds its own keys beside its code.
declare module '@/platform/phone/storage' {
  interface StoredValues {
    Token: string
    userData: UserRecord
    communityInfo: CommunityAccount | ''
    cookieId: string
    upDatePopup: number
    registerID: string
    recommendUserId: string
    textList: Dictionaries
    paramsValueSet: Record<string, SysParam>
    paramTimeData: SysParam
    qxparamTimeData: SysParam
    shopInvalidTimeData: SysParam
    themeColor: Theme
    themeImage: ThemeImage
    tabList: CatalogEntry[]
    homeMerchNo: string
    homeOrgCode: string
    addressComponent: Location
    obtainCityList: City[]
    disableLocation: number
    mobilebackgroundImg: PictureGroups
    /** The site and rights that the mobile office works with. */
    mobileorgCode: string
    mobileMerchNo: string
    permissionsList: string[]
  }
}
