import { showOver } from '../ui/overlay'

/** Shows pictures full screen, in a ring, from the given one on. A long press offers to save the picture. */
export async function previewPictures(pictures: string[], start = 0): Promise<void> {
  if (!pictures.length) return
  const { default: PicturePreview } = await import('./PicturePreview.vue')
  await showOver(PicturePreview, { pictures, start })
}

/** Plays a video full screen, at once. */
export async function playVideo(address: string, poster?: string): Promise<void> {
  const { default: VideoPlayer } = await import('./VideoPlayer.vue')
  await showOver(VideoPlayer, { address, poster })
}
