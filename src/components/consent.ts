import { createApp } from 'vue'
import { quitApp } from '@/platform/phone/app'
import { readStored, store as keep } from '@/platform/phone/storage'
import ConsentDialog from './ConsentDialog.vue'

declare module '@/platform/phone/storage' {
  interface StoredValues {
    consent: true
  }
}

/** Shows the first-start dialogs. A refusal of both closes the app. */
const askConsent = () =>
  new Promise<boolean>((resolve) => {
    const dialog = createApp(ConsentDialog, {
      onAnswer: (accepted: boolean) => {
        dialog.unmount()
        resolve(accepted)
        if (!accepted) quitApp()
      },
    })
    dialog.mount('#app')
  })

/** The app starts only after the user has accepted the agreements, once for this phone. */
export async function hasConsent(): Promise<boolean> {
  if (readStored('consent')) return true
  if (!(await askConsent())) return false
  keep('consent', true)
  return true
}
