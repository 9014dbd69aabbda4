import { navigateTo } from '@/platform/pages'

/** The format of the file at an address: its extension in lower case, or nothing where it has none. */
export const formatOf = (address: string): string =>
  /\.(\w+)$/.exec(address.split(/[?#]/)[0]!)?.[1]?.toLowerCase() ?? ''

/**
 * Shows the document at a web address inside the app, under `title` where it is no learning material. Its `format` is
 * the address's when not given.
 */
export async function openDocument(url: string, title?: string, format?: string): Promise<void> {
  await navigateTo('/pages_A/vivew/learningMaterials/appPdf', { url, type: format || formatOf(url), title })
}
