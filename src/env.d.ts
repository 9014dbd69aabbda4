/// <reference types="vite/client" />

interface ImportMetaEnv {
  /** Where the organisation's server answers; empty means the address the app was loaded from. */
  readonly VITE_SERVER?: string
  /** The host of the share web pages. */
  readonly VITE_SHARE_HOST?: string
  /** The key that signs requests: PKCS#8, base64 on one line. */
  readonly VITE_SIGNING_KEY: string
  readonly VITE_MAP_KEY?: string
  readonly VITE_WEB_MAP_KEY?: string
  readonly VITE_GEOCODER?: string
  readonly VITE_WECHAT_APPID?: string
  readonly VITE_MINI_PROGRAM_ID?: string
  readonly VITE_ACADEMY_PROGRAM_ID?: string
}
