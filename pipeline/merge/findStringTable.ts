import { readFile } from 'node:fs/promises'
import { readSavedText } from '#ui/data/savedText.ts'
import { listMessageKeys } from '#ui/defs/merge/mergeMessages.ts'
import { isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { listTree } from '../listTree.ts'
import { type Place, sameOnWindows } from '../places.ts'
import { pathOf, type Workspace } from '../workspace.ts'
import type { Creation } from './creation.ts'

/** Maps each key to the string tables of the server that have a text for it. */
async function readTables(workspace: Workspace, spell: (place: Place) => Promise<Place>) {
  const byKey = new Map<string, Place[]>()
  for (const area of ['localdata', 'serverdata'] as const) {
    const folder = pathOf(workspace, await spell(`${area}/texts/english`))
    const { files } = await listTree(folder)
    for (const file of files.filter(isStringTable)) {
      // A table in `serverdata` stays as it is: its changed copy goes into `localdata`.
      const place: Place = `localdata/texts/english/${file}`
      const { text } = readSavedText(await readFile(`${folder}/${file}`))
      for (const key of listMessageKeys(text)) byKey.set(key, [...(byKey.get(key) ?? []), place])
    }
  }
  return byKey
}

/**
 * Returns a function that finds the string table whose texts an override changes. Its name may differ from that of the
 * category, and a second table with the same keys must not be made, since either text could be shown.
 */
export function createStringTableFinder(workspace: Workspace, spell: (place: Place) => Promise<Place>) {
  let tables: ReturnType<typeof readTables> | undefined
  return async ({ place, content, isOverride }: Creation): Promise<Place> => {
    if (!isOverride || !isStringTable(place)) return place
    const known = await (tables ??= readTables(workspace, spell))
    const found = listMessageKeys(readSavedText(content).text).flatMap(key => known.get(key) ?? [])
    return found.find(there => sameOnWindows(there) === sameOnWindows(place)) ?? found[0] ?? place
  }
}
