import { ref, shallowRef } from 'vue'
import { queryMerchCatalog } from '@/common/lib/catalog'
import { untilDone } from '@/common/lib/once'
import { keepPaymentWindows, readPictureGroups } from '@/common/lib/params'
import { $H, common } from '@/common/lib/request'
import type { CatalogEntry } from '@/records/catalog'
import type { Banner, BannerQuery } from '@/records/home'
import { useStore, type ParamWish } from '@/store'

const wish = (paramCode: string, level = '', value1 = '0'): ParamWish => ({ paramCode, level, default: { value1 } })

/** Parameters that the whole app reads from the store. */
const wishes = [
  wish('MobilebackgroundImg', '', ''),
  wish('invalidSeconds'),
  wish('qxTeamInvalidSeconds'),
  wish('shopInvalidSeconds'),
  wish('ththHomeBreakNum'),
  wish('goodsType02', '1'),
  wish('goods_level', '1'),
  wish('GDMapKey'),
  wish('checkMethod'),
]

/** What the home tab shows, as the server has it for the merchant whose app this is. */
export function useHomeContent() {
  const store = useStore()
  const merchNo = store.getMerchNo()

  const swiperList = shallowRef<Banner[]>()
  const columnIconList = shallowRef<CatalogEntry[]>()
  const columnList = shallowRef<CatalogEntry[]>()
  const loading = ref(false)

  async function loadParams() {
    const { MobilebackgroundImg } = await store.setParamsValueSet(wishes)
    store.setMobilebackgroundImg(readPictureGroups(MobilebackgroundImg!))
    keepPaymentWindows()
  }
  const params = untilDone(loadParams)

  async function swiperQuery() {
    const query: BannerQuery = { orgCode: common.orgCode, merchNo, imgType: 'headImg', channelType: 2 }
    swiperList.value = await $H.load('post', '/context/mobile/doBusiness', query)
  }

  async function columnIconQuery() {
    columnIconList.value = await queryMerchCatalog({ merchNo, orderByType: 'sort' })
  }

  async function columnQuery() {
    const asked = params()
    const entries = await queryMerchCatalog({ merchNo, orderByType: 'sort_list' })
    // The modules read the parameters as soon as they are there.
    await asked
    columnList.value = entries
  }

  /** At the start and at every pull-down; parameters, tabs, theme and grid stay once they are there. */
  async function load() {
    loading.value = true
    await Promise.allSettled([
      store.loadFrame(),
      swiperQuery(),
      columnIconList.value ?? columnIconQuery(),
      columnQuery(),
    ])
    swiperList.value ??= []
    loading.value = false
  }

  return { swiperList, columnIconList, columnList, loading, load }
}
