/** Everything below a blank but tab, line feed and carriage return. */
const UNWANTED_CHARACTERS = /[^\P{Cc}\t\n\r\u{7f}-\u{9f}]/gu

/** A text as it is filed: without control characters, and without blanks at its ends. */
export const cleanText = (value: unknown): string =>
  typeof value === 'string' ? value.replaceAll(UNWANTED_CHARACTERS, '').trim() : ''

/** One step for each line that says something. */
export const splitSteps = (text: string | undefined): string[] =>
  (text ?? '').split('\n').map(cleanText).filter(Boolean)

/** The first name that the browser's own description holds. */
const SYSTEMS = [
  ['Windows NT 10', 'Windows 10/11'],
  ['Windows NT 6.3', 'Windows 8.1'],
  ['Windows', 'Windows'],
  ['Mac', 'macOS'],
  ['Linux', 'Linux'],
] as const

/** The operating system as the browser tells it. */
export function describeOs(browser: Pick<Navigator, 'userAgent' | 'platform'> | undefined = navigator): string {
  if (!browser) return 'unknown'
  const platform = browser.platform || 'unknown'
  const system = SYSTEMS.find(([part]) => browser.userAgent.includes(part))
  return system ? `${system[1]} (${platform})` : platform
}
