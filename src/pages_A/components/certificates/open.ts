/*
 * Opens the certificate detail page for a holder, whose `userId` travels as JSON under `row`.
 */
import { navigateTo } from '@/platform/pages'
import type { Holder } from '@/records/certificates'

export const openCertificates = ({ userId }: Holder) =>
  navigateTo('/pages_A/vivew/certificateInquires/certificateInquiresDetail', { row: JSON.stringify(userId) })
