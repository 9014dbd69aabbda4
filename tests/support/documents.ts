import type { App } from './app'

export const previewRoute = '/pages_A/vivew/learningMaterials/appPdf'

export const sampleAddress = ({ address }: App, file: string) => `${address}/files/sample/document/${file}`

/** The preview page inside the app's page. */
export const previewOf = (app: App) => app.top.frameLocator('iframe')

/** The sandbox inside the preview page, which holds the document. */
export const documentOf = (app: App) => previewOf(app).frameLocator('iframe')
