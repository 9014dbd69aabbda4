/*
 * Hands pictures to the page's file chooser, given as paths or as files made in memory by `plain`.
 */
import type { Locator } from '@playwright/test'
import sharp from 'sharp'
import type { App } from './app'

export interface ChosenFile {
  name: string
  mimeType: string
  buffer: Buffer
}

/** Taps the place of a picture and chooses files from the album. */
export async function choose(app: App, place: Locator, sheetEntry: string | undefined, files: ChosenFile[] | string) {
  // Not awaited yet: the chooser opens through the taps below, so waiting here would block them,
  // and listening later could miss it.
  const chooser = app.page.waitForEvent('filechooser')
  await place.tap()
  if (sheetEntry) await app.page.getByText(sheetEntry).tap()
  await (await chooser).setFiles(files)
}

export const plain = async (name: string, width: number, height: number): Promise<ChosenFile> => ({
  name,
  mimeType: 'image/jpeg',
  buffer: await sharp({ create: { width, height, channels: 3, background: '#c43' } })
    .jpeg()
    .toBuffer(),
})
