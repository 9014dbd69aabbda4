import JSZip from 'jszip'

const placeOf = (point: Element) => Number(point.getAttribute('idx'))
const nameOf = (point?: Element) => point?.textContent.trim() ?? ''

/** One name for each category, after those of its groups. A group is named at its first category alone. */
function nameAll(grouped: Element): Element {
  const [categories = [], ...outer] = [...grouped.getElementsByTagName('c:lvl')].map(({ children }) => [...children])
  const names = grouped.ownerDocument.createElement('c:strCache')
  for (const category of categories) {
    const isAround = (group: Element) => nameOf(group) && placeOf(group) <= placeOf(category)
    const groups = outer.map((level) => level.filter(isAround).at(-1)).reverse()
    category.firstElementChild!.textContent = [...groups, category].map(nameOf).join(' ').trim()
    names.append(category)
  }
  return names
}

/** Gives charts with grouped categories plain ones: the reader of slides knows no others. */
export async function ungroupCategories(bytes: ArrayBuffer): Promise<ArrayBuffer> {
  const deck = await JSZip.loadAsync(bytes)
  let changed = false
  for (const file of deck.file(/^ppt\/charts\/[^/]+\.xml$/)) {
    const chart = new DOMParser().parseFromString(await file.async('string'), 'application/xml')
    for (const grouped of [...chart.getElementsByTagName('c:multiLvlStrRef')]) {
      const plain = chart.createElement('c:strRef')
      plain.append(nameAll(grouped))
      grouped.replaceWith(plain)
      deck.file(file.name, new XMLSerializer().serializeToString(chart))
      changed = true
    }
  }
  return changed ? deck.generateAsync({ type: 'arraybuffer' }) : bytes
}
