import { confirm, toast } from '@/platform/ui'

/** Asks a reviewer whether they mean it. A rejection needs its note first, and then whatever else it `lacks`. */
export async function confirmDecision(passes: boolean, note: string, lacks?: string): Promise<boolean> {
  const missing = passes || note ? lacks : '请输入审核说明'
  if (!missing) return confirm(`确定审核${passes ? '通过' : '不通过'}吗？`, { title: '任务操作' })
  toast(missing)
  return false
}
