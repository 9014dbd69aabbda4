import { computed, reactive, ref } from 'vue'
import { $H } from '@/common/lib/request'
import { useLatest } from '@/composables/latest'
import type { BoundMember, Consumer, MemberCard } from '@/records/cards'

/** Who a debit is for: the holder, one of the members bound to them, or someone named by hand. */
export function useConsumer() {
  const latest = useLatest()
  const type = ref('1')
  const typedName = ref('')
  const members = ref<BoundMember[]>([])
  const userIndex = ref(0)

  async function startFor({ orgCode, userPhone: phone }: MemberCard) {
    type.value = '1'
    typedName.value = ''
    userIndex.value = 0
    members.value = []
    const signal = latest()
    const path = '/koru/mobile/commonUserMember/getUserMemberByPhone'
    const found = await $H.load<BoundMember[] | null>('post', path, { orgCode, phone }, { signal })
    if (!signal.aborted) members.value = found ?? []
  }

  const fields = computed<Consumer>(() => {
    const member = type.value === '2' ? members.value[userIndex.value] : undefined
    const consumerName = type.value === '3' ? typedName.value : (member?.name ?? '')
    return { consumerType: type.value, consumerUserId: member?.userId ?? '', consumerName }
  })

  const fault = computed(() => {
    if (type.value === '3' && !typedName.value) return '请输入消费者名称'
    return type.value === '2' && !members.value.length ? '该卡未绑定成员' : undefined
  })

  return reactive({ type, typedName, members, userIndex, fields, fault, startFor })
}
