/*
 * Holds the countries and regions that a phone number can be given for, with their dialling codes,
 * which the account routes send as they stand.
 */
import type { PhoneCode } from '@/records/account'

/**
 * A code does not identify an entry: 美国 and 加拿大 share +1, so a lookup needs the name as well.
 */
export const phoneCodes: readonly PhoneCode[] = [
  { countryName: '中国', phoneCode: '+86' },
  { countryName: '中国香港', phoneCode: '+852' },
  { countryName: '中国澳门', phoneCode: '+853' },
  { countryName: '中华台北', phoneCode: '+886' },
  { countryName: '新加坡', phoneCode: '+65' },
  { countryName: '马来西亚', phoneCode: '+60' },
  { countryName: '日本', phoneCode: '+81' },
  { countryName: '韩国', phoneCode: '+82' },
  { countryName: '泰国', phoneCode: '+66' },
  { countryName: '菲律宾', phoneCode: '+63' },
  { countryName: '澳大利亚', phoneCode: '+61' },
  { countryName: '新西兰', phoneCode: '+64' },
  { countryName: '美国', phoneCode: '+1' },
  { countryName: '加拿大', phoneCode: '+1' },
  { countryName: '英国', phoneCode: '+44' },
  { countryName: '法国', phoneCode: '+33' },
  { countryName: '德国', phoneCode: '+49' },
  { countryName: '西班牙', phoneCode: '+34' },
  { countryName: '塞尔维亚', phoneCode: '+381' },
  { countryName: '俄罗斯', phoneCode: '+7' },
]
