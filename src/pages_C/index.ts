/*
 * Maps the path of each page component to a function that imports it when called.
 */
import type { Component } from 'vue'

export default import.meta.glob<Component>('./vivew/**/*.vue', { import: 'default' })
