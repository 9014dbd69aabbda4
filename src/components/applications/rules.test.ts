/*
 * Checks what a recommender is told first when a form is incomplete or malformed. Each row lays
 * its changes over one whole enterprise form, and an empty message means that the form passes.
 */
import { expect, test } from 'vitest'
import { $validate } from '@/common/lib/validate'
import type { RecommenderForm } from '@/records/applications'
import { recommenderRules } from './rules'

const whole: RecommenderForm = {
  merchType: '1',
  merchName: '星火体育',
  merchNo: '',
  detailAddr: '体育西路1号',
  provinceCode: '',
  provinceName: '',
  cityCode: '',
  cityName: '',
  areaCode: '440106',
  areaName: '',
  corName: '黄海波',
  entCreditCode: '91440106MA59ABCD2X',
  entLicenseUrl: 'licence.jpg',
  countryCode: '156',
  countryName: '中国',
  sex: '',
  corId: '44010619820606009x',
  corIdFrontUrl: 'front.jpg',
  corIdBackUrl: 'back.jpg',
}
/**
 * The emptied fields show that a person is asked for neither region nor credit code.
 */
const person: Partial<RecommenderForm> = { merchType: '0', areaCode: '', entCreditCode: '' }

// The refused credit codes have a small x, an S, a 19th character, and a letter among the six
// digits. A missing picture is reported before a malformed `corId`.
test.each<[Partial<RecommenderForm>, string]>([
  [{}, ''],
  [{ entCreditCode: '91440106MA59ABCD2x' }, '请正确输入统一信用代码'],
  [{ entCreditCode: '91440106MA59ABCD2S' }, '请正确输入统一信用代码'],
  [{ entCreditCode: '91440106MA59ABCD2X1' }, '请正确输入统一信用代码'],
  [{ entCreditCode: '91A40106MA59ABCD2X' }, '请正确输入统一信用代码'],
  [person, ''],
  [{ ...person, corId: '44010619820606009' }, '请正确输入证件号'],
  [{ ...person, corId: '44010619820606009', corIdBackUrl: '' }, '请上传证件照反面'],
  [{ ...person, corId: 'E1234567', countryCode: '032' }, ''],
])('a recommender with %o is told "%s"', (changes, errmsg) => {
  const form = { ...whole, ...changes }
  expect($validate.validate(form, recommenderRules(form)).errmsg).toBe(errmsg)
})
