import { computed, ref } from 'vue'
import { $H, type RequestOptions } from '@/common/lib/request'
import { useOwn } from '@/components/mine/own'
import { onShow, openPages } from '@/platform/pages'
import type { Envelope } from '@/records/envelope'
import type { SignUpPerson } from '@/records/events'

/** The youth players of the account. */
export const queryPlayers = (options: RequestOptions): Promise<Envelope<SignUpPerson[]>> =>
  $H.post('/koru/mobile/koruUserMember/queryBindingPlayer', { isPlayer: '1', queryRank: '0' }, options)

/**
 * The players whom the user can sign up, read anew each time the page shows, and the chosen one: at first, the one whose
 * card has led to the events, or the first.
 */
export function useBoundPlayers(wanted: () => boolean = () => true) {
  const { data: players, load } = useOwn<SignUpPerson[]>([], (_, options) => queryPlayers(options))

  const chosenId = ref(openPages().find(({ query }) => query.playerId)?.query.playerId)
  const chosen = computed(() => players.value.find(({ userId }) => userId === chosenId.value) ?? players.value[0])
  const choose = ({ userId }: SignUpPerson) => void (chosenId.value = userId)

  /** Whoever was added meanwhile, as from the sheet, is the one that the user wants to sign up, unless they pick another. */
  async function loadAgain(): Promise<void> {
    const known = players.value.map(({ userId }) => userId)
    const before = chosenId.value
    await load()
    const added = players.value.find(({ userId }) => !known.includes(userId))
    if (known.length && added && chosenId.value === before) choose(added)
  }
  onShow(() => wanted() && loadAgain())

  return { players, chosen, choose, load }
}
