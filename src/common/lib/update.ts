import { versionName } from '@/config/app'
import { platform } from '@/platform/phone/system'
import { isDownload, openDownload } from '@/platform/phone/links'
import { store as keep } from '@/platform/phone/storage'
import { alert, confirm, toast } from '@/platform/ui'
import type { SysParam } from '@/records/params'
import { readJsonRecord } from './json'
import { selectSysParamAll } from './params'
import { isNewer } from './version'

interface Release {
  downloadUrl: string
  versionName: string
  versionInfo: string
  /** "forcibly": the app can't be used without it. */
  updateType: 'solicit' | 'forcibly'
}

const readUpdateType = (value3: string): Release['updateType'] =>
  readJsonRecord<Partial<Release>>(value3)?.updateType === 'forcibly' ? 'forcibly' : 'solicit'

const readRelease = ({ value1, value2, value3, desc }: SysParam): Release => ({
  versionName: value1,
  downloadUrl: value2,
  updateType: readUpdateType(value3),
  versionInfo: desc,
})

async function offer({ downloadUrl, versionName: name, versionInfo, updateType }: Release): Promise<void> {
  const texts = { title: `发现新版本 ${name}`, confirmText: '立即更新', cancelText: '暂不更新', lasting: true }
  if (updateType === 'forcibly') {
    for (;;) {
      await alert(versionInfo, texts)
      openDownload(downloadUrl)
    }
  }
  if (await confirm(versionInfo, texts)) openDownload(downloadUrl)
  // Whoever has declined isn't asked again before the next start.
  else keep('upDatePopup', 0)
}

let checking = false

/** Looks for a new release; `manual` when the user asked, who then hears that there is none. */
export async function checkUpdate(manual = false): Promise<void> {
  if (checking) return
  checking = true
  try {
    const release = readRelease(await selectSysParamAll(platform === 'android' ? 'androidversion' : 'iosversion', 0))
    // Nobody may be held up by an update that can't be fetched.
    if (!isDownload(release.downloadUrl)) return
    if (isNewer(release.versionName, versionName)) await offer(release)
    else if (manual) toast('暂无新版本')
  } catch {
    // The request layer has told the user.
  } finally {
    checking = false
  }
}
