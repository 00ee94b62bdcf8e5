import { localStore } from '#ui/data/localStore.ts'
import { writeMakingRoom } from '#ui/data/storageRoom.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { parseJsonList } from '#ui/records/parseJson.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { ICON_MODES, type IconDocument, type IconMode } from '../documents/iconDocument.ts'
import { iconFileName } from '../documents/iconFileName.ts'
import { readIconDocument } from '../documents/readIconDocument.ts'

export const ICON_LIBRARY_STORAGE_KEY = 'tm-icon-studio-library'

/** A saved icon. */
export interface IconLibraryEntry {
  id: string
  name: string
  mode: IconMode
  /** The icon's document as it was stored, maybe by an older version. `readIconDocument` reads it. */
  state: object
  /** A PNG as a data URL, or empty. */
  thumbnail?: string
  /** When it was saved or last renamed. */
  updatedAt?: string
}

const isIconLibraryEntry = (item: unknown): item is IconLibraryEntry => {
  const { id, name, mode, state } = fieldsOf(item)
  return (
    typeof id === 'string' &&
    typeof name === 'string' &&
    ICON_MODES.some(known => known === mode) &&
    typeof state === 'object' &&
    state !== null
  )
}

const readStored = () => parseJsonList(localStore.read(ICON_LIBRARY_STORAGE_KEY) || '[]')

/** The saved icons, newest first. Entries that can't be read are left out. */
export const listIconLibrary = (): IconLibraryEntry[] => (readStored() ?? []).filter(isIconLibraryEntry)

/**
 * Stores the whole list. Returns false if that fails; the old list then stays. If the old list can't be read, a copy of
 * it is kept.
 */
export function saveIconLibrary(list: readonly IconLibraryEntry[]): boolean {
  const texts = new Map([[ICON_LIBRARY_STORAGE_KEY, JSON.stringify(list)]])
  const unreadable = readStored() ? null : localStore.read(ICON_LIBRARY_STORAGE_KEY)
  if (unreadable) texts.set(`${ICON_LIBRARY_STORAGE_KEY}.unreadable.${Date.now()}`, unreadable)
  try {
    writeMakingRoom(texts)
    return true
  } catch (error) {
    console.error('The icon library was not stored:', error)
    return false
  }
}

type NewEntry = Pick<IconLibraryEntry, 'name' | 'mode' | 'state' | 'thumbnail'>

/** Returns the new entry, or null if it could not be stored. */
export function addIconToLibrary({ name, mode, state, thumbnail }: NewEntry): IconLibraryEntry | null {
  const entry: IconLibraryEntry = {
    id: `icon-${Date.now()}-${Math.random().toString(36).slice(2, 8)}`,
    name: name || 'Untitled Icon',
    mode,
    state,
    thumbnail: thumbnail ?? '',
    updatedAt: new Date().toISOString(),
  }
  return saveIconLibrary([entry, ...listIconLibrary()]) ? entry : null
}

/** Returns false if no icon has this id, or if the change could not be stored. */
export function renameLibraryIcon(id: string, name: string): boolean {
  const list = listIconLibrary()
  const place = list.findIndex(entry => entry.id === id)
  const entry = list[place]
  if (!entry) return false
  return saveIconLibrary(list.with(place, { ...entry, name, updatedAt: new Date().toISOString() }))
}

export const deleteLibraryIcon = (id: string): boolean =>
  saveIconLibrary(listIconLibrary().filter(entry => entry.id !== id))

/** Puts a deleted icon back at its old place in the list. */
export const restoreLibraryIcon = (entry: IconLibraryEntry, place: number): boolean =>
  saveIconLibrary(listIconLibrary().toSpliced(place, 0, entry))

const iconsIn = (icons: unknown) => (Array.isArray(icons) ? icons.filter(isIconLibraryEntry) : [])

/** Finds the saved icons that are newer than the same ones in a backup. */
export function findNewerIcons(icons: unknown): IconLibraryEntry[] {
  const given = new Map(iconsIn(icons).map(entry => [entry.id, textOf(entry.updatedAt)]))
  return listIconLibrary().filter(({ id, updatedAt }) => textOf(updatedAt) > (given.get(id) ?? textOf(updatedAt)))
}

/** Adds the icons of a backup to the library. An icon that is newer in the library stays, unless `goesBack` is set. */
export function importIconLibrary(icons: unknown, goesBack: boolean): void {
  const imported = iconsIn(icons)
  if (imported.length === 0) return
  const kept = goesBack ? [] : findNewerIcons(icons)
  const byId = new Map([...listIconLibrary(), ...imported, ...kept].map(entry => [entry.id, entry]))
  if (!saveIconLibrary([...byId.values()])) {
    throw new Error('There is no room for the saved icons. Everything else is back.')
  }
}

/** How the data URL of a PNG begins if the picture's width and height are at most 255 pixels. */
const SMALL_PNG = /^data:image\/png;base64,iVBORw0KGgoAAAANSUhEUgAAA[A-P][AEIMQUYcgkosw048]AAA[A-D]/

/**
 * The picture of a saved icon, if it is a small PNG. An imported file may contain other pictures, and some of those
 * take the browser minutes to draw.
 */
export const thumbnailOf = ({ thumbnail }: IconLibraryEntry): string | undefined =>
  SMALL_PNG.test(String(thumbnail)) ? thumbnail : undefined

export const iconOfEntry = ({ mode, state }: IconLibraryEntry): IconDocument => readIconDocument(mode, state)

/** The file name under which the icon is exported. Records refer to the icon by this name. */
export const pngNameOfEntry = (entry: IconLibraryEntry) => `${iconFileName(iconOfEntry(entry))}.png`

/**
 * Finds a saved icon with the same file name. Powers refer to icons by file name, so they could show only one of the
 * two.
 */
export const findIconOfSameFile = (icon: IconDocument) =>
  listIconLibrary().find(entry => isSameName(iconFileName(iconOfEntry(entry)), iconFileName(icon)))
