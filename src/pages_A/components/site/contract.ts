/**
 * The limit is four; the advice covers printing and posting contracts.
 */
export const MOST_VOUCHERS = 4

export const templateAdvice = '请下载并打印出纸质合同模版，并将签字盖章后的合同根据合同上的地址邮寄至KORU篮球办公室。'
