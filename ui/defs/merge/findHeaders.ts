import { findSharedFile, isStringTable } from './sharedFiles.ts'

const NAME = String.raw`[^\S\n]+("[^"\r\n]*"|[^\s"{]+)`
const MESSAGE = /^[^\S\n]*"?([^\s",]+)"?(?:[^\S\n]|,)+"/gm
const CLASS = new RegExp(`^[^\\S\\n]*(?:Class|Name)${NAME}`, 'gim')

/** Matches the lines that give names: the headers of blocks, or the lines inside that name them. */
function createHeaderPattern(filename: string): RegExp {
  if (isStringTable(filename)) return MESSAGE
  const kind = findSharedFile(filename)
  if (!kind) return CLASS
  const keywords = [kind.keyword, kind.otherKeyword, kind.nameKey].filter(Boolean)
  return new RegExp(`^[^\\S\\n]*(?:${keywords.join('|')})${NAME}`, 'gim')
}

/**
 * Finds names that a file may define, in lower case, without reading its blocks. A name may also stand there for
 * something else, but none is missing.
 */
export function* findHeaders(filename: string, text: string): Generator<string> {
  for (const [, name = ''] of text.matchAll(createHeaderPattern(filename))) yield name.replaceAll('"', '').toLowerCase()
}
