import { explainPermission } from '@/platform/phone/permission'
import { readStored, store as keep } from '@/platform/phone/storage'

declare module '@/platform/phone/storage' {
  interface StoredValues {
    uploadsExplained: boolean
  }
}

/** Says what camera and album are for, as long as their permissions are missing. True when the user agrees. */
export const explainCamera = (): Promise<boolean> =>
  explainPermission(
    ['camera', 'photoLibrary'],
    '相机及存储权限使用说明',
    '用于拍摄、录制视频、扫一扫以及上传图像等场景',
  )

/** The same before an upload, until the user has agreed: who only picks from the album never grants the camera. */
export async function explainUploads(): Promise<boolean> {
  const agreed = readStored('uploadsExplained') || (await explainCamera())
  keep('uploadsExplained', agreed)
  return agreed
}
