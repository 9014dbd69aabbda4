/*
 * Draws the scenery behind people: a street court, a park, a hall and an arena, each a function
 * from a `Ground` to shapes. Things are placed relative to `ground`, the height where feet stand,
 * and sized by `scale`, so a place fits canvases of different sizes. The sky goes down first,
 * since `sky` also defines the gradient that `floor` is filled with; the floor goes last and hides
 * the lower ends of what stands behind it. Chance comes from dice seeded with `seed`, so a place
 * can be drawn again unchanged.
 */
import { dice } from './parts'

/** The light of a scene, and the shirts that stand out in it. */
export interface Mood {
  sky: readonly [top: string, bottom: string]
  far: string
  near: string
  floor: string
  deep: string
  home: string
  away: string
}

export const moods: readonly Mood[] = [
  {
    sky: ['#B4E1E4', '#F3FBFB'],
    far: '#A5D8DB',
    near: '#7CC4C9',
    floor: '#149CA7',
    deep: '#0D5F66',
    home: '#F0883A',
    away: '#1F3F77',
  },
  {
    sky: ['#F7A978', '#FEEBD6'],
    far: '#F0AA82',
    near: '#DB8462',
    floor: '#B9503A',
    deep: '#6E2A22',
    home: '#0D7C86',
    away: '#FFE3A3',
  },
  {
    sky: ['#A3C7F3', '#EEF5FE'],
    far: '#9BBFEE',
    near: '#6F9FE0',
    floor: '#2E6BC6',
    deep: '#173B73',
    home: '#FFC93C',
    away: '#E4572E',
  },
  {
    sky: ['#BFE2BE', '#F7FBEF'],
    far: '#ABD5AD',
    near: '#7DB987',
    floor: '#4A9862',
    deep: '#27563A',
    home: '#E8622C',
    away: '#2B4A8B',
  },
  {
    sky: ['#1E2A58', '#565A9E'],
    far: '#3A4684',
    near: '#2A356B',
    floor: '#4656A3',
    deep: '#151D40',
    home: '#FFC845',
    away: '#F0546B',
  },
  {
    sky: ['#F3B4C2', '#FEF2F1'],
    far: '#EFAEBC',
    near: '#DA8598',
    floor: '#B84C67',
    deep: '#6D2438',
    home: '#2F57A6',
    away: '#F9CB4B',
  },
  {
    sky: ['#C6ACE4', '#FBEBF1'],
    far: '#BBA0DC',
    near: '#9A7BC4',
    floor: '#6F4C99',
    deep: '#3E275C',
    home: '#F2B84B',
    away: '#1E9488',
  },
]

/** What a place is drawn on. */
export interface Ground {
  width: number
  height: number
  /** Where people stand. */
  ground: number
  /** How large they are drawn. */
  scale: number
  mood: Mood
  seed: number
}

export type Place = (on: Ground) => string

const fade = (id: string, [from, to]: readonly [string, string]) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/**
 * The ids `sky` and `floor` are fixed, so one SVG can hold one place only; a second would define
 * the same ids again.
 */
const sky = ({ width, height, mood }: Ground) => `
  <defs>${fade('sky', mood.sky)}${fade('floor', [mood.floor, mood.deep])}</defs>
  <rect width="${width}" height="${height}" fill="url(#sky)"/>`

/** The floor begins above the feet, so that people stand on it and not on its edge. */
const floor = ({ width, height, ground, scale }: Ground) => {
  // With ground 500 and scale 1 the floor starts at 456, its line is at 470, and its oval spans
  // 482 to 586.
  const edge = ground - 44 * scale
  const middle = width / 2
  return `
    <rect y="${edge}" width="${width}" height="${height - edge}" fill="url(#floor)"/>
    <g fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="${5 * scale}">
      <path d="M0 ${edge + 14 * scale}H${width}"/>
      <ellipse cx="${middle}" cy="${ground + 34 * scale}" rx="${400 * scale}" ry="${52 * scale}"/>
    </g>`
}

/**
 * An odd seed puts it right of the middle, an even one left.
 */
const sun = ({ width, ground, scale, seed }: Ground) =>
  `<circle cx="${width / 2 + (seed % 2 ? 90 : -90) * scale}" cy="${ground - 320 * scale}" r="${225 * scale}" fill="#fff" opacity=".42"/>`

function skyline({ width, ground, scale, seed }: Ground, colour: string, tallest: number, from: number) {
  // `from` sets the two rows of `town` apart; from the same seed both would get the same widths.
  const roll = dice(seed + from)
  let path = `M0 ${ground}`
  // A house is at least 54 * scale wide, so the loop ends for any scale above 0. The last one may
  // reach past the width, where the picture cuts it off. `x` itself isn't rounded, so rounding
  // errors don't add up.
  for (let x = 0; x < width;) {
    const wide = (54 + roll() * 70) * scale
    const top = ground - (90 + roll() * tallest) * scale
    path += `V${Math.round(top)}H${Math.round((x += wide))}`
  }
  return `<path d="${path}V${ground}Z" fill="${colour}"/>`
}

