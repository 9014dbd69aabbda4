import { area } from '../../core/area'
import { messagesOf } from './data'

export default area(({ post }) => {
  post('/koru/mobile/koruUserMessage/userMessageList', ({ user }) => messagesOf(user))

  post<{ idList: string }>('/koru/mobile/koruUserMessage/batchUpdateMessageStatus', ({ user, body }) => {
    const ids = String(body.idList).split(',')
    for (const message of messagesOf(user)) if (ids.includes(message.id)) message.status = '1'
    return true
  })
})
