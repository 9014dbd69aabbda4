import { createApp } from 'vue'
import { quitApp } from '@/platform/phone/app'
import ConsentDialog from './ConsentDialog.vue'

/** Shows the first-start dialogs. A refusal of both closes the app. */
export function askConsent(): Promise<boolean> {
  return new Promise((resolve) => {
    const dialog = createApp(ConsentDialog, {
      onAnswer: (accepted: boolean) => {
        dialog.unmount()
        resolve(accepted)
        if (!accepted) quitApp()
      },
    })
    dialog.mount('#app')
  })
}
