/*
 * Dials only after the user agrees. A number in the store's theme image wins, and the system
 * parameter is loaded only when that one is empty.
 */
import { dial } from '@/platform/phone/links'
import { explainPermission } from '@/platform/phone/permission'
import { confirm } from '@/platform/ui'
import { useStore } from '@/store'
import { selectSysParamAll } from './params'

/** Calls a number once the user has agreed. */
export async function openService(phone: string): Promise<void> {
  if (await confirm(`拨打${phone}?`)) dial(phone)
}

/** Calls the organisation's customer service. */
export async function phoneCall(): Promise<void> {
  const { servicePhone } = useStore().themeImage
  if (servicePhone) return openService(servicePhone)
  const { value1 } = await selectSysParamAll('servicePhone', '2')
  // This way the permission explanation takes the place of the confirm dialog.
  if (await explainPermission(['phone'], '拨打电话权限使用说明', '用于拨打客服电话')) dial(value1)
}
