/*
 * Fills the mailboxes with the sample messages when the module loads, then serves the unread
 * count, the list and the marking as read for the current user.
 */
import { area } from '../../core/area'
import { needs } from '../../core/forms'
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
    const messages = messagesOf(user)
    // The body must name one of the user's own messages. Despite its name, idList is compared as a
    // single id.
    needs(body, { idList: messages.map(({ id }) => id) })
    for (const message of messages) if (message.id === body.idList) message.status = '1'
    return true
  })
})
