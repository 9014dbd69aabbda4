/**
 * Writes a small PDF by hand: the texts become big-endian UTF-16 in hex, the objects are numbered
 * in array order, and an index of their offsets closes the file. References such as `7 0 R` rely
 * on that order.
 */
export const utf16Hex = (text: string) => Buffer.from(text, 'utf16le').swap16().toString('hex')

/** A PDF of one page with a title and some lines, in the Chinese font that readers bring with them. */
export function textDocument(title: string, lines: string[]): Buffer {
  const body = lines.map((line) => `<${utf16Hex(line)}> '`).join('\n')
  // The `'` operator first moves down by the 32 that TL sets, so the first line stands at 760 - 20
  // - 32 = 708.
  const content = `BT /F 20 Tf 60 760 Td <${utf16Hex(title)}> Tj /F 13 Tf 0 -20 Td 32 TL\n${body}\nET`
  const objects = [
    '/Type /Catalog /Pages 2 0 R',
    '/Type /Pages /Kids [3 0 R] /Count 1',
    '/Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources <</Font <</F 4 0 R>>>> /Contents 7 0 R',
    '/Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [5 0 R]',
    '/Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /FontDescriptor 6 0 R /W [1 95 600] ' +
      '/CIDSystemInfo <</Registry (Adobe) /Ordering (GB1) /Supplement 2>>',
    '/Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [0 -200 1000 900] ' +
      '/ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93',
  ].map((entries) => `<<${entries}>>`)
  // Hex keeps the content ASCII, so its length in characters is also its length in bytes; the
  // offsets below rely on this too.
  objects.push(`<</Length ${content.length}>>\nstream\n${content}\nendstream`)

  let file = '%PDF-1.4\n'
  let index = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`
  for (const [at, object] of objects.entries()) {
    index += `${String(file.length).padStart(10, '0')} 00000 n \n`
    file += `${at + 1} 0 obj\n${object}\nendobj\n`
  }
  return Buffer.from(
    `${file}${index}trailer\n<</Size ${objects.length + 1} /Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`,
  )
}
