interface Rgb {
  r: number
  g: number
  b: number
}

const hexToRgb = (hex: string): Rgb => {
  const channel = (at: number) => Number.parseInt(hex.slice(at, at + 2), 16)
  return { r: channel(1), g: channel(3), b: channel(5) }
}

/** Moves each channel the fraction `k` of its way to white. */
const getColorLight = ({ r, g, b }: Rgb, k: number) =>
  `#${[r, g, b]
    .map((c) =>
      Math.floor((255 - c) * k + c)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`

const colorAlpha = (hex: string, alpha: number) => {
  const { r, g, b } = hexToRgb(hex)
  return `rgba(${r},${g},${b},${alpha})`
}

const gradient = (direction: string, from: string, to: string) => ({
  background: `linear-gradient(${direction.replace(/^(left|right|top|bottom)$/, 'to $1')}, ${from}, ${to})`,
})

/** Colours as "#" and six digits; a direction is a side or an angle. */
export const colorUtils = {
  hexToRgb,
  getColorLight,
  colorAlpha,
  /** Fades the colour towards a side. */
  linearGradient: (direction: string, hex: string, alpha: number) => gradient(direction, hex, colorAlpha(hex, alpha)),
  /** Lightens the colour towards a side. */
  linearGradientColor: (direction: string, hex: string, k: number) =>
    gradient(direction, hex, getColorLight(hexToRgb(hex), k)),
}
