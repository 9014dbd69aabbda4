/** AVIF and HEIC photos come in the same boxes as films; the brand tells them apart. */
export const isBoxedPicture = (bytes: Buffer) =>
  /^ftyp(avi[fs]|hei[cxms]|hev[cxms]|mif1|msf1)$/.test(bytes.toString('latin1', 4, 12))

/** Size and length of a video, read from its header; nothing when the bytes are no video. */
export function videoFacts(bytes: Buffer) {
  if (bytes.subarray(0, 4).equals(Buffer.from([0x1a, 0x45, 0xdf, 0xa3]))) {
    return { type: 'webm', mime: 'video/webm', width: 0, height: 0, vlong: 0 }
  }
  if (bytes.toString('latin1', 4, 8) !== 'ftyp') return undefined

  const movie = box(bytes, 'moov')
  const header = movie && box(movie, 'mvhd')
  // Version 1 of both headers has longer times before the fields.
  const seconds =
    header &&
    (header[0]
      ? Number(header.readBigUInt64BE(24)) / header.readUInt32BE(20)
      : header.readUInt32BE(16) / header.readUInt32BE(12))
  const frame = tracks(movie).find((track) => track.width > 0)
  return {
    type: 'mp4',
    mime: 'video/mp4',
    width: frame?.width ?? 0,
    height: frame?.height ?? 0,
    vlong: Math.round(seconds ?? 0),
  }
}

function tracks(movie: Buffer | undefined) {
  return boxes(movie ?? Buffer.alloc(0))
    .filter(({ name }) => name === 'trak')
    .flatMap(({ body }) => box(body, 'tkhd') ?? [])
    .map((header) => {
      const side = (fromEnd: number) => header.readUInt32BE(header.length - fromEnd) >>> 16
      // A phone held upright stores its film lying down, with a quarter turn in the matrix.
      const turned = header.readInt32BE(header.length - 44) === 0
      return turned ? { width: side(4), height: side(8) } : { width: side(8), height: side(4) }
    })
}

// The boxes read here are never shorter; a shorter one is damaged.
const box = (within: Buffer, name: string) =>
  boxes(within).find((each) => each.name === name && each.body.length >= 80)?.body

function boxes(within: Buffer) {
  const found: { name: string; body: Buffer }[] = []
  for (let at = 0; at + 8 <= within.length;) {
    const short = within.readUInt32BE(at)
    const long = short === 1 && at + 16 <= within.length
    const size = long ? Number(within.readBigUInt64BE(at + 8)) : short || within.length - at
    const head = long ? 16 : 8
    if (size < head) break
    found.push({ name: within.toString('latin1', at + 4, at + 8), body: within.subarray(at + head, at + size) })
    at += size
  }
  return found
}
