/*
 * Lists the checks for each kind of application, with the message for each failure. The order of a
 * list decides which message comes first when several fields are wrong. Some lists are fixed.
 * Those for recommenders and for joining are functions, because the form's own values choose the
 * rules, so they have to be called again once the form has changed.
 */
import type { CoachForm, JoiningForm, RecommenderForm, SiteForm } from '@/records/applications'
import type { EnterpriseForm } from '@/records/enterprise'
import { CHINA, idCardPattern } from '../../common/lib/identity'
import type { Rule } from '../../common/lib/validate'

// What each application has to hold, in the order in which it is asked for. The server asks the same.

const required = <Field extends string>(name: Field, errmsg: string): Rule<Field> => ({
  name,
  type: 'required',
  errmsg,
})

/**
 * Stands after `required` for the same field, so that an empty name gets the message for a missing
 * one, and only a name beyond 64 characters gets this one.
 */
const fitsName = <Field extends string>(name: Field, errmsg: string): Rule<Field> => ({
  name,
  type: 'lengthRange',
  min: 1,
  max: 64,
  errmsg,
})

/**
 * Two signs, six digits and ten signs make 18 characters, as in 91 440106 MA59ABCD2X. The letters
 * I, O, S, V and Z are left out, and small letters don't match. The pattern has no anchors, so
 * refusing a 19th character, as the tests expect, relies on the validator matching the whole
 * value.
 */
const creditCodeRules: Rule<'entCreditCode'>[] = [
  required('entCreditCode', '请输入统一信用代码'),
  {
    name: 'entCreditCode',
    type: 'regex',
    regex: /[\dA-HJ-NP-RTUWXY]{2}\d{6}[\dA-HJ-NP-RTUWXY]{10}/,
    errmsg: '请正确输入统一信用代码',
  },
]

export const coachRules: Rule<keyof CoachForm>[] = [
  required('idPhotoUrl', '请上传证件照'),
  required('certSource', '请选择证书类型'),
  required('certLevel', '请选择证书等级'),
  required('certImg', '请选择证书图片'),
]

const enterpriseRules: Rule<keyof RecommenderForm>[] = [
  required('merchName', '请输入企业名称'),
  fitsName('merchName', '请正确输入企业名称'),
  required('areaCode', '请选择所在地区'),
  required('detailAddr', '请输入详细地址'),
  required('corName', '请输入企业法人'),
  fitsName('corName', '请正确输入企业法人'),
  ...creditCodeRules,
  required('entLicenseUrl', '请上传营业执照'),
]

/**
 * Says nothing of the shape of `corId`, since that depends on the country.
 */
const personRules: Rule<keyof RecommenderForm>[] = [
  required('merchName', '请输入姓名'),
  fitsName('merchName', '请正确输入姓名'),
  required('countryCode', '请选择所属国家或地区'),
  required('corId', '请输入证件号'),
  required('corIdFrontUrl', '请上传证件照正面'),
  required('corIdBackUrl', '请上传证件照反面'),
]

/**
 * Kept apart from `personRules` because it holds for `CHINA` alone. It goes after them, so both
 * pictures are asked for before the number's shape is judged.
 */
const idCardRule: Rule<'corId'> = { name: 'corId', type: 'regex', regex: idCardPattern, errmsg: '请正确输入证件号' }

/**
 * An empty `merchType` falls through to the person's rules, but its own rule stands first and is
 * reported first. The comparison with '1' is strict, so the type has to be a text, which
 * `filledIn` sees to.
 */
export const recommenderRules = ({ merchType, countryCode }: RecommenderForm): Rule<keyof RecommenderForm>[] => [
  required('merchType', '请选择推荐方类型'),
  ...(merchType === '1' ? enterpriseRules : countryCode === CHINA ? [...personRules, idCardRule] : personRules),
]

export const siteRules: Rule<keyof SiteForm>[] = [
  required('merchIdentityType', '请选择申请类型'),
  required('merchName', '请输入站点名称'),
  required('detailAddr', '请输入详细地址'),
  required('areaCode', '请选择所在地区'),
  required('studentUrl', '请选择学员图片'),
  required('pitchUrl', '请选择考点环境图片'),
  required('logoUrl', '请选择logo图片'),
  required('coachResumeUrl', '请选择教练员简历图片'),
  required('entLicenseUrl', '请选择营业执照图片'),
  required('corIdFrontUrl', '请选择法人身份证正面图片'),
  required('corIdBackUrl', '请选择法人身份证反面图片'),
  required('corName', '请输入法人姓名'),
  required('corId', '请输入法人证件号'),
  ...creditCodeRules,
  required('introduction', '请输入站点简介'),
]

/**
 * Only `applyType` '0' has to give a reason in `untieInfo`.
 */
export const joiningRules = ({ applyType }: JoiningForm): Rule<keyof JoiningForm>[] => [
  required('areaCode', '请选择站点所在地区'),
  required('merchNo', '请选择站点名称'),
  ...(applyType === '0' ? [required('untieInfo', '请填写解绑该站点原因')] : []),
]

export const enterpriseAccountRules: Rule<keyof EnterpriseForm>[] = [
  required('entName', '请输入企业机构名称'),
  required('entShortName', '请输入简称'),
  required('entLogo', '请上传企业LOGO'),
  required('areaCode', '请选择所在地区'),
  required('detailAddr', '请输入详细地址'),
  required('entLicenseUrl', '请上传营业执照'),
  ...creditCodeRules,
  required('operatorName', '请输入运营者姓名'),
  fitsName('operatorName', '请正确输入运营者姓名'),
  required('contactsTel', '请输入运营者联系方式'),
  required('operatorFrontUrl', '请上传运营者证件照正面'),
  required('operatorBackUrl', '请上传运营者证件照反面'),
  required('operatorIdNum', '请上传运营者证件号'),
  required('proveUrl', '请上传证明材料'),
]
