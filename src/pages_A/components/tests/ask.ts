import { toast } from '@/platform/ui'

/** Says what is left to choose, and moves there: on a small phone it lies below the fold. */
export function askFor(message: string, choices: Element | null): void {
  toast(message)
  choices?.scrollIntoView({ block: 'center', behavior: 'smooth' })
}
