/*
 * Maps the path of each page component to a function that loads it on demand.
 */
import type { Component } from 'vue'

export default import.meta.glob<Component>(['./**/*.vue', '!./index/index.vue'], { import: 'default' })
