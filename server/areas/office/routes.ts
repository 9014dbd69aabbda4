import { area } from '../../core/area'
import { tasksOf } from '../../world/applications'
import { menuOf } from './menu'

export default area(({ get, post }) => {
  get('/koru/mobile/userLogin/getSysMenuTreeDataApp', ({ user }) => menuOf(user))

  post(
    '/koru/mobile/applyResult/pendingCount',
    ({ user, body }) => tasksOf(user, String(body.applyCate).split(',')).length,
  )
})
