/*
 * Describes the sign-up forms, field by field, in the shape that the organiser's office would
 * save. Small helpers make options, settings and days; groups such as `contact` and `identity` are
 * spread into the longer forms, and `records` gives the whole its final shape. An activity picks
 * its form by name. Dates are worked out once, when the module loads.
 */
import type { FieldCheck, FieldConfig, FieldRecord, FormOption } from '@/records/activities'
import { fromNow } from '../../world/calendar'
import type { FormName } from '../../world/activities'

/**
 * A space parts two labels, so a label cannot contain one.
 */
const entries = (labels: string): FormOption[] => labels.split(' ').map((label) => ({ label }))
/**
 * One list for each argument. A field with a parent has a list for each of the parent's options,
 * in the same order: U8 gets 启蒙班, U10 gets 基础班 and 提高班, U12 gets 提高班 and 精英班.
 */
const lists = (...each: string[]) => each.map((labels) => ({ value: entries(labels) }))

/**
 * `more` comes last and so overrides the defaults, such as `required`. The category follows from
 * the key's prefix: spec_school gets '2', quick_contactsName '3', camper '1'.
 */
const config = (
  compKey: string,
  compType: FieldConfig['compType'],
  label: string,
  more: FieldConfig = {},
): FieldConfig => ({
  compKey,
  compCategory: compKey.startsWith('spec_') ? '2' : compKey.startsWith('quick_') ? '3' : '1',
  compType,
  label,
  placeholder: `${compType === '1' ? '请输入' : '请选择'}${label}`,
  required: true,
  checkMethod: [],
  ...more,
})

const optional = { required: false }
/**
 * Replaces the list of checks as a whole, so two of these cannot be combined by spreading; the
 * height writes out both of its checks instead.
 */
const checked = (checkMethod: FieldCheck['checkMethod']) => ({ checkMethod: [{ checkMethod }] })
const figures = { keyboardType: '2' }

/**
 * The same objects stand in three forms, and `records` passes them on as they are, so a change
 * made to one in place would show in all three.
 */
const contact = [
  config('quick_contactsName', '1', '联系人', { maxLength: 20 }),
  config('quick_contactsPhone', '1', '联系电话', { maxLength: 11, ...figures, ...checked('1') }),
]

/**
 * Used twice in the camp form with the same keys, for the pupil and the guardian; their place in
 * the form tells them apart.
 */
const identity = (whose: string, more: FieldConfig = {}) => [
  config('countryName', '2', `${whose}国家或地区`, more),
  config('idCard', '1', `${whose}证件号`, { maxLength: 18, ...more }),
]

/**
 * A field with an empty compType is a group that carries its fields as children. The options of
 * the kit differ in depth: 童装-150 is complete after two steps, 成人-男款-S after three.
 */
const camp = [
  ...contact,
  config('camper', '1', '学员姓名', { maxLength: 20 }),
  config('spec_countryNameIdCardBirthday', '', '学员证件', {
    children: [...identity('学员'), config('birthday', '7', '出生日期')],
  }),
  config('height', '1', '身高(cm)', {
    ...figures,
    checkMethod: [{ checkMethod: '4' }, { checkMethod: '6', param: { min: 100, max: 230 } }],
  }),
  config('weight', '1', '体重(kg)', { ...optional, ...figures, ...checked('5') }),
  config('email', '1', '电子邮箱', { ...optional, ...checked('3') }),
  config('ageGroup', '2', '年龄组', { formId: '101', options: lists('U8 U10 U12') }),
  config('class', '2', '班级', {
    formId: '102',
    parentComKey: '101',
    options: lists('启蒙班', '基础班 提高班', '提高班 精英班'),
  }),
  config('kit', '3', '训练服', {
    options: [
      { label: '童装', children: entries('130 140 150') },
      { label: '成人', children: ['男款', '女款'].map((label) => ({ label, children: entries('S M L') })) },
    ],
  }),
  config('goals', '4', '想提高的技术', { options: lists('运球 传球 投篮 防守 体能') }),
  config('spec_school', '2', '就读学校'),
  config('spec_region', '3', '所在地区'),
  config('arrival', '7', '报到日期', { format: 'yyyy-MM-dd' }),
  config('pickUp', '7', '接送时间', { ...optional, format: 'HH:mm' }),
  config('portrait', '5', '学员证件照', { isCrop: true, fileMaxNumber: 1, imgWidth: 150, imgHeight: 210 }),
  config('report', '5', '体检报告', { ...optional, fileMaxNumber: 3 }),
  config('clip', '6', '运球视频', { ...optional, fileMaxNumber: 1 }),
  config('spec_countryNameIdCard', '', '监护人证件', { children: identity('监护人', optional) }),
]

/** From `first` days from today on, a day for each list of times. */
const days = (first: number, ...times: string[][]) =>
  times.map((ranges, at) => ({
    date: fromNow(first + at, '').trim(),
    children: ranges.map((timeRange) => ({ timeRange })),
  }))

const mornings = ['09:00-10:00', '10:30-11:30']
const evenings = ['16:00-17:00', '17:30-18:30', '19:00-20:00']

/**
 * The first field runs from yesterday: mornings then, evenings today, both tomorrow, and a day
 * without times after that. The second offers the fifth and sixth day from today.
 */
const booking = [
  config('spec_reserveDate', '7', '上课时间', { params: days(-1, mornings, evenings, [...mornings, ...evenings], []) }),
  config('spec_reserveDate', '7', '备选时间', { ...optional, params: days(5, mornings, evenings) }),
  ...contact,
  config('spec_countryName', '2', '国家或地区'),
  config('insured', '1', '投保身份证号', { ...optional, maxLength: 18, ...checked('2') }),
]

// The organiser's office saves a field's settings as text, its presets as records.
const records = (configs: FieldConfig[]): FieldRecord[] =>
  configs.map((each) => ({
    compKey: each.compKey ?? '',
    compJson: each.compCategory === '3' ? each : JSON.stringify(each),
  }))

/**
 * The order of the fields matters: answers are matched by place as well as by key, so those
 * drafted for another order are refused.
 */
export const forms: Record<FormName, FieldRecord[]> = {
  none: [],
  contact: records([...contact, config('remark', '1', '备注', { ...optional, maxLength: 50 })]),
  camp: records(camp),
  booking: records(booking),
}
