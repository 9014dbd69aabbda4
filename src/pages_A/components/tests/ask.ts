import { toast } from '@/platform/ui'

/** Says what is left to choose, and moves it to the top: on a small phone it lies below the fold, or under the toast. */
export function askFor(message: string, choices: Element | null): void {
  toast(message)
  choices?.scrollIntoView({ block: 'start', behavior: 'smooth' })
}
