import type { WindowSettings } from '@/platform/pages'
import type { RoutePath } from './routes'

export const displayName = 'KORU篮球'
export const versionName = '2.4.0'

/** What a page's window shows where the route table sets nothing else. */
export const windowDefaults = {
  navigationBarTextStyle: 'black',
  navigationBarTitleText: displayName,
  navigationBarBackgroundColor: '#ffffff',
  backgroundColor: '#ffffff',
} satisfies WindowSettings

/** Packages to fetch ahead of need, by the page whose showing starts it. */
export const preloadRules: Partial<Record<string, string[]>> = {
  '/pages/index/index': ['pages', 'pages_A', 'pages_D', 'pages_C'],
  '/pages/my/my': ['pages_B'],
} satisfies Partial<Record<RoutePath, string[]>>

/** Milliseconds; business requests give up earlier than transfers. */
export const timeouts = { request: 50_000, transfer: 60_000 }

type AgreementCode = 'privacy_koru_001' | 'privacy_koru_002'

/** A piece of the consent message: plain text, or a link to an agreement. */
type ConsentPart = string | { text: string; businessCode: AgreementCode }

interface ConsentDialog {
  title: string
  paragraphs: ConsentPart[][]
  accept: string
  refuse: string
}

const userAgreement: ConsentPart = { text: '《用户服务协议》', businessCode: 'privacy_koru_001' }
const privacyAgreement: ConsentPart = { text: '《安全隐私协议》', businessCode: 'privacy_koru_002' }

/** The first start asks for consent, and once more after a refusal. */
export const consent: { first: ConsentDialog; second: ConsentDialog } = {
  first: {
    title: '服务协议和隐私政策',
    paragraphs: [
      [
        '\u3000\u3000请你务必审慎阅读、充分理解“用户服务协议”和“安全隐私协议”各条款，包括但不限于：为了更好的向你提供服务，' +
          '我们需要收集你的设备标识、操作日志等信息用于分析、优化应用性能。',
      ],
      [
        '\u3000\u3000你可阅读',
        userAgreement,
        '和',
        privacyAgreement,
        '了解详细信息。如果你同意，请点击下面按钮开始接受我们的服务。',
      ],
    ],
    accept: '同意',
    refuse: '暂不同意',
  },
  second: {
    title: '温馨提示',
    paragraphs: [['进入应用前，你需先同意', userAgreement, '和', privacyAgreement, '，否则将退出应用。']],
    accept: '同意并继续',
    refuse: '退出应用',
  },
}
