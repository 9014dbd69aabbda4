import { computed } from 'vue'
import { $H } from '@/common/lib/request'
import type { SmsRequest } from '@/records/account'
import { useCountdown } from './countdown'
import { useSubmit } from './submit'

const WAIT = 60_000

/** The button that sends a code by SMS, and the minute before it can send another. */
export function useSmsCode() {
  const { left, start } = useCountdown()
  const captchaText = computed(() => (left.value ? `重新发送(${left.value})` : '获取验证码'))
  const { busy, submit } = useSubmit(async (phoneNumbers: string) => {
    await $H.load('post', '/koru/mobile/userLogin/sendSms', { phoneNumbers } satisfies SmsRequest)
    start(Date.now() + WAIT)
  })
  const disCaptCha = computed(() => busy.value || left.value > 0)
  return { captchaText, disCaptCha, sendCode: submit }
}
