/*
 * Lists the walk's rows for a member's own pages: profile, certificate, training, resume and
 * messages. The profile is opened with several accounts, since its content depends on who looks at
 * it.
 */
import type { UserMessage } from '@/records/message'
import type { Row } from '../support/row'

const as = '13800000002'

export default [
  { route: '/pages/my/my', variant: 'parent', as, shows: ['一诺妈妈', '青训二十四次卡', '林一诺'] },
  { route: '/pages/my/my', variant: 'new member', as: '13800000001', shows: '新来的小赵' },
  { route: '/pages/my/my', variant: 'long names', as: '13800000011', shows: '800011' },
  { route: '/pages/my/certificate', as, query: { userId: 'P800021', isPlayer: '1' }, shows: 'U10-U16 三级' },
  { route: '/pages/my/mytrain', as: '13800000003', shows: '教练员培训班' },
  { route: '/pages_A/vivew/resume/resume', as, shows: '敬请期待' },
  { route: '/pages_A/vivew/message/list', as, shows: '晋级证书已颁发' },
  {
    route: '/pages_A/vivew/message/detail',
    as,
    // The message page gets the whole message in an event, so it is fetched from the list first
    // and picked by its title.
    prepare: async (app) => {
      const messages = await app.call<UserMessage[]>(as, 'POST', '/koru/mobile/koruUserMessage/userMessageList', {})
      // Opening a message marks it, so this is one that is read already.
      return { events: { messadeItem: messages.find(({ messageTitle }) => messageTitle === '个人信息已更新') } }
    },
    shows: '一年后可再次修改',
  },
] satisfies Row[]
