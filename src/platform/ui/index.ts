import { closeDialog, closeToast, showConfirmDialog, showToast } from 'vant'
import 'vant/es/dialog/style'
import 'vant/es/toast/style'
import { covers } from '../pages/page'
import { endWithFront, topPage } from '../pages/stack'
import { ToldFailure } from './told'

interface ToastOptions {
  icon?: 'success' | 'fail'
  /** Milliseconds. */
  duration?: number
  /** Taps don't reach the page while the toast shows. */
  mask?: boolean
}

// Toast and loading mask share one place: whichever comes last shows.
const masks = new Set<{ message: string; mask: boolean }>()

// Vant's own "forbidClick" restyles every element of the app, which a phone feels. The mask goes at once, without fading.
const cover = (covered: boolean) => ({
  // Vant calls a toast a dialog, which screen readers leave unread.
  role: 'alert',
  overlay: covered,
  overlayStyle: { background: 'none', animationDuration: '0s' },
})

export function toast(message: string | undefined, { icon, duration = 2000, mask = false }: ToastOptions = {}): void {
  masks.clear()
  if (!message) {
    closeToast()
    return
  }
  showToast({
    message,
    // Vant gives a message that is said again no time of its own, unless something differs.
    duration: duration + Math.random(),
    type: icon ?? 'text',
    ...cover(mask),
    teleport: '#app',
    wordBreak: 'break-word',
    zIndex: 9000,
  })
}

function drawMask(): void {
  const latest = [...masks].at(-1)
  if (!latest) return closeToast()
  const { message, mask } = latest
  showToast({ message, type: 'loading', duration: 0, ...cover(mask), teleport: '#app', zIndex: 9000 })
}

/** Shows a mask until the answer is called or its page is left. Of several, the last one to end takes it away. */
export function showLoading(message = '加载中...', { mask = true } = {}): () => void {
  const own = { message, mask }
  const untie = endWithFront(end)
  function end() {
    untie()
    if (masks.delete(own)) drawMask()
  }
  masks.add(own)
  drawMask()
  return end
}

/** Shows the mask for as long as the work takes, however it ends. */
export async function withLoading<T>(work: () => Promise<T>, message?: string): Promise<T> {
  const end = showLoading(message)
  try {
    return await work()
  } finally {
    end()
  }
}

interface DialogOptions {
  title?: string
  confirmText?: string
  cancelText?: string
  /** A matter of the whole app: it stays when its page is left, and other questions wait for its answer. */
  lasting?: boolean
}

/** Ends the question on screen, which a new one replaces. */
let dismiss = () => {}

const show = (
  message: string,
  { title = '提示', confirmText = '确定', cancelText = '取消', lasting = false }: DialogOptions,
  canCancel: boolean,
) =>
  new Promise<boolean | 'left' | 'dismissed'>((resolve) => {
    const answer = (agreed: boolean | 'left' | 'dismissed') => {
      covers.delete(goBack)
      untie?.()
      resolve(agreed)
    }
    const leave = () => {
      closeDialog()
      answer('left')
    }
    const untie = lasting ? undefined : endWithFront(leave)
    const goBack = () => {
      if (!canCancel) return
      closeDialog()
      answer('dismissed')
    }
    dismiss()
    dismiss = () => answer('dismissed')
    // A toast would lie over the buttons.
    toast('')
    covers.add(goBack)
    showConfirmDialog({
      title,
      message,
      confirmButtonText: confirmText,
      cancelButtonText: cancelText,
      showCancelButton: canCancel,
      // Every step back in code moves the browser's history too; only a real choice may close the question.
      closeOnPopstate: false,
      teleport: '#app',
    }).then(
      () => answer(true),
      () => answer(false),
    )
  })

/** The answer to a lasting question that is on screen. */
let lasting: Promise<unknown> | undefined

async function ask(message: string, options: DialogOptions, canCancel: boolean): ReturnType<typeof show> {
  const page = topPage()
  while (lasting) await lasting
  if (page !== topPage()) return 'left'
  const answer = show(message, options, canCancel)
  if (options.lasting) lasting = answer.then(() => (lasting = undefined))
  return answer
}

/** Asks a question with two buttons. When its page is left before the answer, that is a no. */
export const confirm = async (message: string, options: DialogOptions = {}): Promise<boolean> =>
  (await ask(message, options, true)) === true

/** The same where "no" has consequences too: the back key and another page give no answer. */
export async function askYesOrNo(message: string, options: DialogOptions = {}): Promise<boolean | undefined> {
  const answer = await ask(message, options, true)
  return typeof answer === 'boolean' ? answer : undefined
}

/** Tells something that has to be acknowledged. When its page is left before that, the caller's work ends here. */
export async function alert(message: string, options: DialogOptions = {}): Promise<void> {
  if ((await ask(message, options, false)) === 'left') throw new ToldFailure('The page was left.')
}
