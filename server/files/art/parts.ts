/** A drawing: its own size, and shapes in SVG. */
export interface Drawing {
  width: number
  height: number
  /**
   * Markup without its `svg` root, on a canvas from 0,0 to `width`,`height`. It goes into the
   * document unescaped, so it has to be well-formed XML.
   */
  shapes: string
}

/**
 * Colours from dark to light, and an accent that contrasts with them. They are six-digit hex:
 * scenes.ts appends two digits of opacity to `soft`.
 */
export interface Palette {
  deep: string
  main: string
  soft: string
  pale: string
  accent: string
}

/**
 * Drawings pick by position, so a new order recolours pictures that exist already.
 */
export const palettes: readonly [Palette, ...Palette[]] = [
  { deep: '#0D5F66', main: '#149CA7', soft: '#8CD0D5', pale: '#E5F5F6', accent: '#F4A259' },
  { deep: '#1C1F26', main: '#3A3F4B', soft: '#9BA1AE', pale: '#ECEDF0', accent: '#E8B04A' },
  { deep: '#173B73', main: '#2E6BC6', soft: '#9DBFEC', pale: '#E8F0FB', accent: '#F58549' },
  { deep: '#8A3C12', main: '#E8722C', soft: '#F6BE98', pale: '#FDF0E7', accent: '#2A9D8F' },
  { deep: '#4A2C5E', main: '#8457A6', soft: '#C9B2DC', pale: '#F3EDF8', accent: '#F2B84B' },
  { deep: '#2D5A3B', main: '#5B9A6B', soft: '#B3D6BA', pale: '#EDF6EF', accent: '#EE8959' },
  { deep: '#7A2B3A', main: '#C9506A', soft: '#EBB1BD', pale: '#FBEEF1', accent: '#3D8EA8' },
  { deep: '#2B4550', main: '#5A8291', soft: '#B4CCD5', pale: '#EDF3F5', accent: '#E9A03B' },
]

/** Even numbers from 0 to 1 that are the same for the same seed. */
export function dice(seed: number) {
  // The 1 added keeps seed 0 from starting at state 0, which the steps below would never leave.
  let state = (seed + 1) * 2654435761
  // Each call moves the state on, so a picture depends on the order of its throws; one more in
  // between changes those that follow.
  return () => {
    state = (state ^ (state >>> 15)) * 2246822519
    // `>>> 0` turns the signed result of `^` into a whole number from 0 to 2 ** 32 - 1, so the
    // quotient is at least 0 and below 1. Hence `Math.floor(roll() * 4)` gives 0 to 3.
    state = (state ^ (state << 7)) >>> 0
    return state / 2 ** 32
  }
}

/**
 * Widths are in ball radii, because `ball` draws a circle of radius 1 and scales it: .055 becomes
 * about 13 on a ball of 236. Only the seams take the turn; light and shade stay in place.
 */
const seams = 'fill="none" stroke="#6B3413" stroke-opacity=".75" stroke-width=".055" stroke-linecap="round"'

/** A basketball of radius `r`, turned by `turn` degrees. */
export const ball = (x: number, y: number, r: number, turn = -20) => `
  <g transform="translate(${x} ${y}) scale(${r})">
    <circle r="1" fill="#E9863A"/>
    <g transform="rotate(${turn})" ${seams}>
      <path d="M-1 0H1M0-1V1M-.72-.69C-.2-.3-.2 .3-.72 .69M.72-.69C.2-.3 .2 .3 .72 .69"/>
    </g>
    <path d="M.94-.34A1 1 0 0 1-.62 .78 1.15 1.15 0 0 0 .94-.34Z" fill="#8A3F12" opacity=".28"/>
    <ellipse cx="-.4" cy="-.5" rx=".3" ry=".17" transform="rotate(-40 -.4 -.5)" fill="#fff" opacity=".3"/>
    <circle r=".97" fill="none" stroke="#6B3413" stroke-opacity=".5" stroke-width=".05"/>
  </g>`

/** A half court from above, 15 by 14 metres, its hoop at the top; 1 unit is 1 metre. */
export const halfCourt = (line: string, key: string) => `
  <g fill="none" stroke="${line}" stroke-width=".07">
    <path d="M5.05 0V5.8H9.95V0Z" fill="${key}"/>
    <path d="M0 0H15V14H0Z"/>
    <circle cx="7.5" cy="5.8" r="1.8"/>
    <path d="M.9 0V3A6.75 6.75 0 0 0 14.1 3V0"/>
    <path d="M5.7 14A1.8 1.8 0 0 1 9.3 14"/>
    <path d="M6.6 1.2H8.4" stroke-width=".12"/>
    <circle cx="7.5" cy="1.575" r=".23" stroke="#E9622C" stroke-width=".1"/>
    <path d="M6.25 1.3V1.575A1.25 1.25 0 0 0 8.75 1.575V1.3"/>
  </g>`

/** Backboard, ring and net seen from the front; the ring is 100 wide and starts at 0,0. */
export const hoop = (x: number, y: number, scale: number, board: string, line: string) => `
  <g transform="translate(${x} ${y}) scale(${scale})" stroke-linejoin="round" stroke-linecap="round">
    <rect x="-82" y="-124" width="264" height="140" rx="8" fill="${board}" stroke="${line}" stroke-width="7"/>
    <rect x="4" y="-62" width="92" height="62" fill="none" stroke="${line}" stroke-width="6"/>
    <path d="M4 8L22 84M28 8L40 88M50 8V90M72 8L60 88M96 8L78 84M8 26L70 88M92 26L30 88M16 56L46 88M84 56L54 88M4 8L62 70M96 8L38 70"
      fill="none" stroke="#fff" stroke-opacity=".85" stroke-width="3.5"/>
    <path d="M-2 6H102" stroke="#E9622C" stroke-width="10"/>
  </g>`
