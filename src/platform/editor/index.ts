export type Format = 'bold' | 'italic' | 'underline'

export interface Contents {
  html: string
  text: string
}

/** The addresses of the pictures in a text, in their order. */
export const picturesIn = (html: string): string[] =>
  [...new DOMParser().parseFromString(html, 'text/html').querySelectorAll('img')].flatMap(
    (picture) => picture.getAttribute('src') || [],
  )

/** Rejects when the phone doesn't hand it out. */
export const readClipboard = async (): Promise<string> => navigator.clipboard.readText()
