import type { PhoneCode } from '@/records/account'

const MAINLAND = '+86'

/** A number as it is sent: with a calling code in front, once. */
export const withCallingCode = (number: string, codes: readonly PhoneCode[]): string =>
  number.startsWith('+') ? number : (codes[0]?.phoneCode || MAINLAND) + number

/** A number as it is read: its calling code stands apart, and that of the mainland goes without saying. */
export function phoneText(number: string, codes: readonly PhoneCode[]): string {
  const [code = ''] = [MAINLAND, ...codes.map(({ phoneCode }) => phoneCode)]
    .filter((each) => each && number.startsWith(each))
    .sort((one, other) => other.length - one.length)
  const rest = number.slice(code.length)
  return code && code !== MAINLAND ? `${code} ${rest}` : rest
}