/** A street court before a town. */
export const town: Place = (on) => {
  const { width, ground, scale, mood } = on
  // Twelve posts 190 apart; the 5.5 centres them, from 1045 left of the middle to 1045 right,
  // times the scale.
  const posts = Array.from(
    { length: 12 },
    (_, at) => `M${(width / 2 + (at - 5.5) * 190 * scale).toFixed()} ${ground}v${-150 * scale}`,
  )
  return `
    ${sky(on)}${sun(on)}${skyline(on, mood.far, 300, 0)}${skyline(on, mood.near, 130, 9)}
    <path d="M0 ${ground - 150 * scale}H${width}M0 ${ground - 96 * scale}H${width}${posts.join('')}" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="${5 * scale}"/>
    ${floor(on)}`
}

const cloud = (x: number, y: number, scale: number) =>
  `<path transform="translate(${x} ${y}) scale(${scale})" d="M-90 0A34 34 0 0 1-62-58 52 52 0 0 1 36-72 42 42 0 0 1 88 0Z" fill="#fff" opacity=".75"/>`

const tree = (x: number, y: number, scale: number, colour: string, trunk: string) => `
  <g transform="translate(${x} ${y}) scale(${scale})">
    <path d="M-8 0V-110H8V0Z" fill="${trunk}"/><ellipse cy="-160" rx="72" ry="94" fill="${colour}"/>
    <path d="M0-60V-180M0-110L30-142M0-130L-28-160" fill="none" stroke="${trunk}" stroke-opacity=".5" stroke-width="8" stroke-linecap="round"/>
  </g>`

/** Hills, clouds and trees. */
export const park: Place = (on) => {
  const { width, ground, scale, mood, seed } = on
  const roll = dice(seed)
  const middle = width / 2
  // Each tree throws twice, for place and size, before the clouds take their two throws. The
  // trunks end 30 above the ground, hidden by a floor that begins at 44.
  const trees = [-560, -430, 440, 570, 700, -690].map((x) =>
    tree(middle + (x + roll() * 50) * scale, ground - 30 * scale, (0.9 + roll() * 0.5) * scale, mood.near, mood.deep),
  )
  return `
    ${sky(on)}${sun(on)}
    ${cloud(middle - 330 * scale, ground - (430 - roll() * 60) * scale, scale)}${cloud(middle + 350 * scale, ground - (490 - roll() * 60) * scale, 0.8 * scale)}
    <ellipse cx="${middle - 380 * scale}" cy="${ground}" rx="${560 * scale}" ry="${170 * scale}" fill="${mood.far}"/>
    <ellipse cx="${middle + 420 * scale}" cy="${ground}" rx="${620 * scale}" ry="${210 * scale}" fill="${mood.far}" opacity=".8"/>
    ${trees.join('')}${floor(on)}`
}

/** A sports hall with high windows and benches. */
export const hall: Place = (on) => {
  const { width, ground, scale, mood } = on
  const middle = width / 2
  const windows = [-3, -2, -1, 0, 1, 2, 3].map(
    (at) =>
      `<path transform="translate(${middle + at * 214 * scale} ${ground - 400 * scale}) scale(${scale})" d="M-86-130H86V30H-86Z"/>`,
  )
  // Step and thickness are both 38, so the benches touch without a gap: 169 to 131, 131 to 93 and
  // 93 to 55 above the ground.
  const rows = [0, 1, 2].map(
    (at) =>
      `<path d="M0 ${ground - (150 - at * 38) * scale}H${width}" stroke="${at % 2 ? mood.near : mood.far}" stroke-width="${38 * scale}"/>`,
  )
  return `
    ${sky(on)}<rect width="${width}" height="${ground}" fill="${mood.far}" opacity=".45"/>
    <g fill="#fff" opacity=".62">${windows.join('')}</g>${rows.join('')}${floor(on)}`
}

/** A full arena in the light of its lamps. */
export const arena: Place = (on) => {
  const { width, ground, scale, mood, seed } = on
  const roll = dice(seed + 3)
  const middle = width / 2
  // A beam is a triangle from a point 1100 above the ground to a strip 380 wide. For x = 420 it
  // starts 588 right of the middle and ends around 189, so the beams lean inwards.
  const beams = [-420, -140, 140, 420].map((x) => {
    const from = middle + x * 1.4 * scale
    const to = middle + x * 0.45 * scale
    return `<path d="M${from} ${ground - 1100 * scale}L${to + 190 * scale} ${ground}H${to - 190 * scale}Z"/>`
  })
  // Five rows of 30 heads, the odd rows shifted by half a place. Head 31 sits in row 1 at place 1,
  // so at scale 1 its x is (1 - 14.5 + 0.5) * 48 = -624 from the middle.
  const heads = Array.from({ length: 150 }, (_, at) => {
    const row = Math.floor(at / 30)
    const place = at % 30
    const x = middle + (place - 14.5 + (row % 2) / 2) * 48 * scale
    return `<circle cx="${x.toFixed()}" cy="${(ground - (330 - row * 52 + roll() * 8) * scale).toFixed()}" r="${(15 * scale).toFixed(1)}"/>`
  })
  // Only the sky's two colours are replaced; the floor's gradient still comes from the mood's own
  // `floor` and `deep`. Opacity lies on the groups, so beams that overlap don't add up to a
  // brighter patch.
  return `
    ${sky({ ...on, mood: { ...mood, sky: [mood.deep, mood.floor] } })}
    <g fill="#fff" opacity=".16">${heads.join('')}</g><g fill="#fff" opacity=".1">${beams.join('')}</g>${floor(on)}`
}
