import { computed } from 'vue'
import { $H } from '@/common/lib/request'
import type { SmsRequest } from '@/records/account'
import { useCountdown } from './countdown'
import { useSubmit } from './submit'

/** The button that sends a code by SMS, and the count from 60, a second each, before it can send another. */
export function useSmsCode(unit = 1000) {
  const { left, start } = useCountdown(unit)
  const captchaText = computed(() => (left.value ? `重新发送(${left.value})` : '获取验证码'))
  const { busy, submit } = useSubmit(async (phoneNumbers: string) => {
    await $H.load('post', '/koru/mobile/userLogin/sendSms', { phoneNumbers } satisfies SmsRequest)
    start(Date.now() + 60 * unit)
  })
  const disCaptCha = computed(() => busy.value || left.value > 0)
  /** Ends the count, for a code to another number. */
  const reset = () => start(0)
  return { captchaText, disCaptCha, sendCode: submit, reset }
}
