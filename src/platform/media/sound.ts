/** Fetches a short sound now, so that the answer plays it at once. A phone that won't play it stays silent. */
export function prepareSound(address: string): () => void {
  const audio = new Audio(address)
  return () => {
    audio.currentTime = 0
    audio.play().catch(() => {})
  }
}
