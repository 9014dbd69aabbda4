import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { $getDict, $getDictName } from './common/lib/dict'
import { hasConsent } from './common/lib/consent'
import authimage from './components/authimage.vue'
import navBar from './components/navBar.vue'
import tabBar from './components/tabBar.vue'
import { hideBrokenPictures } from './platform/ui/pictures'
import { ToldFailure } from './platform/ui/told'
import './styles/index.css'

hideBrokenPictures()
const app = createApp(App)

// Whatever the user hasn't been told of is a fault of ours.
app.config.errorHandler = (error) => {
  if (!(error instanceof ToldFailure)) console.error(error)
}
addEventListener('unhandledrejection', (event) => {
  if (event.reason instanceof ToldFailure) event.preventDefault()
})

app.config.globalProperties.$getDict = $getDict
app.config.globalProperties.$getDictName = $getDictName

app.use(createPinia())
app.component('navBar', navBar).component('tabBar', tabBar).component('authimage', authimage)

// Not awaited here: the dialog's file needs this one, which would wait for itself.
void hasConsent().then((given) => given && app.mount('#app'))

declare module 'vue' {
  interface ComponentCustomProperties {
    $getDict: typeof $getDict
    $getDictName: typeof $getDictName
  }
  interface GlobalComponents {
    navBar: typeof navBar
    tabBar: typeof tabBar
    authimage: typeof authimage
  }
}
