import DOMPurify from 'dompurify'

const FORBID_TAGS = ['form', 'input', 'button', 'select', 'textarea', 'area']

// A link may lead to another place in its document, and nowhere else.
DOMPurify.addHook('afterSanitizeAttributes', (element) => {
  if (element.localName !== 'a') return
  element.removeAttribute('xlink:href')
  if (!element.getAttribute('href')?.startsWith('#')) element.removeAttribute('href')
})

// The frame has no address of its own, so the browser would follow even such a link out of it.
addEventListener('click', (event) => {
  const target = event.target instanceof Element && event.target.closest('a')?.getAttribute('href')
  if (!target) return
  event.preventDefault()
  document.getElementById(target.slice(1))?.scrollIntoView()
})

export const cleanHtml = (html: string): string => DOMPurify.sanitize(html, { FORBID_TAGS: [...FORBID_TAGS, 'style'] })

/** Cleans what a renderer has built, before it joins the page. Styles stay, and text boxes inside drawings. */
export function cleanTree(root: HTMLElement): void {
  DOMPurify.sanitize(root, {
    IN_PLACE: true,
    FORBID_TAGS,
    ADD_TAGS: ['foreignObject'],
    HTML_INTEGRATION_POINTS: { foreignobject: true },
  })
}
