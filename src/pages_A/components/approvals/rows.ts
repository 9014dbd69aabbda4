import { isCode, type Code } from '@/common/lib/codes'
import { placeNames, type Place } from '@/common/lib/text'
import type { RecordRow } from '../office/record'

export const genderRow = (gender: Code): RecordRow => ({ label: '性别', value: isCode(gender, 1) ? '男' : '女' })

export const regionRow = (place: Place): RecordRow => ({ label: '所在地区', value: placeNames(place).join(' ') })
