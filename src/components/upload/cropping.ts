import { onMounted, reactive, ref, useTemplateRef, watchEffect } from 'vue'
import { drawPicture } from '@/platform/media'
import { useTimers } from '@/platform/pages'
import { followFingers } from './fingers'
import { calcImageSize, centreBox, coverBox, type CropBox, type Photo, type Size } from './geometry'

interface CropSettings {
  /** The box at first, in pixels. */
  size: Size
  isLockRatio: boolean
  /** Bounds of the zoom. */
  minRatio: number
  maxRatio: number
  isDisableScale: boolean
  /** Keeps the box covered by the photo, which then turns in quarters only. */
  isLimitMove: boolean
  /** How far a new photo stands out beyond the box. */
  enlarge: number
}

const REST = 800

/**
 * A photo that fingers move, zoom and turn under a crop box. The template names the screen `stage` and the photo
 * `picture`. All lengths are pixels of the screen, so that the file shows what the box showed.
 */
export function useCropping(settings: () => CropSettings, onZoom?: (size: Size) => void) {
  const stage = useTemplateRef<HTMLElement>('stage')
  const picture = useTemplateRef<HTMLImageElement>('picture')
  const { pause } = useTimers()

  const box = ref<CropBox>({ cutX: 0, cutY: 0, clipWidth: 0, clipHeight: 0 })
  const photo = reactive<Photo>({ imageWidth: 0, imageHeight: 0, imageLeft: 0, imageTop: 0, scale: 1, angle: 0 })
  /** While it is true, changes glide. */
  const cutAnimation = ref(false)

  const measure = (): Size => ({ width: stage.value!.clientWidth, height: stage.value!.clientHeight })

  onMounted(() => {
    box.value = centreBox(settings().size, measure(), settings().isLockRatio)
  })

  // Written past the template, so that a moving finger draws nothing anew.
  watchEffect(
    () => {
      const { imageLeft, imageTop, angle, scale } = photo
      const place = `translate(${imageLeft}px, ${imageTop}px) translate(-50%, -50%)`
      if (picture.value) picture.value.style.transform = `${place} rotate(${angle}deg) scale(${scale})`
    },
    { flush: 'post' },
  )

  const keepCovered = () => {
    if (settings().isLimitMove) Object.assign(photo, coverBox(photo, box.value))
  }

  /** Puts a photo that has just loaded under the box. */
  function place(): Size {
    const { naturalWidth, naturalHeight } = picture.value!
    const size = calcImageSize({ width: naturalWidth, height: naturalHeight }, box.value, settings().enlarge)
    const { width, height } = measure()
    cutAnimation.value = false
    Object.assign(photo, {
      imageWidth: size.width,
      imageHeight: size.height,
      imageLeft: width / 2,
      imageTop: height / 2,
      scale: 1,
      angle: 0,
    } satisfies Photo)
    keepCovered()
    return size
  }

  let touches = 0

  const touch = () => {
    touches++
    cutAnimation.value = false
  }

  /** Once the fingers have rested, the box returns to the middle, with what it frames. */
  async function release() {
    const last = ++touches
    await pause(REST)
    // A page that is covered by now has no size.
    if (last !== touches || !measure().width) return
    const { cutX, cutY, clipWidth, clipHeight } = box.value
    const centred = centreBox({ width: clipWidth, height: clipHeight }, measure(), settings().isLockRatio)
    cutAnimation.value = true
    box.value = centred
    photo.imageLeft += centred.cutX - cutX
    photo.imageTop += centred.cutY - cutY
  }

  const fingers = followFingers({
    start: touch,
    move: (from, to, ratio) => {
      const { isDisableScale, minRatio, maxRatio } = settings()
      const scale = isDisableScale ? 1 : Math.min(maxRatio, Math.max(minRatio, photo.scale * ratio))
      const growth = scale / photo.scale
      photo.scale = scale
      // What lies between the fingers stays between them.
      photo.imageLeft = to.x + (photo.imageLeft - from.x) * growth
      photo.imageTop = to.y + (photo.imageTop - from.y) * growth
      if (ratio !== 1) onZoom?.({ width: photo.imageWidth * scale, height: photo.imageHeight * scale })
      keepCovered()
    },
    end: release,
  })

  function turn(degrees: number): number {
    const angle = photo.angle + degrees
    photo.angle = settings().isLimitMove ? Math.round(angle / 90) * 90 : angle
    cutAnimation.value = true
    keepCovered()
    void release()
    return photo.angle
  }

  /** Draws what the box frames, with `scale` pixels for each pixel on screen. The answer is the file's path. */
  const cut = (scale: number): Promise<string> => {
    const { cutX, cutY, clipWidth, clipHeight } = box.value
    const width = photo.imageWidth * photo.scale
    const height = photo.imageHeight * photo.scale
    return drawPicture({ width: clipWidth, height: clipHeight, scale, name: 'photo' }, (context) => {
      context.translate(photo.imageLeft - cutX, photo.imageTop - cutY)
      context.rotate((photo.angle * Math.PI) / 180)
      context.drawImage(picture.value!, -width / 2, -height / 2, width, height)
    })
  }

  return {
    stage,
    box,
    photo,
    cutAnimation,
    measure,
    place,
    touch,
    release,
    fingers,
    turn,
    cut,
  }
}
