/**
 * Downloads a file as a blob and words its progress in megabytes, so that 1,572,864 bytes read as
 * 1.50M.
 */
const megabytes = (bytes: number) => `${(bytes / 1_048_576).toFixed(2)}M`

/** A server that compresses on the way tells no total. */
export const progressText = ({ loaded, total }: ProgressEvent): string =>
  `文件加载中...${megabytes(loaded)}${total ? `/${megabytes(total)}` : ''}`

export function download(address: string, onProgress?: (progress: ProgressEvent) => void): Promise<Blob> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('GET', address)
    request.responseType = 'blob'
    request.onprogress = onProgress ?? null
    // `loadend` follows success, failure and abort alike, so the promise settles in each case;
    // without a response the status is 0 and it rejects.
    request.onloadend = () => {
      if (request.status === 200) resolve(request.response)
      else reject(new DOMException(`No file at ${address}: ${request.status}`, 'NetworkError'))
    }
    request.send()
  })
}
