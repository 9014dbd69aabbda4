import { h } from 'vue'
import '../../css/video.css'
import { defineView } from './view'

defineView(({ bytes }) => {
  // Safari plays nothing without a type.
  const src = URL.createObjectURL(new Blob([bytes], { type: 'video/mp4' }))
  return h('video', { src, width: 840, height: 480, controls: true, playsinline: true })
})
