import { computed, reactive } from 'vue'
import { calc } from '@/common/lib/numbers'
import { report } from '@/common/lib/report'
import { $H, common } from '@/common/lib/request'
import { unitPrice } from '@/components/shop/rules'
import { useLoaded } from '@/composables/loaded'
import { confirm, withLoading } from '@/platform/ui'
import type { CartLine } from '@/records/cart'
import { useStore } from '@/store'
import { owner, piecesOf, readCart } from './calls'

const path = '/shop/mobile/shopCart'
const { orgCode } = common

/** A line whose goods or specification the shop has deleted comes without that record. */
const isWhole = (line: CartLine) => line.shopGoodsInfo && line.shopGoodsAttrInfo

/** The user's cart, and what is selected in it. Every load clears the selection. */
export function useCart() {
  const store = useStore()
  const selectedIds = reactive(new Set<string>())

  const loaded = useLoaded(async (_, options) => {
    // Before the answer: lines that were just ordered must not wait here, selected, for another tap.
    selectedIds.clear()
    const cart = await readCart(store.getMerchNo(), options)
    return {
      count: Number(cart?.count ?? 0),
      groups: (cart?.list ?? []).map(({ merchInfo, cartList }) => ({
        merchInfo,
        lines: cartList?.filter(isWhole) ?? [],
      })),
    }
  })

  const groups = computed(() => loaded.data?.groups.filter(({ lines }) => lines.length) ?? [])
  const lines = computed(() => groups.value.flatMap((group) => group.lines))

  const areSelected = (some: CartLine[]) => some.every(({ id }) => selectedIds.has(id))
  const selected = computed(() => lines.value.filter(({ id }) => selectedIds.has(id)))

  /** Selects all of these, or none when all were. */
  function toggle(some: CartLine[]) {
    const were = areSelected(some)
    for (const { id } of some) selectedIds[were ? 'delete' : 'add'](id)
  }

  const buyNum = computed(() => selected.value.reduce((sum, { attrNum }) => sum + Number(attrNum), 0))
  const totalPrice = computed(() =>
    selected.value.reduce((sum, line) => calc(sum, calc(unitPrice(line.shopGoodsAttrInfo), line.attrNum, '*'), '+'), 0),
  )

  async function updateNum({ id, attrId }: CartLine, attrNum: number) {
    // To read the whole cart again would clear the selection.
    const lookUp = async () => (await piecesOf(attrId, { silent: true })) === attrNum
    const options = { lookUp, about: `${id} ${attrNum}` }
    await withLoading(() => $H.load('post', `${path}/updateNum`, { orgCode, id, attrNum }, options))
    // The list may have been read anew in the meantime.
    for (const line of lines.value) if (line.id === id) line.attrNum = attrNum
  }

  /** True when the user has agreed and the lines are gone. */
  async function remove(some: CartLine[]): Promise<boolean> {
    // Those that were selected to be bought are still selected when the user comes to delete one.
    const count = some.length > 1 ? `${some.length}种` : ''
    if (!(await confirm(`确认删除${count}商品？删除后不可恢复！`))) return false
    const ids = some.map(({ id }) => id)
    await report($H.post(`${path}/del`, { ...owner(), type: 1, ids: ids.join() }))
    if (loaded.data) loaded.data.count -= ids.length
    for (const group of groups.value) group.lines = group.lines.filter(({ id }) => !ids.includes(id))
    return true
  }

  return {
    loaded,
    groups,
    lines,
    selected,
    buyNum,
    totalPrice,
    areSelected,
    toggle,
    updateNum,
    remove,
  }
}
