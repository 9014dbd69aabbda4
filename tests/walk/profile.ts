/*
 * Describes the profile and settings pages, mostly for one member whose details are filled in. A
 * second login shows the form of a member who has yet to complete it. The two agreements are
 * picked by businessCode and opened with no login.
 */
import type { Row } from '../support/row'

/**
 * The masked phone 138****0002 below comes from this number.
 */
const as = '13800000002'

export default [
  { route: '/pages_A/vivew/information/information_gr', variant: 'complete', as, shows: ['陈静', 'JING', '朝阳区'] },
  {
    route: '/pages_A/vivew/information/information_gr',
    variant: 'incomplete',
    as: '13800000001',
    shows: ['新来的小赵', '保存'],
  },
  { route: '/pages_A/vivew/information/information_jb', as, shows: '一诺妈妈' },
  { route: '/pages_A/vivew/information/information_sz', as, shows: ['一诺妈妈', '朝阳公园南路1号'] },
  { route: '/pages_A/vivew/information/information_sqsz', as, shows: '一诺妈妈' },
  { route: '/pages_A/vivew/settingMage/settingMagelist', as, shows: ['Version', '退出登录'] },
  { route: '/pages_A/vivew/settingMage/settingMagemodifyPhone', as, shows: '138****0002' },
  {
    route: '/pages_A/vivew/settingMage/settingMagesafeAgreement',
    query: { businessCode: 'privacy_koru_002' },
    shows: '我们收集的信息',
  },
  {
    route: '/pages_A/vivew/settingMage/settingMageuserAgreement',
    query: { businessCode: 'privacy_koru_001' },
    shows: '欢迎使用KORU篮球',
  },
] satisfies Row[]
