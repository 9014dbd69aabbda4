/*
 * Parses a presentation and hands its slides to the deck. Grouped chart categories are flattened
 * before parsing, since the parser cannot read them; pictures and videos come as blobs.
 */
import { parse } from 'pptxtojson'
import { h } from 'vue'
import { defineView } from '../view'
import { ungroupCategories } from './categories'
import SlideDeck from './SlideDeck.vue'

defineView(async ({ bytes }) => {
  const deck = await ungroupCategories(bytes)
  const { slides, size, themeColors } = await parse(deck, { imageMode: 'blob', videoMode: 'blob', audioMode: 'none' })
  if (!slides.length) throw new Error('The file holds no slide.')
  return h(SlideDeck, { slides, size, themeColors })
})
