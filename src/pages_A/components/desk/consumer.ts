/*
 * Holds the consumer part of a debit and turns it into the fields to send. `startFor` takes a
 * card, resets the choice and loads the members bound to its holder; `fields` and `fault` then
 * follow the type, the typed name and the member list. Before `startFor` has run there is no
 * holder, and the loader gives undefined without a request.
 */
import { computed, reactive, ref } from 'vue'
import { $H } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import type { BoundMember, Consumer, MemberCard } from '@/records/cards'

/** Who a debit is for: the holder, one of the members bound to them, or someone named by hand. */
export function useConsumer() {
  const type = ref('1')
  const typedName = ref('')
  const userIndex = ref(0)
  let holder: { orgCode: MemberCard['orgCode']; phone: string } | undefined

  const members = useLoaded(async (_, options) => {
    const path = '/koru/mobile/commonUserMember/getUserMemberByPhone'
    // A null answer becomes an empty list, so undefined keeps meaning "not read yet", which
    // `fault` words differently from a holder without members.
    return holder && ((await $H.load<BoundMember[] | null>('post', path, holder, options)) ?? [])
  })

  function startFor({ orgCode, userPhone: phone }: MemberCard) {
    type.value = '1'
    typedName.value = ''
    userIndex.value = 0
    holder = { orgCode, phone }
    // The former holder's members go before the new ones are asked for, or index 0 could pick one
    // of them meanwhile.
    members.data = undefined
    return members.reload()
  }

  const fields = computed<Consumer>(() => {
    const member = type.value === '2' ? members.data?.[userIndex.value] : undefined
    const consumerName = type.value === '3' ? typedName.value : (member?.name ?? '')
    return { consumerType: type.value, consumerUserId: member?.userId ?? '', consumerName }
  })

  const fault = computed(() => {
    if (type.value === '3' && !typedName.value) return '请输入消费者名称'
    if (type.value !== '2' || members.data?.length) return undefined
    return members.data ? '该卡未绑定成员' : '尚未读到绑定成员'
  })

  return reactive({
    type,
    typedName,
    members,
    userIndex,
    fields,
    fault,
    startFor,
  })
}
