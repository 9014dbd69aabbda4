const nothing = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7'

/** A picture that can't be loaded leaves its place empty: browsers would draw a torn page there. */
export function hideBrokenPictures(): void {
  const hide = ({ target }: Event) => {
    if (!(target instanceof HTMLImageElement) || target.src === nothing) return
    target.removeAttribute('srcset')
    target.src = nothing
  }
  // Such errors don't bubble.
  addEventListener('error', hide, { capture: true })
}
