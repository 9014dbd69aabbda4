/*
 * Cuts two weights of Barlow Semi Condensed down to the signs that numbers need, and puts them
 * beside the styles together with the font's licence.
 */
import { copyFile, readFile, writeFile } from 'node:fs/promises'
import subsetFont from 'subset-font'

const face = (file) => new URL(import.meta.resolve(`@fontsource/barlow-semi-condensed/${file}`))
const styles = new URL('../src/styles/', import.meta.url)
const SIGNS = '0123456789 .,:+-–/%¥x×°\'"'

export async function buildNumerals() {
  for (const weight of [500, 600]) {
    const source = await readFile(face(`files/barlow-semi-condensed-latin-${weight}-normal.woff2`))
    // `tnum` stays in so that a style can still ask for digits of equal width, and `kern` for the
    // spacing of pairs.
    const woff2 = await subsetFont(source, SIGNS, { targetFormat: 'woff2', keepFeatures: ['tnum', 'kern'], noHinting: true })
    await writeFile(new URL(`koruNumber-${weight}.woff2`, styles), woff2)
    console.log(`numerals ${weight}: ${woff2.length} bytes`)
  }
  await copyFile(face('LICENSE'), new URL('koruNumber.LICENSE', styles))
}
