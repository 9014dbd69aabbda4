import { makeCanvas } from '@/common/lib/draw'
import { shareCard, type ShareCard } from '@/composables/share'
import type { ShareScene } from '@/platform/wechat'

/** `shareCard`, with a cover drawn from the card's picture. */
export const shareWithCover = async (scene: ShareScene, { picture, ...card }: ShareCard): Promise<boolean> =>
  shareCard(scene, { ...card, picture: picture ? await makeCanvas(picture) : undefined })
