import { ref, shallowRef } from 'vue'
import { $H, isOk, RequestFailed, type RequestOptions } from '@/common/lib/request'
import { isSignedIn } from '@/common/lib/session'
import { useSubmit } from '@/composables/submit'
import { backInFront, undisturbed, usePage } from '@/platform/pages'
import { alert, toast, withLoading } from '@/platform/ui'
import type { MemberCard } from '@/records/cards'
import type { Job } from './jobs'

/** What a card that is read again says about a booking. */
export interface Finding {
  looksBooked: boolean
  text: string
}

/** A form as it was checked. What happens to the form behind the confirmation changes nothing of it. */
export interface Booking {
  body: object
  /** Goes out beside it, and isn't waited for. */
  alongside: () => unknown
  done: (card: MemberCard | null) => unknown
  readAgain: (options?: RequestOptions) => Promise<Finding>
}

const silent = { silent: true }

/** The answer, or nothing where none came. */
async function attempt<Answer>(call: Promise<Answer>) {
  try {
    return await call
  } catch (error) {
    if (!(error instanceof RequestFailed) || !isSignedIn()) throw error
    return undefined
  }
}

const isUnbooked = async ({ readAgain }: Booking) => (await attempt(readAgain(silent)))?.looksBooked === false

/**
 * The desk's one write, from its confirmation on. Without an answer it may have been booked or not: then the
 * confirmation closes, and the page is `inDoubt` until the card has been read again.
 */
export function useBooking({ action, path }: Job) {
  const page = usePage()
  const confirming = ref(false)
  const inDoubt = shallowRef<Booking>()
  /** One in doubt that the card did not show. A slow server may book it yet. */
  let outstanding: Booking | undefined

  const { submit: settle } = useSubmit(async () => {
    if (!inDoubt.value) return
    const { looksBooked, text } = await withLoading(inDoubt.value.readAgain)
    if (!(await backInFront(page))) return
    outstanding = looksBooked ? undefined : inDoubt.value
    inDoubt.value = undefined
    await alert(text, { title: `${action}结果未知`, confirmText: '知道了' })
  })

  /** Gives a reply that can be believed, or the booking that is in doubt. */
  async function send(booking: Booking) {
    if (outstanding && !(await isUnbooked(outstanding))) return { doubted: outstanding }
    outstanding = undefined
    void booking.alongside()
    const reply = await attempt($H.post<MemberCard | null>(path, booking.body, silent))
    // A browser repeats a call whose connection breaks, so a refusal may be that of the repeat of one that was booked.
    return reply && (isOk(reply) || (await isUnbooked(booking))) ? { reply } : { doubted: booking }
  }

  const { busy, submit: book } = useSubmit(async (booking: Booking) => {
    // A confirmation that is fading out still takes taps.
    if (!confirming.value) return
    const { reply, doubted } = await undisturbed(() => withLoading(() => send(booking)))
    if (reply && !isOk(reply)) return toast(reply.msg)
    confirming.value = false
    inDoubt.value = doubted
    if (!reply) return settle()
    if (!(await backInFront(page))) return
    await booking.done(reply.data)
  })

  return { confirming, inDoubt, busy, book, settle }
}
