import { confirm, toast } from '@/platform/ui'

/** Asks a reviewer whether they mean it. A rejection needs its note first. */
export async function confirmDecision(passes: boolean, note: string): Promise<boolean> {
  if (passes || note) return confirm(`确定审核${passes ? '通过' : '不通过'}吗？`, { title: '任务操作' })
  toast('请输入审核说明')
  return false
}
