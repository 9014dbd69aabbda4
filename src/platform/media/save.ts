import { getPermission } from '../phone/permission'
import { platform } from '../phone/system'
import { showLoading, toast } from '../ui'
import { readFile } from './files'
import { previewPictures } from './show'

function handOver(file: File): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  // The browser reads the file after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

/** Browsers inside chat apps drop a download, and nobody is told. Their own menu, after a long press, saves pictures. */
export const dropsDownloads = /MicroMessenger|\bQQ\//.test(navigator.userAgent)

const toDataAddress = (file: File) =>
  new Promise<string>((resolve) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.readAsDataURL(file)
  })

/** Puts a file among the user's downloads. */
export const saveFile = async (path: string): Promise<void> => handOver(await readFile(path))

// A browser can't write to the album, only download. The album of Android shows downloads too, others don't.
const saved = platform === 'android' ? '已保存至相册' : '图片已保存到“下载”文件夹'

/** Saves a picture for the user, and says how it went; `failure` when it can't be fetched. */
export async function savePicture(address: string, failure = '图片保存失败，开启相册权限'): Promise<boolean> {
  if (dropsDownloads) {
    toast('请长按图片保存')
    // That menu can't save what only this page holds, such as a poster drawn here.
    await previewPictures([address.startsWith('blob:') ? await toDataAddress(await readFile(address)) : address])
    return true
  }
  if ((await getPermission('photoWrite')) !== 1) return false
  const endMask = showLoading('保存中...')
  try {
    const file = await readFile(address).catch(() => toast(failure, { duration: 1000 }))
    if (!file) return false
    handOver(file)
    toast(saved)
    return true
  } catch {
    toast('图片保存失败，请查看相册权限是否开启')
    return false
  } finally {
    endMask()
  }
}
