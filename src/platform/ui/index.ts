import { closeDialog, closeToast, showConfirmDialog, showToast } from 'vant'
import 'vant/es/dialog/style'
import 'vant/es/toast/style'
import { covers } from '../pages/page'

interface ToastOptions {
  icon?: 'success' | 'fail'
  /** Milliseconds. */
  duration?: number
  /** Taps don't reach the page while the toast shows. */
  mask?: boolean
}

// Toast and loading mask share one place: whichever comes last shows.
let loading = false

// Vant's own "forbidClick" restyles every element of the app, which a phone feels. The mask goes at once, without fading.
const cover = (covered: boolean) => ({
  overlay: covered,
  overlayStyle: { background: 'none', animationDuration: '0s' },
})

export function toast(message: string | undefined, { icon, duration = 2000, mask = false }: ToastOptions = {}): void {
  loading = false
  if (!message) {
    closeToast()
    return
  }
  showToast({
    message,
    duration,
    type: icon ?? 'text',
    ...cover(mask),
    teleport: '#app',
    wordBreak: 'break-word',
    zIndex: 9000,
  })
}

export function showLoading(message = '加载中...', { mask = true } = {}): void {
  loading = true
  showToast({ message, type: 'loading', duration: 0, ...cover(mask), teleport: '#app', zIndex: 9000 })
}

/** Takes the loading mask away, and leaves a toast that has replaced it. */
export function hideLoading(): void {
  if (loading) closeToast()
  loading = false
}

/** Shows the mask for as long as the work takes, however it ends. */
export async function withLoading<T>(work: () => Promise<T>, message?: string): Promise<T> {
  showLoading(message)
  try {
    return await work()
  } finally {
    hideLoading()
  }
}

interface DialogOptions {
  title?: string
  confirmText?: string
  cancelText?: string
}

/** Ends the question on screen, which a new one replaces. */
let dismiss = () => {}

const ask = (
  message: string,
  { title = '提示', confirmText = '确定', cancelText = '取消' }: DialogOptions,
  canCancel: boolean,
) =>
  new Promise<boolean>((resolve) => {
    const answer = (agreed: boolean) => {
      covers.delete(goBack)
      resolve(agreed)
    }
    const goBack = () => {
      if (!canCancel) return
      closeDialog()
      answer(false)
    }
    dismiss()
    dismiss = () => answer(false)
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

/** Asks a question with two buttons. */
export const confirm = (message: string, options: DialogOptions = {}): Promise<boolean> => ask(message, options, true)

/** Tells something that has to be acknowledged. */
export const alert = async (message: string, options: DialogOptions = {}): Promise<void> => {
  await ask(message, options, false)
}
