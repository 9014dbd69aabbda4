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

/** Adds to the line of a specification. It has no time, so its pieces before and after tell whether that was done. */
export async function addToCart({ attrId, goodsId }: ShopGoodsAttrInfo, merchNo: string, attrNum: number) {
  const pieces = await piecesOf(attrId)
  const lookUp = async () => (await piecesOf(attrId, { silent: true })) === pieces + attrNum
  await $H.load('post', `${path}/save`, { ...owner(), attrId, attrNum, goodsId, merchNo }, { lookUp })
}
