/**
 * Reads binary data into the forms that views draw from: a buffer, a text or a data address.
 */
export const readArrayBuffer = (file: Blob): Promise<ArrayBuffer> => file.arrayBuffer()

/**
 * Bytes that are not valid UTF-8 become replacement characters instead of an error.
 */
export const readUtf8Text = (bytes: ArrayBuffer): Promise<string> => new Blob([bytes]).text()

export function readDataUrl(bytes: ArrayBuffer, type = ''): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(new Blob([bytes], { type }))
  })
}
