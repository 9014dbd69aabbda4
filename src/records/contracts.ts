import type { PublicSite } from './applications'
import type { FileItem } from './file'

/** A picture of the remittance voucher. */
export interface VoucherEntry extends FileItem {
  upTime?: string
  /** The account that uploaded it. */
  upBy?: string
}

interface ContractTemplate {
  /** With its extension. */
  examMerchContractTemplateName: string
  examMerchContractTemplateUrl: string
}

/** A site's approved application, as its contract page reads it. */
export interface SiteContract extends Pick<
  PublicSite,
  'id' | 'merchName' | 'applyTime' | 'auditStatus' | 'effectStatus'
> {
  /** A JSON list of `VoucherEntry`. */
  voucherUrl: string
  /** The signed contracts: a JSON list of `name` and `url`. */
  contractUrl: string
  examMerchContractTemplateList: ContractTemplate[] | null
}
