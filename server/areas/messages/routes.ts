import { area } from '../../core/area'
import { leaveMessage, messagesOf } from '../../world/messages'
import { sampleMessages } from './data'

for (const [registerUserId, sketches] of Object.entries(sampleMessages)) {
  for (const sketch of sketches) leaveMessage({ registerUserId }, sketch)
}

export default area(({ get, post }) => {
  get(
    '/koru/mobile/koruUserMessage/unreadCount',
    ({ user }) => messagesOf(user).filter(({ status }) => status === '0').length,
  )

  post('/koru/mobile/koruUserMessage/userMessageList', ({ user }) => messagesOf(user))

  post<{ idList: string }>('/koru/mobile/koruUserMessage/batchUpdateMessageStatus', ({ user, body }) => {
    const ids = String(body.idList).split(',')
    for (const message of messagesOf(user)) if (ids.includes(message.id)) message.status = '1'
    return true
  })
})
