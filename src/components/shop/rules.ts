import { isBlank } from '../../common/lib/numbers'
import type { ShopGoodsAttrInfo, ShopGoodsInfo } from '@/records/goods'

/** How many can still be bought: `Infinity` where the stock has no limit. */
export const available = ({ stock, saleNum }: Pick<ShopGoodsAttrInfo, 'stock' | 'saleNum'>) =>
  Number(stock) === -1 ? Infinity : Math.max(0, (Number(stock) || 0) - (Number(saleNum) || 0))

/** What one piece costs: the member price where there is one, 0 included. */
export const unitPrice = ({
  presentPrice,
  vipPresentPrice,
}: Pick<ShopGoodsAttrInfo, 'presentPrice' | 'vipPresentPrice'>) =>
  isBlank(vipPresentPrice) ? presentPrice : vipPresentPrice!

type Shipping = Pick<ShopGoodsInfo, 'sendTime' | 'sendProvinceName' | 'sendCityName'>

/** "最晚48小时内从广东省广州市发货"; a city that is its own province is named once. */
export function shippingText({ sendTime, sendProvinceName, sendCityName }: Shipping) {
  const place = [...new Set([sendProvinceName, sendCityName])].join('')
  return sendTime || place ? `${sendTime ? `最晚${sendTime}` : ''}${place && `从${place}`}发货` : ''
}
