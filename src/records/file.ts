/** A picture or video as records keep it. */
export interface FileItem {
  url: string
  name?: string
  width?: number
  height?: number
  type?: string
  /** "1" where the organisation lets the public see it. */
  show?: string
}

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
  /** When it was uploaded. */
  creatDate: string
}
