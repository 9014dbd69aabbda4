/*
 * Loads pictures from their addresses and shows them in one viewer, in the order given. It waits
 * for all of them, so one unreadable picture fails the whole call.
 */
import { h } from 'vue'
import ImageViewer from './ImageViewer.vue'

function loadImage(src: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = Object.assign(new Image(), { src })
    image.onload = () => resolve(image)
    image.onerror = () => reject(new Error('The picture is unreadable.'))
  })
}

export const showImages = async (addresses: string[]) =>
  h(ImageViewer, { images: await Promise.all(addresses.map(loadImage)) })
