import { ball, halfCourt, type Drawing } from './parts'

/** Frames after which the sample film begins anew: a ball has bounced once. */
export const filmPeriod = 12

const width = 640
const height = 360
const ground = 292

/** The nth frame of the sample film. */
export function film(n: number): Drawing {
  const phase = (n % filmPeriod) / filmPeriod
  const rise = 4 * phase * (1 - phase)
  return {
    width,
    height,
    shapes: `
      <rect width="${width}" height="${height}" fill="#149CA7"/>
      <g transform="translate(320 180) scale(30) translate(-7.5 -5.2)">${halfCourt('#E5F5F6', '#3AAFB8')}</g>
      <rect y="${ground}" width="${width}" height="${height - ground}" fill="#0D5F66"/>
      <ellipse cx="320" cy="${ground + 12}" rx="${56 - rise * 26}" ry="${8 - rise * 4}" fill="#06363B"/>
      ${ball(320, ground - 34 - rise * 190, 34, 0)}`,
  }
}
