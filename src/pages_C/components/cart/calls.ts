import { $H, common, type RequestOptions } from '@/common/lib/request'
import { readStored } from '@/platform/phone/storage'
import type { Cart } from '@/records/cart'
import type { ShopGoodsAttrInfo } from '@/records/goods'

const path = '/shop/mobile/shopCart'

export const owner = () => ({ orgCode: common.orgCode, registerUserId: readStored('userData')?.registerUserId })

/** An empty `merchNo` stands for all merchants. */
export const readCart = (merchNo: string, options: RequestOptions) =>
  $H.load<Cart | null>('post', `${path}/list`, { ...owner(), merchNo }, options)

async function readCartLines(options: RequestOptions) {
  const cart = await readCart('', options)
  return cart?.list?.flatMap(({ cartList }) => cartList ?? []) ?? []
}

export async function piecesOf(attrId: string, options: RequestOptions = {}): Promise<number> {
  const lines = await readCartLines(options)
  return Number(lines.find((line) => line.attrId === attrId)?.attrNum ?? 0)
}

/**
 * Adds to the line of a specification, and gives the toast. A line doesn't say when or from which phone its pieces came. So
 * after a lost answer, a line that has changed since is told as it stands.
 */
export async function addToCart({ attrId, goodsId }: ShopGoodsAttrInfo, merchNo: string, attrNum: number) {
  const before = await piecesOf(attrId)
  const lookUp = async () => {
    const pieces = await piecesOf(attrId, { silent: true })
    return pieces !== before && { pieces }
  }
  const form = { ...owner(), attrId, attrNum, goodsId, merchNo }
  const found = await $H.load<{ pieces?: number } | null>('post', `${path}/save`, form, { lookUp, about: attrId })
  return found?.pieces === undefined ? '购物车加入成功' : `购物车中该商品有${found.pieces}件`
}
