/*
 * Joins agreements and rules into one list, agreements first.
 */
import type { Article } from '@/records/article'
import { agreements } from './agreements'
import { rules } from './rules'

export const articles: readonly Article[] = [...agreements, ...rules]
