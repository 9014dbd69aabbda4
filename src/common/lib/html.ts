import DOMPurify from 'dompurify'

/** Server HTML as it may be drawn: no scripts, forms or frames, and links only to web addresses. */
export const cleanHtml = (html: string): string =>
  DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select'],
    ALLOWED_URI_REGEXP: /^(?:https?:|tel:|\/(?!\/)|data:image\/)/i,
    ADD_ATTR: ['controls', 'playsinline', 'poster'],
  })
