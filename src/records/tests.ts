import type { SignUpPerson, TestOrTraining } from './events'

/** Places, and how many of them are taken. */
export interface Places {
  /** -1 without a limit. */
  stock: number
  saleNum: number
}

/** A level of a test or a training. */
export interface GoodsLevel extends Places {
  attrId: string
  goodsId: string
  merchNo: string
  attrName: string
  attrShortName: string
  identityLevel: string
  originalPrice: number
  presentPrice: number
  /** Addresses joined by ",". */
  detailImg: string
  thumbnail: string
  /** Notes as HTML; a test has them for all its levels. */
  context: string
  useStartTime: string
  useEndTime: string
}

/** A promotion test or a training as its own page shows it. */
export interface GoodsDetail extends TestOrTraining {
  /** "1" published. */
  publishStatus: '0' | '1'
  detailImg: string
  context: string
  contactsTel: string
  signUserHeadImg: string[] | null
  originalPrice: number
  presentPrice: number
  goodsAttrInfoList: GoodsLevel[] | null
}

export type LevelQuery = Pick<GoodsLevel, 'attrId' | 'goodsId'>

export interface TimeSlot extends Places {
  id: string
  title: string
  startTime: string
  endTime: string
}

export interface LevelSlots {
  identityLevel: string
  /** By day. */
  attrTimesGroup: Record<string, TimeSlot[] | null> | null
}

export interface Lecturer {
  id: string
  photo: string
  nameChn: string
  /** A value of the dictionary "teacherStatus". */
  teacherStatus: string
  countryName: string
  /** The lecturer's title. */
  introduction: string
  /** HTML. */
  resume: string
}

export interface LevelLecturers {
  goodsId: string
  identityLevel: string
  teacherInfoList: Lecturer[] | null
}

export interface SizeQuery {
  identityLevel: string
  identityType: string
  orgCode: string
}

export interface SizeSettings {
  /** JSON text: by size, its measures by name. */
  clothingSize: string
  /** The article with the size table. */
  clothingBusinessCode: string
}

/** What someone who signs up for a training adds to their record. */
export interface TraineePapers extends Pick<SignUpPerson, 'idPhotoUrl'> {
  signPhoto: string
  experience: string
}

/** Checked first, then ordered. */
export interface SignupBody extends Partial<TraineePapers> {
  attrId: string
  attrTimeId: string
  goodsId: string
  merchNo: string
  orgCode: string
  subjectUserId: string
  userId: string
  referrerUserId: string
  clothingSize: string
  couponDistriNo: string
}
