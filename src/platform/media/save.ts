import { getPermission } from '../phone/permission'
import { platform } from '../phone/system'
import { showLoading, toast } from '../ui'
import { readFile } from './files'

function handOver(file: File): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  // The browser reads the file after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

/** Puts a file among the user's downloads. */
export const saveFile = async (path: string): Promise<void> => handOver(await readFile(path))

// A browser can't write to the album, only download. The album of Android shows downloads too, others don't.
const saved = platform === 'android' ? '已保存至相册' : '图片已保存到“下载”文件夹'

/** Saves a picture for the user, and says how it went; `failure` when it can't be fetched. */
export async function savePicture(address: string, failure = '图片保存失败，开启相册权限'): Promise<boolean> {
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
