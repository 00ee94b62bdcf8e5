import { useRef, useState } from 'react'
import { readStoredObject, storeObject } from '#ui/data/storedObject.ts'

export type Folders<Field extends string> = Readonly<Record<Field, string>>

export interface StoredFolders<Field extends string> {
  load: () => Folders<Field>
  /** Replaces the whole record: a folder that is not given is forgotten. */
  save: (folders: Partial<Folders<Field>>) => void
}

/** Folders under one key, exactly as they were typed. What else the record holds stays in it. */
export const storedFolders = <Field extends string>(key: string, fields: readonly Field[]): StoredFolders<Field> => ({
  load() {
    const stored = readStoredObject(key)
    const texts = fields.map(field => [field, typeof stored[field] === 'string' ? stored[field] : ''])
    return { ...stored, ...Object.fromEntries(texts) }
  },
  save: folders => void storeObject(key, folders),
})

/** The folders as a page edits them: each change is stored at once. */
export function useStoredFolders<Field extends string>({ load, save }: StoredFolders<Field>) {
  const [folders, setFolders] = useState(load)
  // A scan that ends later must not bring back what was typed meanwhile.
  const latest = useRef(folders)
  const update = (changes: Partial<Folders<Field>>) => {
    latest.current = { ...latest.current, ...changes }
    save(latest.current)
    setFolders(latest.current)
  }
  return [folders, update] as const
}
