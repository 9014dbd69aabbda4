/**
 * Signs text by RSASSA-PKCS1-v1_5 with SHA-1; the key is PKCS#8, base64 on one line. Signatures are given in the
 * order in which they were asked for, so that requests leave in theirs.
 */
export function createSigner(key: string): (text: string) => Promise<string> {
  let imported: Promise<CryptoKey> | undefined
  let earlier: Promise<unknown> = Promise.resolve()
  return async (text) => {
    imported ??= crypto.subtle.importKey(
      'pkcs8',
      Uint8Array.from(atob(key), (character) => character.charCodeAt(0)),
      { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-1' },
      false,
      ['sign'],
    )
    const signing = imported.then((key) => crypto.subtle.sign('RSASSA-PKCS1-v1_5', key, new TextEncoder().encode(text)))
    await (earlier = Promise.allSettled([earlier, signing]).then(() => {}))
    return btoa(String.fromCharCode(...new Uint8Array(await signing)))
  }
}

export const randomDigits = (count: number): string =>
  Array.from(crypto.getRandomValues(new Uint32Array(count)), (number) => number % 10).join('')
