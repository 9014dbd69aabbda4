import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import { readStored } from '@/platform/phone/storage'
import type { MerchantPart, MerchantPartQuery, ShopOrder, ShopOrderQuery } from '@/records/shopOrders'

/** Who asks, as the lists of a buyer's orders name them. */
export const buyer = () => ({ orgCode: common.orgCode, registerUserId: readStored('userData')?.registerUserId ?? '' })

/** Whole orders; an empty `payStatus` stands for any. All of them come as one page. */
export function queryWaitPayOrderList(
  states: Pick<ShopOrderQuery, 'orderStatus' | 'payStatus'>,
  merchNo: string,
  options: RequestOptions,
) {
  const query: ShopOrderQuery = { ...buyer(), merchNo, ...states, pageNum: 1, pageSize: 300 }
  return $H.post<ShopOrder[]>('/shop/mobile/shopOrderInfo/queryWaitPayOrderList', query, options)
}

export const queryParts = (query: MerchantPartQuery, options: RequestOptions) =>
  $H.post<MerchantPart[]>('/shop/mobile/shopOrderInfoMerch/queryShopOrderMerchList', query, options)

/** The merchant part that a page is about. */
export const usePart = (number = '') =>
  useLoaded((_, options) => $H.record<MerchantPart>('/shop/mobile/shopOrderInfoMerch/detail', number, options))
