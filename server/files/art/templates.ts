import { ball, type Drawing } from './parts'

const size = { width: 750, height: 1334 }

/** A ground with a window cut out of it. */
const wall = (fill: string, x: number, y: number, width: number, height: number) =>
  `<path fill-rule="evenodd" fill="${fill}" d="M0 0H750V1334H0ZM${x} ${y}h${width}v${height}h${-width}Z"/>`

const rings = (x: number, y: number, stroke: string) =>
  [150, 230, 310]
    .map((r) => `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${stroke}" stroke-width="5" opacity=".3"/>`)
    .join('')

/** Each leaves room for the texts that the app's template of the same place draws. */
const frames = [
  `<linearGradient id="dusk" x2="0" y2="1"><stop stop-color="#06282C" stop-opacity=".9"/><stop offset=".42" stop-color="#06282C" stop-opacity="0"/>
    <stop offset=".7" stop-color="#06282C" stop-opacity="0"/><stop offset=".9" stop-color="#06282C" stop-opacity=".92"/></linearGradient>
  <rect width="750" height="1334" fill="url(#dusk)"/>${ball(375, 170, 72)}
  <path d="M130 170H270M480 170H620" stroke="#4DE8F0" stroke-width="6" stroke-linecap="round"/>${ball(58, 1231, 28)}
  <path d="M600 1334 750 1090V1170L650 1334ZM680 1334 750 1220V1334Z" fill="#4DE8F0"/>`,

  `${wall('#E8722C', 75, 333, 600, 574)}${rings(375, -20, '#fff')}${ball(375, 160, 96)}
  <path fill-rule="evenodd" fill="#fff" d="M55 313H695V1110H55ZM75 333h600v574h-600Z"/>${ball(114, 1048, 20)}
  <path d="M0 1334V1230L750 1170V1334Z" fill="#8A3C12"/>`,

  `${wall('#0D3B44', 41, 380, 668, 607)}${rings(620, 40, '#4DE8F0')}${ball(170, 200, 110)}
  <rect x="41" y="380" width="668" height="607" fill="none" stroke="#fff" stroke-width="8"/>
  <path d="M66 1010H466L446 1134H46Z" fill="#fff"/><circle cx="628" cy="926" r="104" fill="#FFD23F"/>
  <path d="M568 952 688 899" stroke="#000" stroke-width="4"/><path d="M275 1260H475" stroke="#4DE8F0" stroke-width="6"/>`,
]

const ground = '<rect width="750" height="1334" fill="#E9EDEF"/>'

/** The artwork of the posters that members make of a player's photo: over the photo, under it, and both in one. */
export const frame = (n: number): Drawing => ({ ...size, shapes: frames[n % frames.length]! })
export const blank = (): Drawing => ({ ...size, shapes: ground })
export const template = (n: number): Drawing => ({ ...size, shapes: ground + frame(n).shapes })
