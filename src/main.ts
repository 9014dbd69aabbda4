/*
 * Starts the app. Two page-wide handlers are set up around the creation of the app, then the
 * dictionary helpers, the store and three shared components are registered on it. Mounting comes
 * last and waits for consent, so everything a template may use is in place by then.
 */
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { $getDict, $getDictName } from './common/lib/dict'
import authimage from './components/authimage.vue'
import { hasConsent } from './components/consent'
import navBar from './components/navBar.vue'
import tabBar from './components/tabBar.vue'
import { hideBrokenPictures } from './platform/ui/pictures'
import { reportFaults } from './platform/ui/told'
import './styles/index.css'

hideBrokenPictures()
const app = createApp(App)
reportFaults(app)

app.config.globalProperties.$getDict = $getDict
app.config.globalProperties.$getDictName = $getDictName

app.use(createPinia())
app.component('navBar', navBar).component('tabBar', tabBar).component('authimage', authimage)

// While consent is missing, the app exists but nothing is drawn.
void hasConsent().then((given) => given && app.mount('#app'))

/**
 * Types only: what is registered above has to be repeated here for templates to be checked against
 * it.
 */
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
