import { nthOf } from '../core/lists'

/** Names with their spelling, from "王:WANG 李:LI". */
export const spelled = (list: string) => list.split(' ').map((pair) => pair.split(':'))

const familyNames = spelled(
  '王:WANG 李:LI 张:ZHANG 刘:LIU 陈:CHEN 杨:YANG 黄:HUANG 赵:ZHAO 吴:WU 周:ZHOU 徐:XU 孙:SUN 朱:ZHU 胡:HU 郭:GUO ' +
    '何:HE 高:GAO 罗:LUO 郑:ZHENG 梁:LIANG 谢:XIE 宋:SONG 唐:TANG 韩:HAN 冯:FENG 邓:DENG 曹:CAO 彭:PENG 司徒:SITU',
)
const givenNames = {
  0: spelled(
    '雨桐:YUTONG 思琪:SIQI 可欣:KEXIN 诗涵:SHIHAN 婧:JING 若曦:RUOXI 佳怡:JIAYI 晓彤:XIAOTONG 悦:YUE 欣妍:XINYAN ' +
      '子晴:ZIQING 梦洁:MENGJIE 安然:ANRAN',
  ),
  1: spelled(
    '浩然:HAORAN 子轩:ZIXUAN 一鸣:YIMING 思远:SIYUAN 俊熙:JUNXI 天佑:TIANYOU 磊:LEI 嘉豪:JIAHAO 宇航:YUHANG 博文:BOWEN ' +
      '志强:ZHIQIANG 沐宸:MUCHEN 凯:KAI 泽楷:ZEKAI 明哲:MINGZHE 睿:RUI 承恩:CHENGEN 晨阳:CHENYANG 振东:ZHENDONG',
  ),
}

/** A name of the kind that the samples have, the same for the same number. */
export function sampleName(number: number, sex: '0' | '1' = '1') {
  const family = nthOf(familyNames, number * 7)
  const given = nthOf(givenNames[sex], number)
  return { name: `${family[0]}${given[0]}`, nameSpell: `${family[1]} ${given[1]}` }
}
