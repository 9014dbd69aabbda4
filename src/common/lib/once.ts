/** Work that is needed once: calls share the run that is under way or has succeeded, and begin anew after a failure. */
export function untilDone(work: () => Promise<unknown>): () => Promise<void> {
  let run: Promise<void> | undefined
  return () =>
    (run ??= work().then(
      () => {},
      () => void (run = undefined),
    ))
}
