const isWeb = (address: string) => /^https?:\/\//i.test(address)

/** Opens a web address outside the app. Anything else is left alone: it may have come from anywhere. */
export function openOutside(address: string): void {
  if (isWeb(address)) open(address, '_blank', 'noopener')
}

/** Hands a number to the phone's dialler. */
export function dial(number: string): void {
  location.href = `tel:${number.replace(/[^\d+*#-]/g, '')}`
}
