const parts = (version: string) => version.split('.').map((part) => Number.parseInt(part) || 0)

/** Whether `version` came after `other`, part by part: 2.10 after 2.9, and 3.0 after 2.4.0. */
export function isNewer(version: string, other: string): boolean {
  const left = parts(version)
  const right = parts(other)
  const at = left.findIndex((part, index) => part !== (right[index] ?? 0))
  return at >= 0 && left[at]! > (right[at] ?? 0)
}
