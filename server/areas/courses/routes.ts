import type { OnlineCourseQuery } from '@/records/courses'
import type { PageQuery } from '@/records/envelope'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { courses, pastCourses } from './data'

export default area(({ get, post }) => {
  post<OnlineCourseQuery>('/koru/mobile/classCourse/list', ({ body }) => paged(courses, body))
  post<PageQuery>('/koru/mobile/koruCourseInfo/list', ({ body }) => paged(pastCourses, body))

  get('/koru/mobile/koruCourseInfo/clickCount/:id', ({ params }) => {
    const series = pastCourses.find(({ id }) => id === params.id) ?? refuse('课程不存在')
    series.hitNums += 1
  })
})
