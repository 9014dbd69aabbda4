import Quill, { Delta } from 'quill/core'
import Bold from 'quill/formats/bold'
import Picture from 'quill/formats/image'
import Italic from 'quill/formats/italic'
import Underline from 'quill/formats/underline'
import type { Contents, Format } from '.'

Quill.register(
  { 'formats/bold': Bold, 'formats/italic': Italic, 'formats/underline': Underline, 'formats/image': Picture },
  true,
)

// Pasted pictures stay only when they have an address: their bytes don't belong in a text.
const addressedOnly = (node: Element, delta: Delta) =>
  /^(https?:|\/)/i.test(node.getAttribute('src') ?? '') ? delta : new Delta()

// Chinese paragraphs begin with full-width blanks, which Quill would take for the layout of the source.
const keepIndents = ({ data }: Text, delta: Delta) =>
  data.includes('\u3000') && !data.includes('\n') ? new Delta().insert(data.replaceAll('\u00a0', ' ')) : delta

/** The HTML without the cursor's mark, and with blanks that neither a reader's page nor the editor itself will drop. */
function htmlOf(root: HTMLElement): string {
  const copy = new DOMParser().parseFromString(root.innerHTML, 'text/html').body
  copy.querySelectorAll('.ql-cursor').forEach((mark) => mark.replaceWith(mark.textContent.replaceAll('\ufeff', '')))
  const texts = document.createTreeWalker(copy, NodeFilter.SHOW_TEXT)
  for (let text = texts.nextNode(); text instanceof Text; text = texts.nextNode())
    text.data = text.data.replace(text.nextSibling ? /^ +| {2,}/g : /^ +| {2,}| $/g, (blanks) =>
      '\u00a0'.repeat(blanks.length),
    )
  for (const line of copy.children) if (!line.textContent && !line.querySelector('img')) line.innerHTML = '<br>'
  return copy.innerHTML
}

/** Makes an element an editor of text with bold, italic, underline and pictures. Other markup becomes plain text. */
export function createEditor(
  place: HTMLElement,
  html: string,
  placeholder: string,
  onChange: (active: Format[]) => void,
) {
  const quill = new Quill(place, {
    placeholder,
    modules: {
      clipboard: {
        matchers: [
          ['IMG', addressedOnly],
          [Node.TEXT_NODE, keepIndents],
        ],
      },
      uploader: { handler() {} },
    },
  })
  Object.assign(quill.root, { role: 'textbox', ariaLabel: placeholder, ariaMultiLine: 'true' })
  quill.setContents(quill.clipboard.convert({ html }))
  quill.history.clear()

  // A chooser or the title takes the focus away; what comes then goes where the cursor was.
  let cursor = { index: quill.getLength() - 1, length: 0 }

  function tell() {
    const range = quill.getSelection()
    if (!range) return
    cursor = range
    const formats = quill.getFormat(range)
    onChange((['bold', 'italic', 'underline'] as const).filter((name) => formats[name]))
  }
  quill.on('editor-change', tell)

  // Quill learns of what an input method composes only when that has ended: it would show the placeholder behind it.
  quill.root.addEventListener('compositionstart', () => quill.root.classList.remove('ql-blank'))
  quill.on('composition-end', () => quill.root.classList.toggle('ql-blank', quill.editor.isBlank()))

  /** Takes what is being composed as it stands, since a change from outside would write over it. */
  async function endComposing() {
    if (!quill.composition.isComposing) return
    const behindCursor = quill.getLength() - cursor.index - cursor.length
    quill.root.blur()
    // Quill takes it in, and then sets the cursor, a moment later.
    await new Promise((resolve) => setTimeout(resolve, 20))
    cursor = { index: quill.getLength() - behindCursor, length: 0 }
    quill.setSelection(cursor)
  }

  /** Puts a piece at the cursor, in place of what is selected. */
  async function insert(piece: Delta) {
    await endComposing()
    const at = Math.min(cursor.index, quill.getLength() - 1)
    quill.updateContents(new Delta().retain(at).delete(cursor.length).concat(piece), 'user')
    cursor = { index: at + piece.length(), length: 0 }
    quill.setSelection(cursor)
  }

  const placeOf = (picture: Element) => {
    const blot = quill.scroll.find(picture)
    return blot ? quill.getIndex(blot) : undefined
  }

  return {
    getContents: (): Contents => ({ html: htmlOf(quill.root), text: quill.getText().replace(/\n$/, '') }),
    async toggle(format: Format) {
      await endComposing()
      if (!quill.hasFocus()) quill.setSelection(cursor)
      quill.format(format, !quill.getFormat()[format], 'user')
      tell()
    },
    insertText: (text: string) => insert(new Delta().insert(text.replace(/\r\n?/g, '\n'))),
    insertImage: (image: string, alt: string, width: number) =>
      insert(new Delta().insert({ image }, { alt, width: String(width) })),
    resizeImage(picture: Element, width: number) {
      const at = placeOf(picture)
      if (at !== undefined) quill.formatText(at, 1, { width: String(width), height: false }, 'user')
    },
    removeImage(picture: Element) {
      const at = placeOf(picture)
      if (at !== undefined) quill.deleteText(at, 1, 'user')
    },
  }
}

export type Editor = ReturnType<typeof createEditor>
