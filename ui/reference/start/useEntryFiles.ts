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
  /** What the reader is told about where the text is from. */
  sourceType: string
  /** Whether a record can be made of what was read. */
  isUsable?: (parsed: object) => boolean
  /** Said when the files hold no entry of the kind, or none of the typed name. */
  nothingFound: string
  /** Shows what is wrong with the files; an empty text takes back what was said before. */
  onError: (error: string) => void
}

/** An entry with what its files leave open. */
export type ComparedEntry = FoundEntry & SourceComparison & { targetName: string }

/** What the entry is called. The message key of a text would tell nobody whether it is the right one. */
const shownNameOf = (parsed: object) => {
  const { displayName, name, powerPath } = fieldsOf(parsed)
  return (isPString(displayName) ? '' : textOf(displayName)) || textOf(name) || textOf(powerPath)
}

/** The endings of an entry's own files, and of those that may come along. */
export const endingsOf = ({ acceptedExtensions, companions = [] }: ExampleSuite): readonly string[] => [
  ...acceptedExtensions,
  ...companions,
]

/** Somebody who types a name types it whole. */
const PAUSE = 200

/** The files that the user picks, and the entry in them that they mean. */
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

  /** The text of a large file may come when another one is chosen already. */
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

  /** The newest files stand first, for of two with one entry the first counts. */
  const choose = (chosen: readonly File[]) => {
    const endings = endingsOf(suite)
    const accepted = chosen.filter(({ name }) => endings.some(ending => name.toLowerCase().endsWith(ending)))
    if (accepted.length === 0) return onError(`Please select one of: ${endings.join(', ')}`)
    const next = accepted.map(file => ({ name: file.name, text: readTextFile(file) }))
    const others = files.filter(({ name }) => !next.some(file => file.name === name))
    take(suite.companions ? [...next, ...others] : next.slice(0, 1))
  }

  /** What was found under the name before is not what will be taken. Half a name is no fault. */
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
