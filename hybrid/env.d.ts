/**
 * Types an import with this suffix as a string, the script's address.
 */
declare module '*?standalone&url' {
  const address: string
  export default address
}
