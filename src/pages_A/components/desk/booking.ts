import { ref, shallowRef } from 'vue'
import { $H, isOk, RequestFailed } from '@/common/lib/request'
import { isSignedIn } from '@/common/lib/session'
import { useInFront } from '@/composables/inFront'
import { useSubmit } from '@/composables/submit'
import { undisturbed } from '@/platform/pages'
import { alert, toast, withLoading } from '@/platform/ui'
import type { MemberCard } from '@/records/cards'
import type { Job } from './jobs'

interface Booking {
  body: object
  done: (card: MemberCard | null) => unknown
  /** Reads the card again after an answer was lost, and says what that suggests. */
  readAgain: () => Promise<string>
}

/**
 * The desk's one write, from its confirmation on. Without an answer it may have been booked or not: then the
 * confirmation closes, and the page is `inDoubt` until the card has been read again.
 */
export function useBooking({ action, path }: Job, alongside: () => unknown) {
  const inFront = useInFront()
  const confirming = ref(false)
  const inDoubt = shallowRef<Booking>()

  async function send(body: object) {
    try {
      return await undisturbed(() => withLoading(() => $H.post<MemberCard | null>(path, body, { silent: true })))
    } catch (error) {
      if (!(error instanceof RequestFailed) || !isSignedIn()) throw error
      return undefined
    }
  }

  const { submit: settle } = useSubmit(async () => {
    if (!inDoubt.value) return
    const finding = await withLoading(inDoubt.value.readAgain)
    await inFront()
    inDoubt.value = undefined
    await alert(finding, { title: `${action}结果未知`, confirmText: '知道了' })
  })

  const { busy, submit: book } = useSubmit(async (booking: Booking) => {
    // A confirmation that is fading out still takes taps.
    if (!confirming.value) return
    void alongside()
    const reply = await send(booking.body)
    if (reply && !isOk(reply)) return toast(reply.msg)
    confirming.value = false
    if (!reply) {
      inDoubt.value = booking
      return settle()
    }
    await inFront()
    await booking.done(reply.data)
  })

  return { confirming, inDoubt, busy, book, settle }
}
