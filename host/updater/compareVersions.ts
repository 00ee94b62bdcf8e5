const { compare } = new Intl.Collator('en', { numeric: true })

const numbersOf = (version: string) => version.replace(/-.*/, '')
const isRelease = (version: string) => Number(!version.includes('-'))

/** Sorts versions, the older one first. A pre-release comes before its release. */
export const compareVersions = (a: string, b: string): number =>
  compare(numbersOf(a), numbersOf(b)) || isRelease(a) - isRelease(b) || compare(a, b)
