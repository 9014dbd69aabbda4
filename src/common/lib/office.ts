import { readStored } from '@/platform/phone/storage'

/** Whether the office entry that was opened last brought a right. */
export const may = (code: string) => readStored('permissionsList')?.includes(code) ?? false

/** The organisation that the mobile office works for. */
export const officeOrgCode = () => readStored('mobileorgCode') ?? ''
