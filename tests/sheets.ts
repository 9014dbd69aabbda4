/*
 * Pastes the PNG files of a folder, in name order, into numbered sheets with a caption over each
 * picture. The loop at the end takes names off the front of the list until none is left, and
 * prints the path of each sheet it has written.
 */
import { mkdirSync, readdirSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'

// Joins the walk's pictures side by side, each under its name: npx tsx tests/sheets.ts FOLDER [pictures to a sheet]
const [folder, across = '5'] = process.argv.slice(2)
if (!folder) throw new Error('Name the folder that PICTURES named.')

const WIDTH = 390
const TALLEST = 1700
const GAP = 16
const CAPTION = 28

const caption = (name: string) =>
  Buffer.from(
    `<svg width="${WIDTH}" height="${CAPTION}"><text y="19" font-family="sans-serif" font-size="13" fill="#fff">${name.replace(/[<&]/g, '')}</text></svg>`,
  )

async function column(file: string) {
  const picture = sharp(join(folder!, file))
  const height = Math.min((await picture.metadata()).height, TALLEST)
  // sharp refuses an area that reaches outside the picture, so a picture must be at least 390
  // pixels wide; only the height adapts.
  const input = await picture.extract({ left: 0, top: 0, width: WIDTH, height }).toBuffer()
  return { name: file.slice(0, -'.png'.length), input, height }
}

const files = readdirSync(folder)
  .filter((file) => file.endsWith('.png'))
  .sort()
const sheets = join(folder, 'sheets')
rmSync(sheets, { recursive: true, force: true })
mkdirSync(sheets)

for (let number = 1; files.length; number++) {
  // splice shortens the list, which is what ends the loop. A count of 0 or a word becomes 1, as
  // taking none would loop forever.
  const columns = await Promise.all(files.splice(0, Number(across) || 1).map(column))
  // Five pictures give 16 + 5 * 406 = 2046.
  const width = GAP + columns.length * (WIDTH + GAP)
  const height = CAPTION + Math.max(...columns.map(({ height }) => height)) + GAP
  const sheet = join(sheets, `${String(number).padStart(2, '0')}.png`)
  await sharp({ create: { width, height, channels: 3, background: '#3a3f4a' } })
    .composite(
      columns.flatMap(({ name, input }, place) => {
        const left = GAP + place * (WIDTH + GAP)
        return [
          { input: caption(name), left, top: 0 },
          { input, left, top: CAPTION },
        ]
      }),
    )
    .toFile(sheet)
  console.log(sheet)
}
