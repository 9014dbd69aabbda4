import { fetchOver } from '../ui/overlay'

/** Shows pictures full screen, in a ring, from the given one on. A long press offers to save the picture. */
export async function previewPictures(pictures: string[], start = 0): Promise<void> {
  if (!pictures.length) return
  await fetchOver(() => import('./PicturePreview.vue'), { pictures, start })
}

/** Plays a video full screen, at once. */
export async function playVideo(address: string, poster?: string): Promise<void> {
  await fetchOver(() => import('./VideoPlayer.vue'), { address, poster })
}
