/*
 * Checks the crop screen's arithmetic on plain numbers, with no element or finger involved. Sizes
 * come first, then the box in the screen, a dragged corner, and last the photo that has to cover
 * the box. The functions return new objects, so the drag cases and the turned photo can share one
 * box.
 */
import { expect, test } from 'vitest'
import { calcImageSize, centreBox, clipTouchMoveOfCalculate, coverBox, type Corner, type CropBox } from './geometry'

const screen = { width: 390, height: 700 }

// The longer side after covering decides: the small photo covers at 0.085, its longer side comes
// to 170, under 200, and it isn't enlarged. The upright one covers at 0.58, reaches 232, and grows
// by 1.8 to 313.2 by 417.6.
test.each([
  ['a small photo as it covers the box', { clipWidth: 85, clipHeight: 85 }, { width: 1000, height: 2000 }, [85, 170]],
  ['an upright photo beyond the box', { clipWidth: 174, clipHeight: 230 }, { width: 300, height: 400 }, [313.2, 417.6]],
  ['a lying photo beyond the box', { clipWidth: 200, clipHeight: 200 }, { width: 400, height: 200 }, [720, 360]],
])('shows %s', (_, clip, natural, [width, height]) => {
  const size = calcImageSize(natural, { cutX: 0, cutY: 0, ...clip }, 1.8)
  expect(size.width).toBeCloseTo(width!)
  expect(size.height).toBeCloseTo(height!)
})

test('a box wider than the screen shrinks, in its shape when that is locked', () => {
  const large = { width: 500, height: 350 }
  // The width fits at 390 / 500 = 0.78, and the lock puts the height through the same factor: 350
  // * 0.78 = 273.
  expect(centreBox(large, screen, true)).toEqual({ clipWidth: 390, clipHeight: 273, cutX: 0, cutY: 213.5 })
  expect(centreBox(large, screen, false)).toEqual({ clipWidth: 390, clipHeight: 350, cutX: 0, cutY: 175 })
})

const box = { cutX: 100, cutY: 200, clipWidth: 200, clipHeight: 100 }
const free = {
  min: { width: 100, height: 50 },
  max: { width: 300, height: 150 },
  isLockRatio: false,
  isLockWidth: false,
  isLockHeight: false,
}
const locked = { ...free, isLockRatio: true }

// With the ratio locked, the drag is projected on the diagonal: 62.5 * 200 / (200² + 100²) = 0.25,
// so the box grows to 250 by 125. At the screen only 390 - 100 = 290 is left, which binds before
// the maximum of 300.
test.each<[string, Corner, [number, number], typeof free, CropBox]>([
  ['follows the finger', [1, 1], [50, -25], free, { cutX: 100, cutY: 200, clipWidth: 250, clipHeight: 75 }],
  ['keeps the corner across', [-1, -1], [50, 25], free, { cutX: 150, cutY: 225, clipWidth: 150, clipHeight: 75 }],
  ['keeps its shape', [1, -1], [62.5, 0], locked, { cutX: 100, cutY: 175, clipWidth: 250, clipHeight: 125 }],
  ['is never too small', [1, 1], [-190, -90], locked, { cutX: 100, cutY: 200, clipWidth: 100, clipHeight: 50 }],
  ['ends at the screen', [1, 1], [500, 500], locked, { cutX: 100, cutY: 200, clipWidth: 290, clipHeight: 145 }],
  ['keeps a locked width', [1, 1], [25, 25], { ...free, isLockWidth: true }, { ...box, clipHeight: 125 }],
])('a dragged corner: the box %s', (_, corner, [x, y], limits, expected) => {
  expect(clipTouchMoveOfCalculate(box, corner, { x, y }, limits, screen)).toEqual(expected)
})

test('a photo that must cover the box grows and returns, also when it is turned', () => {
  // Turned by 90 it counts as 400 by 100, so the box's height asks for scale 1. The centre then
  // has to lie between 100 and 300 across, and at exactly 250 down.
  const photo = { imageWidth: 100, imageHeight: 400, imageLeft: 0, imageTop: 0, scale: 0.5, angle: 90 }
  expect(coverBox(photo, box)).toEqual({ ...photo, scale: 1, imageLeft: 100, imageTop: 250 })
})
