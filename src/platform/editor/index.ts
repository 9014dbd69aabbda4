export type Format = 'bold' | 'italic' | 'underline'

export interface Contents {
  html: string
  text: string
}

const parse = (html: string) => new DOMParser().parseFromString(html, 'text/html').body

/** The addresses of the pictures in a text, in their order. */
export const picturesIn = (html: string): string[] =>
  [...parse(html).querySelectorAll('img')].flatMap((picture) => picture.getAttribute('src') || [])

/** Its words alone. */
export const wordsIn = (html: string): string => parse(html).textContent

/** Rejects when the phone doesn't hand it out. */
export const readClipboard = async (): Promise<string> => navigator.clipboard.readText()
