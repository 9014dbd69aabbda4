/*
 * Mounts one component to show the PDF that the address's `file` names.
 */
import { createApp } from 'vue'
import HelloWorld from '../static/js/HelloWorld.vue'

const url = new URLSearchParams(location.search).get('file') ?? undefined

createApp(HelloWorld, { url, type: 'pdf', fitted: true }).mount('#app')
