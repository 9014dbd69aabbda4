/*
 * Handles applications to become a recommender, from submitting and viewing to review and
 * withdrawal, and lets others check a recommender's number. The applications live in the shared
 * recommenderApplications, while recommenders() gives those that have been approved. Applicants
 * work on their own applications, and the organisation's staff can also list and open the approved
 * ones.
 */
import type { RecommenderApplication, RecommenderForm } from '@/records/applications'
import type { PageQuery } from '@/records/envelope'
import { pick } from '../../../src/common/lib/pick'
import { recommenderRules } from '../../../src/components/applications/rules'
import { area } from '../../core/area'
import { pagedAs, refuse, told } from '../../core/envelope'
import { mentions } from '../../core/filters'
import { checked, codeOf, filled, needs, present, textOf, textsOf } from '../../core/forms'
import { latestFirst } from '../../core/lists'
import { legalFields, refuseSecond } from '../../world/applicants'
import { auditCall } from '../../world/applications'
import { recommenderApplications, recommenderOf, recommenderRecord, recommenders } from '../../world/recommenders'
import { regionIn } from '../../world/sites'
import { isOrganisationStaff } from '../../world/staff'

const path = '/koru/mobile/koruChnMerchApply'

export default area(({ get, post }) => {
  get(`${path}/applyRecordlist`, ({ user }) => recommenderApplications.of(user).map(recommenderRecord))

  post<PageQuery & { keyWords: string }>(`${path}/list`, ({ user, body }) => {
    if (!isOrganisationStaff(user)) refuse('您暂无权限')
    needs(body, { orgCode: user.orgCode, keyWords: present, auditStatus: '2' })
    // The filter makes a new array, so the sorting doesn't disturb the order of the source.
    const found = recommenders()
      .filter(({ form }) => mentions(body.keyWords, form.merchName))
      .sort(latestFirst('applyTime'))
    return pagedAs(found, body, recommenderRecord)
  })

  // All of the organisation's staff may look up those that have been approved.
  get(`${path}/detail/:id`, ({ user, params }) => {
    // Staff find an approved application directly. For everyone else, and for staff when the id
    // isn't among the approved, shownTo decides.
    const approved = isOrganisationStaff(user) ? recommenders().find(({ id }) => id === params.id) : undefined
    return recommenderRecord(approved ?? recommenderApplications.shownTo(user, params.id))
  })

  post<RecommenderApplication>(`${path}/apply`, ({ user, body }) => {
    refuseSecond(recommenderApplications.of(user), '推荐方')
    // The form is built field by field, so nothing else in the body gets into it. merchNo starts
    // empty whatever was sent, and an empty sex falls back to the one in the user's own record.
    const form: Required<RecommenderForm> = {
      ...textsOf(body, ['merchName', 'detailAddr', 'countryCode', 'countryName', ...legalFields]),
      ...regionIn(body),
      merchType: codeOf(body.merchType, ['0', '1'], '请选择推荐方类型'),
      sex: codeOf(textOf(body.sex) || user.sex, ['', '0', '1'], '请选择性别'),
      merchNo: '',
    }
    // The rules are made from the form's own values, so the form has to be complete before this.
    // Both checks come before submit, so a refused request stores nothing.
    checked(form, recommenderRules(form))
    // A new one names the merchant that it is made under; the record of an older one has its own number, if any.
    needs(body, {
      ...pick(user, 'orgCode', 'userId'),
      merchNo: body.id ? [textOf(body.merchNo)] : filled,
      applyNo: recommenderApplications.numberOf(body.id),
    })
    return told('提交成功', recommenderApplications.submit(user, form, body.id).id)
  })

  post(`${path}/audit`, auditCall(recommenderApplications))

  get(`${path}/repeal/:id`, ({ user, params }) => told('撤销成功', recommenderApplications.revoke(user, params.id).id))

  // Answers true or refuses; there is no answer of false for a caller to handle.
  post<{ recChnMerchNo: string }>(`${path}/checkChnMerchStatus`, ({ body }) =>
    recommenderOf(body.recChnMerchNo) ? true : refuse('该推荐方不存在或已停用'),
  )
})
