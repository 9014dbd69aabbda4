import sharp from 'sharp'
import type { StoredFile } from './store'

export type PictureFormat = 'webp' | 'jpeg' | 'png'

const most = 4096

/**
 * The picture that an address suffix asks for: "type=1" reduces it to `size`, "type=2" makes it just large enough to
 * fill a box of `width` by `height`. Nothing is cut off and nothing enlarged.
 */
export async function rendition(
  source: Buffer,
  query: Partial<Record<string, string>>,
  format: PictureFormat,
  lossless = false,
): Promise<StoredFile> {
  const length = (name: string) => Math.min(most, Math.max(0, Math.round(Number(query[name])))) || undefined
  const picture = sharp(source).autoOrient()
  if (query.type === '1') {
    const size = length('size')
    picture.resize({ width: size, height: size, fit: 'inside', withoutEnlargement: true })
  } else if (query.type === '2') {
    picture.resize({ width: length('width'), height: length('height'), fit: 'outside', withoutEnlargement: true })
  }

  if (format === 'jpeg') picture.flatten({ background: '#fff' })
  return {
    bytes: await picture.toFormat(format, lossless ? { lossless } : { quality: 82 }).toBuffer(),
    mime: `image/${format}`,
  }
}
