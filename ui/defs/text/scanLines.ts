import { oneLine } from './defText.ts'
import { DEF_TOKENS } from './defTokens.ts'

const onOwnLine = (token: string) => (token.startsWith('"') ? token : token.startsWith('//') ? '' : `\n${token}\n`)

/** The lines of a text, trimmed, without comments and empty lines. Each brace becomes a line of its own. */
export const scanLines = (text: string): string[] =>
  text
    .replace(DEF_TOKENS, onOwnLine)
    .split('\n')
    .map(line => line.trim())
    .filter(line => line !== '')

export const isHeader = (line: string, keyword: string): boolean =>
  line.startsWith(keyword) && !/^\S/.test(line.slice(keyword.length))

export function unquote(value: string): string {
  const text = value.trim()
  return text.length > 1 && text.startsWith('"') && text.endsWith('"') ? text.slice(1, -1) : text
}

/** Splits a line into its key and the rest. `words` has the rest split at blanks, and `value` has it whole. */
export function splitLine(line: string): { key: string; words: string[]; value: string } {
  const [key = '', ...words] = line.split(/\s+/)
  return { key, words, value: line.slice(key.length).trim() }
}

/** Quotes a text without escaping anything, for files whose readers don't unescape. */
export const inQuotes = (text: string): string => `"${oneLine(text)}"`
