/*
 * Draws a portrait whose looks follow from its number alone, so the same number gives the same
 * person. `portrait` picks the palette and hands it to `bust`, which returns shapes around a point
 * between the eyes; `portrait` then moves and enlarges them on its ground. Skin, hair colour and
 * jersey come from seeded dice, the hairstyle and the palette from the number itself.
 */
import { nthOf } from '../../core/lists'
import { dice, palettes, type Drawing, type Palette } from './parts'

const skins = ['#F3CDB0', '#E9B796', '#D79F78', '#B97F5A'] as const
const hairs = ['#2B2320', '#3B2A22', '#17171B', '#5B3D2B'] as const

const hairstyles = [
  // Short, with a parting.
  'M-74-30C-80-104-34-128 6-126 52-124 84-92 74-26 66-54 52-70 34-76 6-64-34-64-54-72-66-60-72-46-74-30Z',
  // Crew cut.
  'M-72-34C-74-98-40-118 0-118S74-98 72-34C68-62 58-76 46-82 16-90-16-90-46-82-58-76-68-62-72-34Z',
  // Long, tied behind.
  'M-76 10C-92-88-46-128 0-128S92-88 76 10C74-30 62-58 40-74 0-58-40-60-56-72-68-52-74-24-76 10ZM58-96C110-120 128-60 104 0 102-40 88-66 58-96Z',
  // Bob.
  'M-80 46C-100-84-50-130 0-130S100-84 80 46C72 54 62 52 60 40L58-40C20-50-8-60-30-80-42-60-54-48-60-38V40C-62 52-72 54-80 46Z',
  // Curls.
  'M-78-22C-98-44-84-76-62-82-58-112-24-122-4-112 22-130 54-114 58-90 86-82 94-46 78-22 76-42 66-58 52-64 20-72-20-72-52-64-66-58-76-42-78-22Z',
] as const

/** Someone from the chest up, in a jersey, without features that would make them anyone. */
function bust(n: number, { deep, main, accent }: Palette) {
  const roll = dice(n * 7 + 3)
  // The 4 is the length of `skins`, and below of `hairs`; colours added to a list appear only if
  // its factor grows too.
  const skin = nthOf(skins, Math.floor(roll() * 4))
  const hair = nthOf(hairs, Math.floor(roll() * 4))
  const style = nthOf(hairstyles, n)
  const jersey = roll() > 0.5 ? main : deep
  // Later shapes cover earlier ones: the head hides the top of the neck, and the hair comes last
  // to lie over the forehead.
  return `
    <path d="M-178 300C-178 186-120 150-52 138L52 138C120 150 178 186 178 300Z" fill="${jersey}"/>
    <path d="M-118 300C-124 220-112 176-92 148L-52 138C-40 176 40 176 52 138L92 148C112 176 124 220 118 300Z" fill="#fff" opacity=".14"/>
    <path d="M-56 137C-44 190 44 190 56 137" fill="none" stroke="${accent}" stroke-width="12"/>
    <path d="M-34 60V140C-24 172 24 172 34 140V60Z" fill="${skin}"/>
    <path d="M-34 84C-10 104 14 104 34 88V118C10 128-14 124-34 104Z" fill="#000" opacity=".12"/>
    <ellipse cx="-72" cy="2" rx="13" ry="19" fill="${skin}"/><ellipse cx="72" cy="2" rx="13" ry="19" fill="${skin}"/>
    <path d="M-72-30C-72-100 72-100 72-30 74 40 44 92 0 92S-74 40-72-30Z" fill="${skin}"/>
    <circle cx="-27" cy="2" r="6.5" fill="#33261F"/><circle cx="27" cy="2" r="6.5" fill="#33261F"/>
    <path d="M-38-20Q-27-27-16-20M16-20Q27-27 38-20" fill="none" stroke="${hair}" stroke-width="6" stroke-linecap="round"/>
    <path d="M-18 44Q0 60 18 44" fill="none" stroke="#A2593F" stroke-width="6" stroke-linecap="round"/>
    <path d="${style}" fill="${hair}"/>`
}

export function portrait(n: number): Drawing {
  const palette = nthOf(palettes, n * 3 + 1)
  // Enlarged by 1.12 and moved down by 296, the jersey's lower edge at 300 lands at 632, below the
  // picture's 600, so the cut doesn't show.
  return {
    width: 600,
    height: 600,
    shapes: `
      <rect width="600" height="600" fill="${palette.pale}"/>
      <circle cx="300" cy="330" r="262" fill="${palette.soft}" opacity=".55"/>
      <g transform="translate(300 296) scale(1.12)">${bust(n, palette)}</g>`,
  }
}
