/*
 * Adds to, counts, lists, changes and empties a shopper's cart. `lineOf` turns the ids and
 * quantity of a request into a line, and `cartOf` gives the entries that the other handlers read
 * or change.
 */
import type { Cart, CartLine } from '@/records/cart'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { needs, textOf } from '../../core/forms'
import { addToCart, cartOf, takeFromCart, type CartEntry } from '../../world/carts'
import { checkStock, goodsRecord, lineOf, merchantRecord } from '../../world/goods'
import { orgCode } from '../../world/sample-people'

interface CartOwner {
  orgCode: string
  registerUserId: string
  merchNo: string
}

/**
 * Setting `goodsAttrInfoList` to undefined keeps it out of the JSON, so a line carries the chosen
 * spec and not the list of all.
 */
const cartLine = ({ id, goods, spec, quantity }: CartEntry): CartLine => ({
  id,
  goodsId: spec.goodsId,
  attrId: spec.attrId,
  attrNum: quantity,
  shopGoodsInfo: { ...goodsRecord(goods), goodsAttrInfoList: undefined },
  shopGoodsAttrInfo: spec,
})

export default area(({ post }) => {
  post<CartLine & CartOwner>('/shop/mobile/shopCart/save', ({ user, body }) => {
    const line = lineOf(body.goodsId, body.attrId, body.attrNum)
    // The merchant expected is that of the spec found, not one the request may name.
    needs(body, { ...pick(user, 'orgCode', 'registerUserId'), merchNo: line.spec.merchNo })
    addToCart(user, line)
    return true
  })

  post('/shop/mobile/shopCart/cartCount', ({ visitor, body }) => {
    needs(body, { orgCode, registerUserId: visitor?.registerUserId })
    // Works without a login, where the count is 0.
    return visitor ? cartOf(visitor).length : 0
  })

  post('/shop/mobile/shopCart/list', ({ user, body }): Cart => {
    needs(body, pick(user, 'orgCode', 'registerUserId'))
    const entries = cartOf(user)
    // One group per merchant, in the order each first appears. Entries of A, B, A give two groups,
    // A with two lines, and a count of 3.
    const list = [...new Set(entries.map(({ goods }) => goods.merchant))].map((merchant) => ({
      merchInfo: merchantRecord(merchant),
      cartList: entries.filter(({ goods }) => goods.merchant === merchant).map(cartLine),
    }))
    return { list, count: entries.length }
  })

  post<CartLine & CartOwner>('/shop/mobile/shopCart/updateNum', ({ user, body }) => {
    needs(body, pick(user, 'orgCode'))
    // Searches this user's cart only, so the id of another's line isn't found.
    const entry = cartOf(user).find(({ id }) => id === textOf(body.id)) ?? refuse('购物车中没有该商品')
    const wanted = lineOf(entry.spec.goodsId, entry.spec.attrId, body.attrNum)
    // Fewer is always allowed: that is how a line gets back within the stock.
    if (wanted.quantity > entry.quantity) checkStock([wanted])
    // Written straight onto the cart's entry and capped: 12000 becomes 9999.
    entry.quantity = Math.min(9999, wanted.quantity)
    return true
  })

  post<{ ids: string; type: 1 } & CartOwner>('/shop/mobile/shopCart/del', ({ user, body }) => {
    needs(body, { ...pick(user, 'orgCode', 'registerUserId'), type: 1 })
    takeFromCart(user, textOf(body.ids))
    return told('删除成功', true)
  })
})
