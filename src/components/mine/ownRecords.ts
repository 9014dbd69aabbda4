import { computed, ref } from 'vue'
import { $H, common, isOk } from '@/common/lib/request'
import { updateUser } from '@/common/lib/session'
import { shownToHolder } from '../cards/states'
import { atEachLook, useOwn } from './own'
import { useTimers } from '@/platform/pages'
import type { MemberCard, MemberCardQuery } from '@/records/cards'
import type { BoundPlayer, Member } from '@/records/mine'
import { useStore } from '@/store'

/** The longest that the rest of the page waits for the records above it, in milliseconds. */
const PATIENCE = 1500

/** What the mine tab shows of its user: member cards, the own member record and the bound players. */
export function useOwnRecords() {
  const store = useStore()
  const { pause } = useTimers()

  const { data: cardList, load: serchCardList } = useOwn<MemberCard[]>([], ({ phoneNumber }, options) =>
    $H.post(
      '/et/mobile/etCardInfo/list',
      {
        orgCode: common.orgCode,
        merchNo: store.getMerchNo(),
        pageNum: '1',
        pageSize: '100',
        status: shownToHolder,
        userPhone: phoneNumber,
      } satisfies MemberCardQuery,
      options,
    ),
  )

  const { data: identityList, load: serchIdentity } = useOwn<Member[]>(
    [],
    async (_, options) => {
      const reply = await $H.post<Member[]>(
        '/koru/mobile/koruUserMember/queryBindingPlayer',
        { isPlayer: '0' },
        options,
      )
      const [member] = isOk(reply) ? (reply.data ?? []) : []
      if (member?.userId) updateUser({ userId: member.userId, name: member.name })
      return reply
    },
    // A record without identities doesn't replace one that has them.
    (reply) => isOk(reply) && !reply.data?.[0]?.userIndentityList?.length,
  )

  const { data: playerList, load: serchPlayer } = useOwn<BoundPlayer[]>([], ({ registerUserId }, options) =>
    $H.post(
      '/koru/mobile/koruUserMember/queryMyPlayerNewGoodsInfo',
      { merchNo: store.getMerchNo(), registerUserId },
      options,
    ),
  )

  /** A new user's records are on their way: what stands below them would be pushed from under the finger. */
  const arriving = ref(false)
  let known: string | undefined

  atEachLook(() => {
    const asked = Promise.allSettled([serchCardList(), serchIdentity(), serchPlayer()])
    const registerUserId = store.userInfo.user?.registerUserId
    if (registerUserId !== known) {
      known = registerUserId
      arriving.value = registerUserId !== undefined
      void Promise.race([asked, pause(PATIENCE)]).then(() => (arriving.value = false))
    }
    return asked
  })

  return { cardList, holder: computed(() => identityList.value[0]), playerList, serchIdentity, arriving }
}
