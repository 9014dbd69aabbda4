/** An http or https address that is whole: "http://" alone is none. */
export function isWebAddress(text: string): boolean {
  try {
    return /^https?:\/\//i.test(text) && new URL(text).host !== ''
  } catch {
    return false
  }
}

/** Opens a web address outside the app. Anything else is left alone: it may have come from anywhere. */
export function openOutside(address: string): void {
  if (isWebAddress(address)) open(address, '_blank', 'noopener')
}

const isStoreAddress = (text: string): boolean => /^(itms[\w-]*|\w*market):\/\/\S/i.test(text)

/** Whether an app can be fetched from there: on the web, or in the phone's own store. */
export const isDownload = (address: string): boolean => isWebAddress(address) || isStoreAddress(address)

export function openDownload(address: string): void {
  if (isStoreAddress(address)) location.href = address
  else openOutside(address)
}

/** Hands a number to the phone's dialler. */
export function dial(number: string): void {
  location.href = `tel:${number.replace(/[^\d+*#-]/g, '')}`
}
