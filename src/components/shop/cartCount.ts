import { ref } from 'vue'
import { $H, common } from '@/common/lib/request'
import { useLatest } from '@/composables/latest'
import { onShow } from '@/platform/pages'
import { useStore } from '@/store'

/** The number on the cart's badge, counted whenever the page shows. A failure keeps the last one. */
export function useCartCount(scope: () => { merchNo?: string } = () => ({})) {
  const store = useStore()
  const latest = useLatest()
  const cartNum = ref(0)

  async function cartCount() {
    const query = { orgCode: common.orgCode, registerUserId: store.userInfo.user?.registerUserId, ...scope() }
    const options = { silent: true, signal: latest() }
    cartNum.value = Number(await $H.load('post', '/shop/mobile/shopCart/cartCount', query, options)) || 0
  }
  onShow(cartCount)

  return { cartNum, cartCount }
}
