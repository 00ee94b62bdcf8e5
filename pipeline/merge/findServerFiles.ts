import { readFile } from 'node:fs/promises'
import { orWhenMissing } from '#host/writeFile.ts'
import { readSavedText } from '#ui/data/savedText.ts'
import { isSameText } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, sameOnWindows } from '../places.ts'
import { type Workspace, createSpeller, pathOf } from '../workspace.ts'
import type { Creation } from './creation.ts'
import type { DeployedFolder, EarlierDeploys } from './earlierDeploys.ts'
import { createStringTableFinder } from './findStringTable.ts'
import { isOwnRecipeFile, USUAL_RECIPES } from './targetOf.ts'

export const readWhenThere = (path: string) => orWhenMissing<Uint8Array | undefined>(readFile(path), undefined)

/**
 * The places where the server may have the file to merge into, the best first. The game's files of categories begin with
 * `Player_`, and a file in `localdata` is used instead of the one with the same path in `serverdata`.
 */
function placesToLook(place: Place): Place[] {
  const named = [place, place.replace(/([^/]+\.categories)$/i, 'Player_$1') as Place]
  const hidden = [place.replace('localdata/', 'serverdata/'), place.replace(/^localdata\/data\//i, 'serverdata/')]
  return [...new Set([...named, ...(hidden as Place[])])]
}

/** Finds the server's file for each creation. Its name there may differ in upper and lower case. */
export async function findServerFiles(workspace: Workspace, creations: readonly Creation[], earlier: EarlierDeploys) {
  const spell = createSpeller(workspace)
  const findStringTable = createStringTableFinder(workspace, spell)
  const present = new Map<Place, Uint8Array | undefined>()
  const places = new Map<string, Place>()

  async function find(wanted: Place): Promise<Place> {
    for (const candidate of placesToLook(wanted)) {
      const there = await spell(candidate)
      const content = await readWhenThere(pathOf(workspace, there))
      if (!content) continue
      const place = there.startsWith('serverdata/') ? await spell(wanted) : there
      present.set(place, content)
      return place
    }
    return spell(wanted)
  }

  async function placeOf(wanted: Place): Promise<Place> {
    const key = sameOnWindows(wanted)
    const place = places.get(key) ?? (await find(wanted))
    places.set(key, place)
    return place
  }

  /** If the server lacks the file that a recipe was copied from, the recipe goes into the game's main list. */
  async function placeOfCreation(creation: Creation): Promise<Place> {
    const place = await placeOf(await findStringTable(creation))
    return present.has(place) || !isOwnRecipeFile(place) ? place : placeOf(USUAL_RECIPES)
  }

  const placed: Creation[] = []
  for (const creation of creations) placed.push({ ...creation, place: await placeOfCreation(creation) })

  async function withPlacesOnServer(folder: DeployedFolder): Promise<DeployedFolder> {
    const files = []
    for (const { place, text } of folder.files) files.push({ place: await placeOf(place), text })
    return { ...folder, files }
  }
  const abandoned = []
  for (const folder of earlier.abandoned) abandoned.push(await withPlacesOnServer(folder))
  return { present, placed, earlier: { ...earlier, own: await withPlacesOnServer(earlier.own), abandoned } }
}

/** Removes copies in `localdata` that no longer differ from the game's file in `serverdata`. */
export async function dropCopies(workspace: Workspace, files: Map<Place, Uint8Array | null>): Promise<void> {
  const spell = createSpeller(workspace)
  for (const [place, content] of files) {
    const text = content && readSavedText(content).text
    for (const hidden of placesToLook(place).filter(
      other => text && other !== place && other.startsWith('serverdata/'),
    )) {
      const there = await readWhenThere(pathOf(workspace, await spell(hidden)))
      if (text && there && isSameText(readSavedText(there).text, text)) files.set(place, null)
    }
  }
}
