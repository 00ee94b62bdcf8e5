import { EXPORT_CONTRACT_FILE_NAME } from '#bridge/exportContract.ts'
import { readSavedText } from '#ui/data/savedText.ts'
import { withLineEndsOf } from '#ui/defs/merge/fileLines.ts'
import { dropFromFile, listNames } from '#ui/defs/merge/fileParts.ts'
import { findMadeUp, type MadeUp } from '#ui/defs/merge/madeUp.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import type { Replaces } from '#ui/defs/merge/replaces.ts'
import { isSameText } from '#ui/defs/merge/sameText.ts'
import { isMergedInto, isSharedList, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { takeOutOfFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { fileNameOf } from '#ui/records/fileNameOf.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import type { FolderChange } from './writeWholly.ts'

/** A file in the folder before an export: its present and its new content, and what earlier exports wrote into it. */
export interface FileBefore {
  path: string
  present: Uint8Array<ArrayBuffer> | undefined
  /** Missing when the export no longer has this file. */
  content: string | undefined
  /** What earlier exports wrote there that this one may remove, and what other records still have there. */
  written: readonly string[]
  others: readonly string[]
  /** What was exported from records that aren't stored. It is never removed. */
  unstored: readonly string[]
  /** What only an import has made up, and what the last export of this very record wrote there. */
  madeUp: MadeUp | undefined
  own: readonly string[]
  /** The definitions in the folder after this export, which name the texts that a string table needs. */
  definitions: string
}

export interface PlannedFile extends FolderChange {
  /** What would be lost although no export wrote it like that: blocks, texts, or the name of a whole file. */
  lost: string[]
  /** What the record no longer has, but leaves there until it is deleted. */
  left?: readonly string[]
}

/** Leaves out texts that only an import has made up and that no definition names, unless they are there already. */
function withoutUnneeded(name: string, content: string, present: string, madeUp: ReadonlySet<string>, defs: string) {
  if (!isStringTable(name) || madeUp.size === 0) return content
  const there = listNames(name, [present])
  const named = defs.toLowerCase()
  return dropFromFile(name, content, key => madeUp.has(key) && !there.has(key) && !named.includes(`"${key}"`))
}

/**
 * Returns the file as it will be after the export. New content is merged into a file of the same name that the game or
 * another export has. What the record no longer has is removed, unless another record has it too.
 */
export function planFile(before: FileBefore): PlannedFile {
  const { path, present, content, written, others, unstored } = before
  const name = fileNameOf(path)
  // The contract file describes only the last export, so it is replaced.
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
  /** Whether the existing text stays: what an import has made up replaces only what this record itself wrote. */
  const isBetter = (key: string, there: string) => madeUp.has(key) && !isSameText(own.get(key) ?? '', there)
  // What says the same stays as somebody has written it.
  const replaces: Replaces = (key, there, ours) =>
    !isBetter(key, there) && !isSameText(there, ours) && (isSharedList(name, key) || note(key, there))

  const { text, encode } = readSavedText(present)
  if (content !== undefined && !isMergedInto(name)) {
    return {
      path,
      data: replaces(name.toLowerCase(), text, content) ? encode(withLineEndsOf(text, content)) : present,
      lost,
    }
  }
  const added = withoutUnneeded(name, content ?? '', text, madeUp, before.definitions)
  const merged = content === undefined ? text : mergeIntoFile(name, text, added, replaces)
  const kept = content === undefined ? others : [content, ...others]
  const left: string[] = []
  /** A key of the game's own came with an import, and others may use it too. It goes once the record is deleted. */
  function isOthersToo(key: string) {
    const text = isPStringKey(key) && own.get(key)
    if (text) left.push(text)
    return Boolean(text)
  }
  // A record that was imported without this file can't tell what is gone from it, so only its own text is removed.
  const rest = takeOutOfFile(
    name,
    merged,
    { written: madeUp.size > 0 ? before.own : written, kept },
    (key, there) => !isOthersToo(key) && note(key, there),
  )
  if (content === undefined && rest === text) return { path, data: present, lost, left }
  return { path, data: rest === '' ? undefined : encode(rest), lost, left }
}
