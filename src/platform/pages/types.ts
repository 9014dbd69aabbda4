import type { Component } from 'vue'

/** What a page is opened with, as it arrives: every value is text. */
export type Query = Readonly<Record<string, string>>

type QueryValue = string | number | boolean | object | null | undefined

/** What a caller hands over: records travel as JSON text, absent values are left out. */
export type QueryInput = Readonly<Record<string, QueryValue>>

export interface WindowSettings {
  navigationBarTitleText?: string
  navigationStyle?: 'custom'
  navigationBarBackgroundColor?: string
  navigationBarTextStyle?: 'black' | 'white'
  enablePullDownRefresh?: boolean
  backgroundTextStyle?: 'dark'
  onReachBottomDistance?: number
  bounce?: 'none'
  scrollIndicator?: 'none'
  popGesture?: 'none'
  animationType?: 'fade-in'
  disableScroll?: boolean
  backgroundColor?: string
  background?: string
}

export interface RouteEntry {
  path: string
  /** Shown to someone signed in only. */
  forMembers: boolean
  meta: { isTabBar?: true; isQuit?: true }
  window: WindowSettings
}

export interface PageLayerOptions {
  routes: ReadonlyMap<string, RouteEntry>
  /** Reads a route with its query, absolute or relative to the current page's folder. */
  resolve: (route: string, currentPath: string) => { path: string; query: Query }
  /** Brings the code of a route's page. */
  load: (path: string) => Promise<Component>
  defaults: WindowSettings
  /** What is drawn in place of a page that this user can't see now. */
  standIn: (route: RouteEntry) => Component | undefined
  /** The first page of every start. */
  entry: string
}

/**
 * Events between an opener and the page it opened. Areas add theirs:
 * `declare module '@/platform/pages/types' { interface PageEvents { addTeam: TeamInvitation } }`
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PageEvents {}
