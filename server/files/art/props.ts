/*
 * Draws what stands in a scene around its people, such as hoops, a podium, a tent and a coach's
 * board, and the rows of watchers. Pieces that stand on the ground take y = 0 as the ground and
 * negative y as height, so they belong in a group moved to the scene's ground. Colours come mainly
 * from the scene's `Mood`, and chance from dice seeded with the caller's number. What comes back
 * is a string of shapes without an `svg` root.
 */
import { nthOf } from '../../core/lists'
import { someone } from './figures'
import { ball, dice, halfCourt, hoop } from './parts'
import type { Mood } from './places'
import { stopwatch } from './signs'

/** A hoop on its pole, the ring `high` above the ground. */
export const standingHoop = (x: number, scale: number, deep: string, high = 400) => `
  <path d="M${x + 50 * scale} 0V${-high - 30 * scale}" stroke="${deep}" stroke-width="${17 * scale}"/>
  <path d="M${x + 10 * scale} 0H${x + 90 * scale}" stroke="${deep}" stroke-width="${20 * scale}" stroke-linecap="round"/>
  ${hoop(x, -high, scale, '#ffffffe6', deep)}`

export function confetti(seed: number, colours: readonly string[], wide = 620, high = 560) {
  const roll = dice(seed + 77)
  // Each piece throws for x, y and turn. Half a turn is enough, as it leaves a rectangle looking
  // the same. `colours` must not be empty, or the index is NaN and the fill reads `undefined`.
  return Array.from({ length: 46 }, (_, at) => {
    const x = (roll() - 0.5) * 2 * wide
    const y = -90 - roll() * high
    const turn = roll() * 180
    return `<rect x="-9" y="-5" width="18" height="10" rx="3" transform="translate(${x.toFixed()} ${y.toFixed()}) rotate(${turn.toFixed()})" fill="${colours[at % colours.length]!}"/>`
  }).join('')
}

export const shadow = (x: number, wide: number, y = 8) =>
  `<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${wide * 0.13}" fill="#000" opacity=".18"/>`

/** The palette that signs are drawn in, from a scene's light. */
export const inks = ({ floor, deep, home, far }: Mood) => ({ main: floor, deep, soft: far, pale: '#fff', accent: home })

