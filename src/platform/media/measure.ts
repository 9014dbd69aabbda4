/** A picture's size in pixels, whatever host it is on; nothing when it can't be read. */
export async function measurePicture(address: string): Promise<{ width: number; height: number } | undefined> {
  const picture = new Image()
  picture.src = address
  return new Promise((resolve) => {
    picture.addEventListener('load', () => resolve({ width: picture.naturalWidth, height: picture.naturalHeight }))
    picture.addEventListener('error', () => resolve(undefined))
  })
}
