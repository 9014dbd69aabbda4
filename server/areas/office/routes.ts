/*
 * Gives signed-in people their office menu, and the number of tasks that `tasksAskedFor` finds.
 */
import { area } from '../../core/area'
import { tasksAskedFor } from '../../world/applications'
import { menuOf } from './menu'

export default area(({ get, post }) => {
  get('/koru/mobile/userLogin/getSysMenuTreeDataApp', ({ user }) => menuOf(user))

  post('/koru/mobile/applyResult/pendingCount', (call) => tasksAskedFor(call).length)
})
