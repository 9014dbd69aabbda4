import { takeOut } from '../core/lists'
import { checkStock, goodsById, type GoodsLine } from './goods'
import { personFor, type Person } from './people'

export interface CartEntry extends GoodsLine {
  id: string
  owner: Person
}

/** Of all carts, the latest first. */
const entries: CartEntry[] = []
let lastId = 50_000

export const cartOf = (person: Person): CartEntry[] => entries.filter(({ owner }) => owner === person)

const put = (owner: Person, line: GoodsLine) => entries.unshift({ ...line, owner, id: String(++lastId) })

/** A cart holds no stock, but takes no more than there is. A specification has one line in it. */
export function addToCart(owner: Person, line: GoodsLine) {
  const there = cartOf(owner).find(({ spec }) => spec === line.spec)
  checkStock(there ? [there, line] : [line])
  if (there) there.quantity = Math.min(9999, there.quantity + line.quantity)
  else put(owner, { ...line, quantity: Math.min(9999, line.quantity) })
}

/** `ids` are joined by ","; those of other carts are passed over. */
export function takeFromCart(owner: Person, ids: string) {
  for (const entry of cartOf(owner)) if (ids.split(',').includes(entry.id)) takeOut(entries, entry)
}

const samples: [phone: string, goodsId: string, spec: number, quantity: number][] = [
  ['13800000002', 'SG1301', 0, 1],
  ['13800000002', 'SG1008', 1, 1],
  ['13800000002', 'SG1010', 0, 2],
  ['13800000002', 'SG1002', 1, 1],
  ['13800000002', 'SG1003', 0, 1],
  ['13800000004', 'SG1005', 0, 3],
  ['13800000011', 'SG1007', 0, 1],
  ['13800000011', 'SG1011', 2, 120],
]
for (const [phone, goodsId, at, quantity] of samples) {
  const goods = goodsById(goodsId)
  const spec = goods?.specs[at]
  if (goods && spec) put(personFor(phone), { goods, spec, quantity })
}
