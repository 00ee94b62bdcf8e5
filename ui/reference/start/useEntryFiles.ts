import { useRef, useState } from 'react'
import { isPString } from '#ui/records/enhancements/stringField.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import { compareWithSource, type SourceComparison } from '../examples/compareWithSource.ts'
import type { ExampleSuite } from '../examples/exampleSuite.ts'
import { type FoundEntry, readTogether } from '../examples/readTogether.ts'
import { readTextFile } from './readTextFile.ts'

interface ChosenFile {
  name: string
  /** Read once, when the file was chosen. */
  text: Promise<string>
}

interface EntryFileRules {
  suite: ExampleSuite
  /** The source of the text, for its reader. */
  sourceType: string
  /** Whether a record can be made from the parsed entry. */
  isUsable?: (parsed: object) => boolean
  /** The message if the files have no entry of the kind, or none with the typed name. */
  nothingFound: string
  /** Shows an error about the files. An empty text removes the last one. */
  onError: (error: string) => void
}

/** An entry, and what its files lack. */
export type ComparedEntry = FoundEntry & SourceComparison & { targetName: string }

/**
 * Returns the name of the entry for the user. A message key is left out, because it wouldn't tell whether the entry is
 * the right one.
 */
const shownNameOf = (parsed: object) => {
  const { displayName, name, powerPath } = fieldsOf(parsed)
  return (isPString(displayName) ? '' : textOf(displayName)) || textOf(name) || textOf(powerPath)
}

/** Returns the extensions of an entry's own files, and of further files with data about it. */
export const endingsOf = ({ acceptedExtensions, companions = [] }: ExampleSuite): readonly string[] => [
  ...acceptedExtensions,
  ...companions,
]

/** Milliseconds without typing after which a name counts as complete. */
const PAUSE = 200

/** The state of the files that the user has picked, and of the entry that was found in them. */
export function useEntryFiles({ suite, sourceType, isUsable = () => true, nothingFound, onError }: EntryFileRules) {
  const [files, setFiles] = useState<readonly ChosenFile[]>([])
  const [targetName, setTargetName] = useState('')
  const [found, setFound] = useState<ComparedEntry & { shownName: string }>()
  const latest = useRef<object>(undefined)
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined)

  const readEntry = async (from = files, typedName = targetName): Promise<ComparedEntry> => {
    const texts = await Promise.all(from.map(async ({ name, text }) => ({ name, text: await text })))
    const name = typedName.trim()
    const entry = readTogether(suite, texts, name || null, sourceType)
    if (!entry || !isUsable(entry.parsed)) throw new Error(nothingFound)
    const record = suite.importOf(entry.parsed, entry.source.defs)
    return { ...entry, ...compareWithSource(suite.kind, record, entry.source), targetName: name }
  }

  /** Reads the entry and shows it, unless other files were chosen meanwhile: a large file may take long. */
  const show = async (from: readonly ChosenFile[], name: string, onFault: (words: string) => void) => {
    const reading = {}
    latest.current = reading
    setFound(undefined)
    if (from.length === 0) return
    try {
      const entry = await readEntry(from, name)
      if (latest.current === reading) setFound({ ...entry, shownName: shownNameOf(entry.parsed) || entry.fileName })
    } catch (reason) {
      if (latest.current === reading) onFault(messageOf(reason) || 'Could not parse this file.')
    }
  }

  const take = (next: readonly ChosenFile[]) => {
    setFiles(next)
    onError('')
    void show(next, targetName, onError)
  }

  /** Adds the chosen files before the others: if two have the same entry, the first counts. */
  const choose = (chosen: readonly File[]) => {
    const endings = endingsOf(suite)
    const accepted = chosen.filter(({ name }) => endings.some(ending => name.toLowerCase().endsWith(ending)))
    if (accepted.length === 0) return onError(`Please select one of: ${endings.join(', ')}`)
    const next = accepted.map(file => ({ name: file.name, text: readTextFile(file) }))
    const others = files.filter(({ name }) => !next.some(file => file.name === name))
    take(suite.companions ? [...next, ...others] : next.slice(0, 1))
  }

  /**
   * Changes the name of the wanted entry. What was found under the old name is no longer shown, and an incomplete name
   * is not reported as an error.
   */
  const typeTargetName = (name: string) => {
    setTargetName(name)
    setFound(undefined)
    clearTimeout(pause.current)
    pause.current = setTimeout(() => void show(files, name, () => undefined), PAUSE)
  }

  return {
    files,
    choose,
    remove: (name: string) => take(files.filter(file => file.name !== name)),
    readEntry,
    targetName,
    setTargetName: typeTargetName,
    found,
  }
}

export type EntryFiles = ReturnType<typeof useEntryFiles>
