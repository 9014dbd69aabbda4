import { explainPermission } from '@/platform/phone/permission'

/** Says what camera and album are for, as long as their permissions are missing. True when the user agrees. */
export const explainCamera = (): Promise<boolean> =>
  explainPermission(
    ['camera', 'photoLibrary'],
    '相机及存储权限使用说明',
    '用于拍摄、录制视频、扫一扫以及上传图像等场景',
  )
