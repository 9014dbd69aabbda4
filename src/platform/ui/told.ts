import type { App } from 'vue'

/**
 * A failure that the user has been told of, where there was something to tell. Whoever can't go on simply lets it
 * pass: the app's error handler knows it.
 */
export class ToldFailure extends Error {}

/** Whatever the user hasn't been told of is a fault of ours, and goes to the console. */
export function reportFaults(app: App): void {
  app.config.errorHandler = (error) => {
    if (!(error instanceof ToldFailure)) console.error(error)
  }
  addEventListener('unhandledrejection', (event) => {
    if (event.reason instanceof ToldFailure) event.preventDefault()
  })
}
