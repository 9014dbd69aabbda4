import type { RecommenderApplication } from '@/records/applications'
import { recommenderRules } from '../../../src/components/applications/rules'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { checked, textsOf } from '../../core/forms'
import { legalFields, refuseSecond } from '../../world/applicants'
import { recommenderApplications, recommenderOf, recommenderRecord } from '../../world/recommenders'
import { regionOf } from '../../world/sites'

const path = '/koru/mobile/koruChnMerchApply'

export default area(({ get, post }) => {
  get(`${path}/applyRecordlist`, ({ user }) => recommenderApplications.of(user).map(recommenderRecord))

  get(`${path}/detail/:id`, ({ user, params }) => recommenderRecord(recommenderApplications.shownTo(user, params.id)))

  post<RecommenderApplication>(`${path}/apply`, ({ user, body }) => {
    refuseSecond(recommenderApplications.of(user), '推荐方')
    const given = textsOf(body, [
      'merchType',
      'merchName',
      'detailAddr',
      'countryCode',
      'countryName',
      'sex',
      ...legalFields,
    ])
    const form = { ...given, ...regionOf(body.areaCode), sex: given.sex || user.sex, merchNo: '' }
    return told('提交成功', recommenderApplications.submit(user, checked(form, recommenderRules(form)), body.id).id)
  })

  get(`${path}/repeal/:id`, ({ user, params }) => told('撤销成功', recommenderApplications.revoke(user, params.id).id))

  post<{ recChnMerchNo: string }>(`${path}/checkChnMerchStatus`, ({ body }) =>
    recommenderOf(body.recChnMerchNo) ? true : refuse('该推荐方不存在或已停用'),
  )
})
