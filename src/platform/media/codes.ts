/** A text as a QR code: the address of a picture. */
export async function drawQrCode(text: string): Promise<string> {
  const { toDataURL } = await import('qrcode')
  return toDataURL(text, { margin: 0, scale: 24 })
}

/** The same as an ITF-14 barcode, which carries fourteen digits that end in their check digit. Other texts give none. */
export async function drawItf14(text: string): Promise<string | undefined> {
  // The library would add a digit to thirteen, and the bars would no longer be the text.
  if (text.length !== 14) return undefined
  const { default: draw } = await import('jsbarcode')
  const canvas = document.createElement('canvas')
  let drawn = false
  draw(canvas, text, { format: 'ITF14', displayValue: false, margin: 0, width: 6, valid: (fits) => (drawn = fits) })
  return drawn ? canvas.toDataURL() : undefined
}
