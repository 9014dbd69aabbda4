/** The steps from one phone number to another all carry this. */
export interface PhoneChange {
  orgCode: string
  /** The account's number until now. */
  mobileNo: string
  /** With its calling code; empty while the old number is being proved. */
  newMobileNo: string
  verifyCode: string
}