export const bigWatch = (x: number, y: number, scale: number, mood: Mood) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${stopwatch(inks(mood))}</g>`

/**
 * Carries its own place and tilt. The `clipboard` in signs.ts is another one, imported from
 * things.
 */
export const clipboard = `
  <g transform="translate(74 -262) rotate(14)">
    <rect x="-30" y="-44" width="60" height="80" rx="7" fill="#fff"/><rect x="-12" y="-52" width="24" height="14" rx="5" fill="#39415A"/>
    <path d="M-18-20H18M-18-4H18M-18 12H6" stroke="#9AA3B2" stroke-width="6" stroke-linecap="round"/>
  </g>`

export const microphone = `
  <g transform="translate(146 -372) rotate(8)"><path d="M-7 0H7V62H-7Z" fill="#2B3040"/><circle cy="-8" r="17" fill="#8E96A8"/></g>`

/**
 * The left step is 90 high, the middle 150 and the right 60, each 220 wide; the second path lays a
 * band 20 deep along their tops.
 */
export const podium = ({ floor }: Mood) => `
  <path d="M-330 0V-90H-110V-150H110V-60H330V0Z" fill="#fff"/><path d="M-330-90H-110V-70H-330ZM-110-150H110V-130H-110ZM110-60H330V-40H110Z" fill="${floor}"/>`

/**
 * Paths in metres on `halfCourt`. `board` reads the starting point out of the text, so a path must
 * begin with `M` and two numbers with one space between, followed by a capital `C` or `L`.
 */
const plays = [
  ['M3.4 9.2C3 6.5 5 5 6.4 3.4', 'M11.8 8.6C12.6 6 11.4 4.2 9.2 3.4', 'M7.5 8.8L10.6 8.8'],
  ['M3 5C3.2 8 5.6 9.4 7.4 8.2', 'M12 5C10 4.4 8.6 3.6 8 2.8', 'M7.5 10L3.8 6.4'],
  ['M7.5 9.8C5 9 4.4 6 6.6 3.2', 'M2.6 3.4L4.6 7.8', 'M12.4 3.4L9.4 6.6'],
] as const

/** A coach's board with a play drawn on it. */
export function board(x: number, y: number, scale: number, n: number, { deep, floor, home }: Mood) {
  const dark = n % 3 !== 1
  const [ground, chalk] = dark ? [deep, '#fff'] : ['#fff', floor]
  const lines = nthOf(plays, n)
  // The first path of the first play loses its `M`, is cut at the `C` and gives [3.4, 9.2], where
  // a disc is drawn.
  const starts = lines.map((path) => path.slice(1).split(/[CL]/)[0]!.split(' ').map(Number))
  // One metre is 29 units. The inner `svg` clips the court after 11.2 metres, about 325 units; all
  // 14 would be 406 and run over a board 344 high.
  return `
    <g transform="translate(${x} ${y}) scale(${scale})">
      <path d="M-190 170L-230 300M190 170L230 300" stroke="#8A6A4F" stroke-width="16" stroke-linecap="round"/>
      <rect x="-290" y="-200" width="580" height="384" rx="22" fill="#C99A6B"/><rect x="-270" y="-180" width="540" height="344" rx="10" fill="${ground}"/>
      <g transform="translate(0 -166) scale(29) translate(-7.5 0)">
        <g opacity=".75"><svg x="-1.2" y="0" width="17.4" height="11.2" viewBox="-1.2 0 17.4 11.2">${halfCourt(chalk, 'none')}</svg></g>
        <g fill="none" stroke="${home}" stroke-width=".2" stroke-linecap="round" stroke-dasharray=".5 .42">${lines.map((d) => `<path d="${d}"/>`).join('')}</g>
        ${starts.map(([cx, cy]) => `<circle cx="${cx}" cy="${cy}" r=".52" fill="${home}"/>`).join('')}
        <path d="M5.2 6.4l.8.8m0-.8l-.8.8M9.6 7.2l.8.8m0-.8l-.8.8M7.2 4.4l.8.8m0-.8l-.8.8" stroke="${chalk}" stroke-width=".2" stroke-linecap="round"/>
      </g>
    </g>`
}

export const bunting = ({ home, away, floor }: Mood, y = -560) => {
  const flags = Array.from({ length: 17 }, (_, at) => {
    const x = (at - 8) * 84
    const drop = 60 - ((at - 8) % 8) ** 2 * 0.9
    return `<path d="M${x - 28} ${y + drop}H${x + 28}L${x} ${y + drop + 58}Z" fill="${nthOf([home, '#FFFFFF', away, floor], at)}"/>`
  })
  return flags.join('')
}

/**
 * The balls have radius 26 and their centres at -112, so they rest on the counter's top at -86.
 */
export const tent = (x: number, { home, deep }: Mood) => `
  <g transform="translate(${x} 0)">
    <path d="M-130 0V-190M130 0V-190" stroke="${deep}" stroke-width="11"/><path d="M0-300L160-190H-160Z" fill="${home}"/>
    <path d="M0-300L54-190H-54Z" fill="#fff"/><path d="M-110-86H110V0H-110Z" fill="#fff"/><path d="M-110-86H110V-58H-110Z" fill="${home}"/>${ball(-54, -112, 26)}
    ${ball(10, -112, 26, 50)}
  </g>`

/** People who sit before the scene, seen from behind. */
export const audience = (n: number, mood: Mood, places: readonly number[]) =>
  places
    .map((x, at) => {
      // Only hair and skin are taken from `someone`; the clothes are drawn here.
      const { hair, skin } = someone(n * 7 + at, { top: '', trim: '', legs: '' })
      const top = nthOf([mood.home, '#FFFFFF', mood.away, mood.near], at + n)
      // With two or more places exactly one person raises an arm: for n = 2 and four places it's
      // the last, as (3 + 2) % 4 is 1. With a single place nobody does, since the remainder is 0.
      const arm =
        (at + n) % places.length === 1
          ? `<path d="M62 26L84-70" stroke="${top}" stroke-width="32" stroke-linecap="round"/><circle cx="88" cy="-98" r="17" fill="${skin}"/>`
          : ''
      return `<g transform="translate(${x} 70)">${arm}<path d="M-90 130C-94 30-60 0 0 0S94 30 90 130Z" fill="${top}"/><path d="M-16-20H16V8C8 16-8 16-16 8Z" fill="${skin}"/><path d="M-40-60C-42-112 42-112 40-60 40-20 24-4 0-4S-40-20-40-60Z" fill="${hair}"/></g>`
    })
    .join('')

/** Those who watch, dark before the light. */
export function crowd(n: number, { deep }: Mood) {
  // Both rows share these dice, and a raised arm takes one throw more than a lowered one, so each
  // figure depends on those before it.
  const roll = dice(n + 31)
  const row = (y: number, colour: string, gap: number, size: number) =>
    Array.from({ length: 15 }, (_, at) => {
      const x = (at - 7) * gap + roll() * 30
      const left = roll() > 0.45 ? `M-40 30L${-58 - roll() * 16}-104` : ''
      const right = roll() > 0.45 ? `M40 30L${54 + roll() * 20}-112` : ''
      return `<g transform="translate(${x.toFixed()} ${(y + roll() * 24).toFixed()}) scale(${size})" fill="${colour}">
        <path d="${left}${right}" stroke="${colour}" stroke-width="24" stroke-linecap="round"/>
        <circle cy="-34" r="35"/><path d="M-62 160V44C-62 14-40 6 0 6S62 14 62 44V160Z"/></g>`
    }).join('')
  // The back row goes first, so that the larger, darker front row covers it. The `cc` makes it
  // translucent and needs `deep` to be a six-digit hex colour.
  return `${row(56, `${deep}cc`, 112, 0.86)}${row(118, '#10131F', 132, 1.04)}`
}
