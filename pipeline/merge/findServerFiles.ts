import { readFile } from 'node:fs/promises'
import { orWhenMissing } from '#host/writeFile.ts'
import { readSavedText } from '#ui/data/savedText.ts'
import { withLineEndsOf } from '#ui/defs/merge/fileLines.ts'
import { isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, hiddenBy, sameOnWindows } from '../places.ts'
import { type Workspace, createSpeller, pathOf } from '../workspace.ts'
import { settleClasses } from './classFiles.ts'
import type { Creation } from './creation.ts'
import { type DeployedFolder, type EarlierDeploys, listDeployed } from './earlierDeploys.ts'
import { findDefined } from './findDefined.ts'
import { dropUnneededTexts } from './neededTexts.ts'
import { createMoveFollower, splitByPlace } from './splitByPlace.ts'
import { isOwnRecipeFile, USUAL_RECIPES } from './targetOf.ts'

export const readWhenThere = (path: string) => orWhenMissing<Uint8Array | undefined>(readFile(path), undefined)

/** The usual places for a file, the best first. The game's files of categories begin with `Player_`. */
const placesToLook = (place: Place): Place[] => [
  ...new Set([place, place.replace(/([^/]+\.categories)$/i, 'Player_$1') as Place, ...hiddenBy(place)]),
]

/**
 * Finds the server's file for each creation. Its name there may differ in upper and lower case, or be any other if the
 * server has the same content already.
 */
export async function findServerFiles(workspace: Workspace, creations: readonly Creation[], earlier: EarlierDeploys) {
  const spell = createSpeller(workspace)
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
  async function usualPlaceOf({ place: wanted }: Creation): Promise<Place> {
    const place = await placeOf(wanted)
    return present.has(place) || !isOwnRecipeFile(place) ? place : placeOf(USUAL_RECIPES)
  }

  async function withPlacesOnServer(folder: DeployedFolder): Promise<DeployedFolder> {
    const files = []
    for (const { place, text } of folder.files) files.push({ place: await placeOf(place), text })
    return { ...folder, files }
  }
  const abandoned = []
  for (const folder of earlier.abandoned) abandoned.push(await withPlacesOnServer(folder))
  const known = { ...earlier, own: await withPlacesOnServer(earlier.own), abandoned }

  /** Looks for names that the usual files lack. An override names the file that it changes, but not where its texts are. */
  async function placeByName(exports: readonly Creation[]): Promise<Creation[][]> {
    const isSearched = ({ place, isOverride }: Creation) => !isOverride || isStringTable(place)
    const searched = exports
      .filter(isSearched)
      .map(({ place, content }) => ({ place, text: readSavedText(content).text }))
    const found = await findDefined({ workspace, spell, present }, searched, listDeployed(known))
    return exports.map(creation => (isSearched(creation) ? splitByPlace(creation, found) : [creation]))
  }

  const usual: Creation[] = []
  for (const creation of creations) usual.push({ ...creation, place: await usualPlaceOf(creation) })
  const others = usual.filter(({ place }) => !isStringTable(place))
  const parts = await placeByName(others)
  const definitions = settleClasses(others, parts, present)
  // Which texts are needed depends on the server's categories.
  const tables = usual.filter(({ place }) => isStringTable(place))
  const texts = await placeByName(dropUnneededTexts(tables, definitions.placed, present))
  const placed = [...definitions.placed, ...texts.flat()]
  const follow = createMoveFollower(placed, present)
  const followAll = (folder: DeployedFolder) => ({ ...folder, files: follow(folder.files) })
  return {
    present,
    placed,
    sharingFile: definitions.sharingFile,
    earlier: {
      ...known,
      own: followAll(known.own),
      abandoned: known.abandoned.map(followAll),
      originals: follow(known.originals),
    },
  }
}

const hasSameLines = (one: string, other: string) => withLineEndsOf('', one) === withLineEndsOf('', other)

/** Removes copies in `localdata` that no longer differ from the game's file in `serverdata`. */
export async function dropCopies(workspace: Workspace, files: Map<Place, Uint8Array | null>): Promise<void> {
  const spell = createSpeller(workspace)
  for (const [place, content] of files) {
    const text = content && readSavedText(content).text
    for (const hidden of placesToLook(place).filter(
      other => text && other.startsWith('serverdata/') && other !== place,
    )) {
      const there = await readWhenThere(pathOf(workspace, await spell(hidden)))
      if (text && there && hasSameLines(text, readSavedText(there).text)) files.set(place, null)
    }
  }
}
