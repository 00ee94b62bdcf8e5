import { oneLine } from './defText.ts'

/**
 * What the readers of salvage, recipes and enhancements share. Unlike the readers of powers they go line by line: a
 * brace counts only on a line of its own, and a value is the rest of its line, later comments included.
 */

/** The lines that say something, trimmed. */
export const scanLines = (text: string): string[] =>
  text
    .split('\n')
    .map(line => line.trim())
    .filter(line => line !== '' && !line.startsWith('//'))

export const isHeader = (line: string, keyword: string): boolean => line === keyword || line.startsWith(`${keyword} `)

export function unquote(value: string): string {
  const text = value.trim()
  return text.length > 1 && text.startsWith('"') && text.endsWith('"') ? text.slice(1, -1) : text
}

/** The key of a line, and the rest of its words with one blank between them. */
export function splitLine(line: string): { key: string; words: string[]; value: string } {
  const [key = '', ...words] = line.split(/\s+/)
  return { key, words, value: words.join(' ') }
}

/** These files escape nothing inside quotes, and their readers take nothing back. */
export const inQuotes = (text: string): string => `"${oneLine(text)}"`
