/*
 * Checks that whole web addresses and store links count as downloads, while a bare host or a
 * script doesn't.
 */
import { expect, test } from 'vitest'
import { isDownload } from './links'

test.each([
  ['https://koru.example/app.apk', true],
  ['itms-apps://apps.example/app/id1', true],
  ['market://details?id=koru', true],
  ['koru.example/app.apk', false],
  ['javascript://%0aalert(1)', false],
])('an app can be fetched from %s: %s', (address, expected) => expect(isDownload(address)).toBe(expected))
