const files = import.meta.glob<string>('/node_modules/pdfjs-dist/{cmaps,standard_fonts,wasm}/*.{bcmap,pfb,ttf,wasm}', {
  query: '?url&no-inline',
  import: 'default',
  eager: true,
  exhaustive: true,
})

/** The addresses of what a PDF may leave to its reader, by file name: character maps, fonts and picture decoders. */
export default new Map(Object.entries(files).map(([path, address]) => [path.replace(/.*\//, ''), address]))
