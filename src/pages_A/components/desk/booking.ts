import { ref } from 'vue'
import { $H, isOk, type ChangeOptions } from '@/common/lib/request'
import { useSubmit } from '@/composables/submit'
import { undisturbed } from '@/platform/pages'
import { alert, toast, withLoading } from '@/platform/ui'
import type { MemberCard } from '@/records/cards'
import type { Job } from './jobs'

/** The card after a booking. A text in its place tells what the card says of one whose answer was lost. */
type Outcome = MemberCard | string | null

/** A form as it was checked. What happens to the form behind the confirmation changes nothing of it. */
export interface Booking extends Pick<ChangeOptions<Outcome>, 'lookUp' | 'about'> {
  body: object
  /** Goes out beside it, and isn't waited for. */
  alongside: () => unknown
  done: (card: MemberCard | null) => unknown
  refused?: () => unknown
}

/** The desk's one write, from its confirmation on. That stays until the booking is answered. */
export function useBooking({ action, path }: Job) {
  const confirming = ref(false)

  const { busy, submit: book } = useSubmit(async ({ body, lookUp, about, ...booking }: Booking) => {
    // A confirmation that is fading out still takes taps.
    if (!confirming.value) return
    void booking.alongside()
    const options = { lookUp, about, unanswered: `${action}结果未知，请核对会员卡后再试` }
    const reply = await undisturbed(() => withLoading(() => $H.post<Outcome>(path, body, options)))
    if (!isOk(reply)) {
      toast(reply.msg)
      return void booking.refused?.()
    }
    confirming.value = false
    if (typeof reply.data !== 'string') return booking.done(reply.data)
    await alert(reply.data, { title: `${action}结果未知`, confirmText: '知道了' })
  })

  return { confirming, busy, book }
}
