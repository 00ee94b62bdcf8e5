/** The control characters up to U+001F, except tabs and line breaks. */
const UNWANTED_CHARACTERS = /[^\P{Cc}\t\n\r\u{7f}-\u{9f}]/gu

/** Removes control characters, and blanks at both ends. */
export const cleanText = (value: unknown): string =>
  typeof value === 'string' ? value.replaceAll(UNWANTED_CHARACTERS, '').trim() : ''

/** Returns a step for each line that isn't blank. */
export const splitSteps = (text: string | undefined): string[] =>
  (text ?? '').split('\n').map(cleanText).filter(Boolean)

/** Parts of a browser's user agent, each with the system that it stands for. The first match counts. */
const SYSTEMS = [
  ['Windows NT 10', 'Windows 10/11'],
  ['Windows NT 6.3', 'Windows 8.1'],
  ['Windows', 'Windows'],
  ['Mac', 'macOS'],
  ['Linux', 'Linux'],
] as const

/** Names the operating system, as far as the browser tells it. */
export function describeOs(browser: Pick<Navigator, 'userAgent' | 'platform'> | undefined = navigator): string {
  if (!browser) return 'unknown'
  const platform = browser.platform || 'unknown'
  const system = SYSTEMS.find(([part]) => browser.userAgent.includes(part))
  return system ? `${system[1]} (${platform})` : platform
}
