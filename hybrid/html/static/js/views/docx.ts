/*
 * Renders a Word document into an element outside the page, cleans it there, and hands it to the
 * component that shows pages.
 */
import { renderAsync } from 'docx-preview'
import { h } from 'vue'
import '../../css/docx.css'
import { cleanHtml, cleanTree } from './clean'
import FittedPages from './FittedPages.vue'
import { unicodeSigns } from './signs'
import { defineView } from './view'

defineView(async ({ bytes }) => {
  const pages = document.createElement('div')
  await renderAsync(bytes, pages, undefined, { useBase64URL: true })
  // HTML that a document holds comes as a frame of its own.
  for (const frame of pages.querySelectorAll('iframe')) {
    // This must come before `cleanTree`, which drops frames along with what they hold.
    frame.replaceWith(Object.assign(document.createElement('div'), { innerHTML: cleanHtml(frame.srcdoc) }))
  }
  cleanTree(pages)
  unicodeSigns(pages)
  // Vue calls the ref with null on unmounting, hence the check.
  return h(FittedPages, () => h('div', { ref: (box) => box instanceof Element && box.append(pages) }))
})
