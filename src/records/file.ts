/** What the file service says of a file that it has stored. */
export interface UploadedFile {
  name: string
  domainurl: string
  type: string
  /** In pixels. */
  width: number
  height: number
  /** Length of a video in seconds. */
  vlong: number
}
