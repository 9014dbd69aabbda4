import { fetchOver } from '../ui/overlay'

const leave = (note: string): Promise<void> =>
  fetchOver(() => import('./StandIn.vue'), { note, answers: { seen: '知道了' } })

/** Leaves for another mini-program. */
export const openMiniProgram = (id: string, path = ''): Promise<void> => leave(`微信将打开小程序 ${id} ${path}`)

/** Opens a chat with the organisation's staff. */
export const openServiceChat = (address: string): Promise<void> => leave(`微信将打开客服会话 ${address}`)
