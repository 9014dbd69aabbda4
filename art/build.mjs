/*
 * Runs the chosen builder, or all four in turn when no name is given; the second argument reaches
 * the builder as `part`, which the pictures take as a filter.
 */
import { buildIcons } from './icons.mjs'
import { buildNumerals } from './numerals.mjs'
import { buildPictures } from './pictures.mjs'
import { buildSounds } from './sounds.mjs'

const builders = { icons: buildIcons, numerals: buildNumerals, pictures: buildPictures, sounds: buildSounds }

const [, , what, part] = process.argv
for (const [name, build] of Object.entries(builders)) if (!what || what === name) await build(part)
