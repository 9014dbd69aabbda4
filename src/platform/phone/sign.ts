/** Signs text by RSASSA-PKCS1-v1_5 with SHA-1; the key is PKCS#8, base64 on one line. */
export function createSigner(key: string): (text: string) => Promise<string> {
  let imported: Promise<CryptoKey> | undefined
  return async (text) => {
    imported ??= crypto.subtle.importKey(
      'pkcs8',
      Uint8Array.from(atob(key), (character) => character.charCodeAt(0)),
      { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-1' },
      false,
      ['sign'],
    )
    const signature = await crypto.subtle.sign('RSASSA-PKCS1-v1_5', await imported, new TextEncoder().encode(text))
    return btoa(String.fromCharCode(...new Uint8Array(signature)))
  }
}

export const randomDigits = (count: number): string =>
  Array.from(crypto.getRandomValues(new Uint32Array(count)), (number) => number % 10).join('')
