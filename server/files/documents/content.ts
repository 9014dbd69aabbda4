/*
 * Holds what the sample documents share: a colour, the drills with their stages, and court or
 * banner art rendered as JPEG bytes.
 */
import sharp from 'sharp'
import { drawing } from '../art'

export const GREEN = '149CA7'

/**
 * Keep the two drills of a stage next to each other, the first at an even index, because
 * opensStage looks only at the position.
 */
export const drills = [
  { stage: '基础', name: '原地运球', aim: '抬头运球，左右手各连续五十次不丢球', minutes: 15 },
  { stage: '基础', name: '双手胸前传球', aim: '四米距离传到同伴胸前，接球后立即成三威胁姿势', minutes: 15 },
  { stage: '提高', name: '行进间上篮', aim: '左右两侧三步上篮，十次命中七次', minutes: 20 },
  { stage: '提高', name: '防守滑步', aim: '保持低重心，滑步时两脚不交叉', minutes: 10 },
  { stage: '实战', name: '传切配合', aim: '传球后立即切入，接回传球完成投篮', minutes: 20 },
  { stage: '实战', name: '半场三对三', aim: '每次进攻至少传球两次，攻守转换时先退出弧线', minutes: 25 },
]

/** Each stage has two drills, so its cell spans two rows. */
export const opensStage = (at: number) => at % 2 === 0

/**
 * Only the width is given, so the height follows the drawing's proportions.
 */
export const picture = (kind: string, n: number) => sharp(drawing(kind, n)).resize(900).jpeg().toBuffer()
