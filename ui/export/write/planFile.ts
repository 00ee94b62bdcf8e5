import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import { findMadeUp, type MadeUp } from '#ui/defs/merge/madeUp.ts'
import type { Replaces } from '#ui/defs/merge/replaces.ts'
import { isMergedInto, isSharedList } from '#ui/defs/merge/sharedFiles.ts'
import { isSameText, listNames, takeOutOfFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { EXPORT_CONTRACT_FILE_NAME } from '../contracts/contractFile.ts'
import { readSavedText } from '#ui/data/savedText.ts'
import type { FolderChange } from './writeWholly.ts'

/** A file of a folder before an export: what stands there, what is written now, and what exports have written before. */
export interface FileBefore {
  path: string
  present: Uint8Array<ArrayBuffer> | undefined
  /** Missing when the export no longer has this file. */
  content: string | undefined
  /** What the record itself had there, and what others still have. */
  written: readonly string[]
  others: readonly string[]
  /** What was exported without being stored. Nobody takes it out. */
  unstored: readonly string[]
  /** What only an import has made up, and what this very record has last written there. */
  madeUp: MadeUp | undefined
  own: readonly string[]
}

export interface PlannedFile extends FolderChange {
  /** What goes although it reads otherwise than any export has written it: blocks, texts, or the name of a whole file. */
  lost: string[]
}

/**
 * The file as it will stand. Where the game or another export has one of the same name, ours goes into it; what the
 * record no longer has goes, unless another one has it too.
 */
export function planFile(before: FileBefore): PlannedFile {
  const { path, present, content, written, others, unstored } = before
  const name = path.split('/').at(-1) ?? ''
  // The contract tells of the last export only.
  const isContract = name === EXPORT_CONTRACT_FILE_NAME
  if (!present || (isContract && content !== undefined)) return { path, data: content, lost: [] }

  const lost: string[] = []
  const known = [...written, ...others, ...unstored].map(text => listNames(name, [text]))
  const note = (key: string, there: string) => {
    const isOurs = isContract || known.some(names => isSameText(names.get(key) ?? '', there))
    if (!isOurs) lost.push(isMergedInto(name) ? there : name)
    return true
  }
  const madeUp = findMadeUp(name, content ?? '', before.madeUp)
  const own = listNames(name, before.own)
  /** What nobody has written takes the place of nothing but itself. */
  const isBetter = (key: string, there: string) => madeUp.has(key) && !isSameText(own.get(key) ?? '', there)
  const replaces: Replaces = (key, there, ours) =>
    !isBetter(key, there) && (isSharedList(name, key) || isSameText(there, ours) || note(key, there))

  const { text, encode } = readSavedText(present)
  if (content !== undefined && !isMergedInto(name)) {
    return { path, data: replaces(name.toLowerCase(), text, content) ? content : present, lost }
  }
  const merged = content === undefined ? text : mergeIntoFile(name, text, content, replaces)
  const kept = content === undefined ? others : [content, ...others]
  // An import that has not read the file can't say what of it is gone.
  const rest = takeOutOfFile(name, merged, { written: madeUp.size > 0 ? before.own : written, kept }, note)
  if (content === undefined && rest === text) return { path, data: present, lost }
  return { path, data: rest === '' ? undefined : encode(rest), lost }
}
