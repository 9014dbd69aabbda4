import { appAddress, serverAddress } from '@/platform/phone/server'

/** Settings of the request layer, fixed by the build. */
export const common = {
  baseUrl: `${serverAddress}/gateway`,
  /** The host of the web pages that shared links lead to. */
  baseUrlShareHtml: import.meta.env.VITE_SHARE_HOST || appAddress,
  orgCode: '10000001',
  /** Under which merchant recommenders apply. */
  recommenderMerchNo: '10000002',
  /** Goes with every new application for an enterprise account. */
  defaultRegionCode: '110101',
  ediTion: '30',
  APPID: import.meta.env.VITE_WECHAT_APPID ?? '',
  miniProgramId: import.meta.env.VITE_MINI_PROGRAM_ID ?? '',
  miniProgramType: 0,
  /** The mini-program of the academy that may take the coaches' sign-ups. */
  academyProgramId: import.meta.env.VITE_ACADEMY_PROGRAM_ID ?? '',
}
