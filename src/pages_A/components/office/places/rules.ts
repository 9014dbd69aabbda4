/*
 * Holds what differs between campuses and exam sites as plain data: the permission codes that the
 * list looks for among the user's rights, and the rules that the form checks before it sends.
 * `satisfies` makes a misspelt field name fail to compile.
 */
import type { Rule } from '@/common/lib/validate'
import type { CampusRecord } from '@/records/campuses'
import type { ExamSiteFields } from '@/records/examSites'

/** The permission codes for one kind of place. */
export type PlaceRights = Record<'add' | 'update' | 'remove', string>

/**
 * These are compared as whole strings with the codes in the menu entry, so a code that differs in
 * one letter hides its button.
 */
export const campusRights: PlaceRights = {
  add: 'koru:apply:campus:addCampus',
  update: 'koru:apply:campus:addUpdate',
  remove: 'koru:apply:campus:delete',
}

export const examSiteRights: PlaceRights = {
  add: 'koru:apply:examine:add',
  update: 'koru:apply:examine:update',
  remove: 'koru:apply:examine:delete',
}

export const campusRules = [
  { name: 'merchSubName', type: 'required', errmsg: '请输入校区名称' },
  { name: 'contactsName', type: 'required', errmsg: '请输入联系人' },
  { name: 'contactsName', type: 'lengthRange', min: 1, max: 64, errmsg: '请正确输入联系人' },
  { name: 'contactsTel', type: 'required', errmsg: '请输入联系方式' },
  { name: 'areaCode', type: 'required', errmsg: '请选择所在地区' },
  { name: 'detailAddr', type: 'required', errmsg: '请输入详细地址' },
] satisfies Rule<keyof CampusRecord>[]

/**
 * With `min` and `max` both 2, a `siteCode` has exactly two characters: "7" and "123" are turned
 * down.
 */
export const examSiteRules = [
  { name: 'siteCode', type: 'required', errmsg: '请输入考点编号' },
  { name: 'siteCode', type: 'lengthRange', min: 2, max: 2, errmsg: '请输入两位考点编号' },
  { name: 'siteCode', type: 'regex', regex: /[A-Za-z\d]+/, errmsg: '考点编号只允许数字和字母组合' },
  { name: 'siteName', type: 'required', errmsg: '请输入考点名称' },
  { name: 'areaCode', type: 'required', errmsg: '请选择考点所在地' },
  { name: 'fullAddress', type: 'required', errmsg: '请输入详细地址' },
] satisfies Rule<keyof ExamSiteFields>[]
