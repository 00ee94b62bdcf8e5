import { useRef, useState } from 'react'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import type { ExampleSuite } from '../examples/exampleSuite.ts'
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
  /** Said when the file holds no entry of the kind, or none of the typed name. */
  nothingFound: string
  /** Shows what is wrong with the file; an empty text takes back what was said before. */
  onError: (error: string) => void
}

/** What the entry is called. The message key of a text would tell nobody whether it is the right one. */
const shownNameOf = (parsed: object) => {
  const { displayName, name, powerPath } = fieldsOf(parsed)
  return (isPStringKey(displayName) ? '' : textOf(displayName)) || textOf(name) || textOf(powerPath)
}

/** A file that the user picks, and the entry in it that they mean. */
export function useEntryFile({ suite, sourceType, isUsable = () => true, nothingFound, onError }: EntryFileRules) {
  const [file, setFile] = useState<ChosenFile>()
  const [targetName, setTargetName] = useState('')
  const [preview, setPreview] = useState('')
  const latest = useRef<ChosenFile>(undefined)

  /** Reads the entry of the name that is typed by now. */
  const readEntry = async (from: ChosenFile) => {
    const text = await from.text
    const parsed = suite.parser(text, targetName.trim() || null, { fileName: from.name, sourceType })
    if (!parsed || !isUsable(parsed)) throw new Error(nothingFound)
    return { parsed, text, fileName: from.name, targetName: targetName.trim() }
  }

  const choose = async (chosen: File) => {
    const isAccepted = suite.acceptedExtensions.some(ending => chosen.name.toLowerCase().endsWith(ending))
    const next = isAccepted ? { name: chosen.name, text: readTextFile(chosen) } : undefined
    latest.current = next
    setFile(next)
    setPreview('')
    onError(isAccepted ? '' : `Please select one of: ${suite.acceptedExtensions.join(', ')}`)
    if (!next) return
    // The text of a large file may come when another one is chosen already.
    const say = (show: (words: string) => void, words: string) => latest.current === next && show(words)
    try {
      const { parsed } = await readEntry(next)
      say(setPreview, shownNameOf(parsed) || next.name)
    } catch (reason) {
      say(onError, messageOf(reason) || 'Could not parse this file.')
    }
  }

  /** What was found under the name before is not what will be taken. */
  const typeTargetName = (name: string) => {
    setTargetName(name)
    setPreview('')
  }

  return { file, choose, readEntry, targetName, setTargetName: typeTargetName, preview }
}

export type EntryFile = ReturnType<typeof useEntryFile>
