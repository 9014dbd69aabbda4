/*
 * Mounts the root component with the file's details taken from the query string; an absent
 * parameter arrives as undefined.
 */
import { createApp } from 'vue'
import HelloWorld from './HelloWorld.vue'

const { url, type, from, name } = Object.fromEntries(new URLSearchParams(location.search))

createApp(HelloWorld, { url, type, from, name }).mount('#app')
