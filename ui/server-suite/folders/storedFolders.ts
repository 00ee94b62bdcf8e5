import { useRef, useState } from 'react'
import { readStoredObject, storeObject } from '#ui/data/storedObject.ts'

export type Folders<Field extends string> = Readonly<Record<Field, string>>

export interface StoredFolders<Field extends string> {
  load: () => Folders<Field>
  /** Replaces the whole record: a folder that is not given is removed from it. */
  save: (folders: Partial<Folders<Field>>) => void
}

/**
 * Loads and saves folders under one storage key, exactly as they were typed. Other fields of the stored record are
 * loaded too, so that saving keeps them.
 */
export const storedFolders = <Field extends string>(key: string, fields: readonly Field[]): StoredFolders<Field> => ({
  load() {
    const stored = readStoredObject(key)
    const texts = fields.map(field => [field, typeof stored[field] === 'string' ? stored[field] : ''])
    return { ...stored, ...Object.fromEntries(texts) }
  },
  save: folders => void storeObject(key, folders),
})

/** The folders as the state of a page that edits them. Each change is stored at once. */
export function useStoredFolders<Field extends string>({ load, save }: StoredFolders<Field>) {
  const [folders, setFolders] = useState(load)
  // A scan that ends later must not overwrite what was typed meanwhile with older values.
  const latest = useRef(folders)
  const update = (changes: Partial<Folders<Field>>) => {
    latest.current = { ...latest.current, ...changes }
    save(latest.current)
    setFolders(latest.current)
  }
  return [folders, update] as const
}
