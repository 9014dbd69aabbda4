/*
 * Turns a site application into labelled rows of text and pictures for display. `siteRows` covers
 * the site itself and `legalRows` its legal person and licence; both take the setting in which the
 * record is read. The setting decides which rows appear and how some are laid out, while the facts
 * only fill them in. Rows are built even when a fact is absent, with an undefined value.
 */
import { isCode } from '@/common/lib/codes'
import { nameOfCode } from '@/common/lib/dict'
import { placeNames, recordedPlace } from '@/common/lib/text'
import { slashTime } from '@/common/lib/time'
import type { SiteApplication } from '@/records/applications'
import type { RecordRow } from '../office/record'
import { serviceLabel } from '../office/status'

export type SiteFacts = Partial<SiteApplication>

/** Where a site's record is read: on its two approval pages, folded into a level application, or from the query. */
export type Setting = 'pending' | 'finished' | 'panel' | 'query'

/** What an applicant is asked to upload, in their form and wherever it is read. */
export const uploadHints = {
  students: '需上传大于等于500学员的系统截图或者相关证明图片',
  campus: '1张门头全景、1～3张室内环境',
  coaches: '上传5份全职教练员（含照片）简历，以图片的形式上传',
}

const applicationPictures = (site: SiteFacts): RecordRow[] => [
  { label: '学员人数', hint: uploadHints.students, pictures: site.studentUrl },
  { label: '校区环境', hint: uploadHints.campus, pictures: site.pitchUrl },
  { label: '教练员简历', hint: uploadHints.coaches, pictures: site.coachResumeUrl },
]

/** A further level is judged by what a test venue needs. */
const venuePictures = (site: SiteFacts): RecordRow[] => [
  { label: '学员人数', hint: '需上传大于等于300学员的系统截图或者相关证明图片', pictures: site.studentUrl },
  {
    label: '考点环境（图片上传）',
    hint: '上传1张门头照、3张室内环境、1张消防设施照片\n照片上传要求：展示场地全景照片，无特效',
    pictures: site.pitchUrl,
  },
  {
    label: '考点环境（视频上传）',
    hint: '视频上传要求：展示场地全景视频，无特效，无剪辑，无转切；文件格式为MP4，小于50M',
    pictures: site.videoUrl,
    shape: 'wide',
    videos: true,
  },
  { label: '教练员简历', hint: '上传4份全职教练员（含照片）简历，以图片的形式上传', pictures: site.coachResumeUrl },
]

/**
 * Only code 0 reads as 未生效, and the time is added only for code 1. With effectStatus 1 there are
 * three rows, with 0 there are two.
 */
const standing = ({ status, effectStatus, effectTime }: SiteFacts): RecordRow[] => [
  { label: '站点状态', value: serviceLabel(status)?.text },
  { label: '生效状态', value: isCode(effectStatus, 0) ? '未生效' : '已生效' },
  ...(isCode(effectStatus, 1) ? [{ label: '生效时间', value: slashTime(effectTime) }] : []),
]

export function siteRows(site: SiteFacts, setting: Setting): RecordRow[] {
  // Built once because both the panel and the full record show these two rows.
  const address = { label: '详细地址', value: site.detailAddr }
  const logo = { label: '站点LOGO', pictures: site.logoUrl }
  // Inside a level application the type, number and name are left out, and the venue's pictures
  // with their own hints replace those of the first application.
  if (setting === 'panel') {
    return [{ label: '所在地', value: recordedPlace(site) }, address, logo, ...venuePictures(site)]
  }
  // Number and standing appear only in the query; the finished approval page doesn't count as
  // approved here.
  const isApproved = setting === 'query'
  return [
    { label: '申请类型', value: nameOfCode('merchIdentityType', site.merchIdentityType) },
    ...(isApproved ? [{ label: '站点编号', value: site.applyNo }] : []),
    { label: '站点名称', value: site.merchName },
    { label: '所在地', value: placeNames(site).join(' ') },
    address,
    ...(isApproved ? standing(site) : []),
    logo,
    ...applicationPictures(site),
  ]
}

/**
 * The rows are the same in every setting; only `apart` on the identity card pictures changes with
 * it.
 */
export const legalRows = (site: SiteFacts, setting: Setting): RecordRow[] => [
  {
    label: '法人身份证',
    pictures: [site.corIdFrontUrl, site.corIdBackUrl],
    shape: 'wide',
    apart: setting === 'finished' || setting === 'panel',
  },
  { label: '法人姓名', value: site.corName },
  { label: '法人证件号', value: site.corId },
  { label: '营业执照', pictures: site.entLicenseUrl, shape: 'full' },
  { label: '统一信用代码', value: site.entCreditCode },
  { label: '站点简介', value: site.introduction, long: true },
]
