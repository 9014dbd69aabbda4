import { getPermission } from '../phone/permission'
import { hideLoading, showLoading, toast } from '../ui'
import { readFile } from './files'

function handOver(file: File): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  // The browser reads the file after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

/**
 * Saves a picture for the user, and says how it went. A browser can't write to the album: there it becomes a download.
 */
export async function savePicture(address: string): Promise<boolean> {
  if ((await getPermission('photoWrite')) !== 1) return false
  showLoading('保存中...')
  try {
    handOver(await readFile(address))
    toast('图片已下载，请在手机的下载目录中查看')
    return true
  } catch {
    toast('图片下载失败')
    return false
  } finally {
    hideLoading()
  }
}
