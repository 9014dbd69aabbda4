import { isCode } from '@/common/lib/codes'
import { readFiles, urlSplicing } from '@/common/lib/files'
import { $H, common } from '@/common/lib/request'
import { useList } from '@/composables/list'
import { navigateTo } from '@/platform/pages'
import type { Maybe } from '@/records/envelope'
import type { GoodsQuery, GoodsRow } from '@/records/goods'
import { useStore } from '@/store'

interface GoodsMedium {
  url: string
  isVideo: boolean
  /** The picture itself, or a video's still frame. */
  still: string
}

/** The pictures and videos of `thumbnail` or `detailImg`; with a `size`, pictures come reduced to it. */
export const mediaOf = (field: Maybe<string>, size?: number): GoodsMedium[] =>
  readFiles(field).map(({ url, type }) => {
    const isVideo = !isCode(type ?? 1, 1)
    return { url, isVideo, still: urlSplicing(url, isVideo ? '?type=3' : size ? `?type=1&size=${size}` : '') }
  })

export const buyersText = (saleNum: number): string => `${saleNum > 1000 ? '999+' : saleNum}人付款`

export const openGoods = (id: Maybe<string>) => navigateTo('/pages_C/vivew/shopping/shoppinGoods', { id })

/** The goods of the home merchant that fit what `wishes` gives. */
export function useGoodsList(wishes: () => Partial<GoodsQuery>, { untilEmpty = false } = {}) {
  const store = useStore()
  return useList<GoodsRow>(
    (page, options) => {
      const query: GoodsQuery = {
        orgCode: common.orgCode,
        merchNo: store.getMerchNo(),
        category: '',
        registerUserId: store.userInfo.user?.registerUserId,
        ...wishes(),
        ...page,
      }
      return $H.post('/shop/mobile/shopGoodsInfo/list', query, options)
    },
    { pageSize: 30, untilEmpty },
  )
}
