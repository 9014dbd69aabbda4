/*
 * Checks that signatures keep the order of asking, with a stubbed crypto whose delay and failure
 * depend on the text.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { createSigner } from './sign'

test('signatures come in the order of asking, and one that fails holds up none after it', async () => {
  // Milliseconds: each text asked for later is signed sooner, so without the queue "quick" would
  // come first and "slow" last.
  const takes: Record<string, number> = { slow: 40, broken: 10, quick: 0 }
  const signing = async (_: string, __: unknown, bytes: Uint8Array) => {
    const text = new TextDecoder().decode(bytes)
    await new Promise((resolve) => setTimeout(resolve, takes[text]))
    if (text === 'broken') throw new Error('failed')
    // The signature is the text's own bytes, so atob gives back the text.
    return bytes
  }
  vi.stubGlobal('crypto', { subtle: { importKey: async () => ({}), sign: signing } })
  onTestFinished(() => void vi.unstubAllGlobals())

  const sign = createSigner('')
  const came: string[] = []
  const ask = (text: string) =>
    sign(text).then(
      (signature) => came.push(atob(signature)),
      (error: Error) => came.push(error.message),
    )
  await Promise.all(['slow', 'broken', 'quick'].map(ask))
  await ask('quick')
  expect(came).toEqual(['slow', 'failed', 'quick', 'quick'])
})
