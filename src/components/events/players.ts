import { computed, ref } from 'vue'
import { $H, type RequestOptions } from '@/common/lib/request'
import { useOwn } from '@/components/mine/own'
import { onShow } from '@/platform/pages'
import type { Envelope } from '@/records/envelope'
import type { SignUpPerson } from '@/records/events'

/** The youth players of the account. */
export const queryPlayers = (options: RequestOptions): Promise<Envelope<SignUpPerson[]>> =>
  $H.post('/koru/mobile/koruUserMember/queryBindingPlayer', { isPlayer: '1', queryRank: '0' }, options)

/** The players whom the user can sign up, read anew each time the page shows, and the chosen one: at first, the first. */
export function useBoundPlayers(wanted: () => boolean = () => true) {
  const { data: players, load } = useOwn<SignUpPerson[]>([], (_, options) => queryPlayers(options))
  onShow(() => wanted() && load())

  const chosenId = ref('')
  const chosen = computed(() => players.value.find(({ userId }) => userId === chosenId.value) ?? players.value[0])
  const choose = (player?: SignUpPerson) => void (chosenId.value = player?.userId ?? '')

  return { players, chosen, choose, load }
}
