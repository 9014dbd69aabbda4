import type { Certificate } from '@/records/mine'

const pictures = (...numbers: number[]) => numbers.map((number) => `/files/sample/certificate/${number}.jpg`).join(',')

/** By member: account holders and players. */
export const certificates: Partial<Record<string, Certificate[]>> = {
  U800003: [
    { certImgUrl: pictures(1), certLevelNameMobile: '中级教练员', awardDate: '2023-08-26' },
    { certImgUrl: pictures(2, 3), certLevelNameMobile: '晋级测试考官' },
  ],
  P800021: [
    { certImgUrl: pictures(4, 5, 6), certLevelNameMobile: 'U10-U16 三级', awardDate: '2025-05-18' },
    { certImgUrl: pictures(7), certLevelNameMobile: 'U4-U9 二级', awardDate: '2023-06-03' },
  ],
}

export const addCertificate = (userId: string, certificate: Certificate) =>
  void (certificates[userId] ??= []).unshift(certificate)
