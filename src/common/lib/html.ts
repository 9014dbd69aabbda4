import DOMPurify from 'dompurify'

/** Attributes that hold no address. The value of any other one has to be an address that we allow. */
const plainAttributes = [
  'colspan',
  'rowspan',
  'span',
  'border',
  'cellpadding',
  'cellspacing',
  'nowrap',
  'width',
  'height',
  'align',
  'valign',
  'color',
  'bgcolor',
  'face',
  'size',
  'dir',
  'lang',
  'start',
  'reversed',
  'type',
  'controls',
  'playsinline',
  'loop',
  'muted',
  'preload',
]

const purifier = DOMPurify()
purifier.addHook('afterSanitizeAttributes', (element) => {
  if (element instanceof HTMLElement && !/^(relative|absolute|)$/.test(element.style.position))
    element.style.removeProperty('position')
})

/** Server HTML as it may be drawn: no scripts, forms or frames, links only to web addresses, nothing out of its place. */
export function cleanHtml(html: string): string {
  return purifier.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'map', 'area', 'dialog', 'template'],
    ALLOWED_URI_REGEXP: /^(?:https?:|tel:|\/|data:image\/)/i,
    ADD_ATTR: ['controls', 'playsinline', 'poster'],
    ADD_URI_SAFE_ATTR: plainAttributes,
  })
}
