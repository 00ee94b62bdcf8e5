import { oneLine } from './defText.ts'
import { DEF_TOKENS } from './defTokens.ts'

const onOwnLine = (token: string) => (token.startsWith('"') ? token : token.startsWith('//') ? '' : `\n${token}\n`)

/** The lines that say something, trimmed and without comments. Each brace is a line of its own, wherever it stands. */
export const scanLines = (text: string): string[] =>
  text
    .replace(DEF_TOKENS, onOwnLine)
    .split('\n')
    .map(line => line.trim())
    .filter(line => line !== '')

export const isHeader = (line: string, keyword: string): boolean => line === keyword || line.startsWith(`${keyword} `)

export function unquote(value: string): string {
  const text = value.trim()
  return text.length > 1 && text.startsWith('"') && text.endsWith('"') ? text.slice(1, -1) : text
}

/** The key of a line, and what follows it: word by word, and as it stands. */
export function splitLine(line: string): { key: string; words: string[]; value: string } {
  const [key = '', ...words] = line.split(/\s+/)
  return { key, words, value: line.slice(key.length).trim() }
}

/** These files escape nothing inside quotes, and their readers take nothing back. */
export const inQuotes = (text: string): string => `"${oneLine(text)}"`
