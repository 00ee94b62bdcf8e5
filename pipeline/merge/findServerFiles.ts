import { isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { settleClasses } from './classFiles.ts'
import { type Creation, exportedTextOf } from './creation.ts'
import { dropUnneededTexts } from './dropUnneededTexts.ts'
import { type DeployedFolder, type EarlierDeploys, type PlacedText, listDeployed } from './earlierDeploys.ts'
import { findDefined } from './findDefined.ts'
import type { ServerFiles } from './openServerFiles.ts'
import { createMoveFollower, splitByPlace } from './splitByPlace.ts'
import { isOwnRecipeFile, USUAL_RECIPES } from './targetOf.ts'

type FolderWithPlaces = (folder: DeployedFolder) => DeployedFolder | Promise<DeployedFolder>

/** Changes the places in the notes about what was deployed from this folder and from abandoned ones. */
async function changePlaces(earlier: EarlierDeploys, change: FolderWithPlaces): Promise<EarlierDeploys> {
  const abandoned = []
  for (const folder of earlier.abandoned) abandoned.push(await change(folder))
  return { ...earlier, thisFolder: await change(earlier.thisFolder), abandoned }
}

/** Places exports in the usual files. A recipe goes into the game's main list if the server lacks its file. */
async function placeAsUsual({ placeOf, present }: ServerFiles, creations: readonly Creation[]): Promise<Creation[]> {
  const placed: Creation[] = []
  for (const creation of creations) {
    const place = await placeOf(creation.place)
    const isLost = !present.has(place) && isOwnRecipeFile(place)
    placed.push({ ...creation, place: isLost ? await placeOf(USUAL_RECIPES) : place })
  }
  return placed
}

/** Places exports in other files if these define the same. */
async function placeByName(
  files: ServerFiles,
  creations: readonly Creation[],
  deployed: readonly PlacedText[],
): Promise<Creation[][]> {
  const found = await findDefined(files, creations.map(exportedTextOf), deployed)
  return creations.map(creation => splitByPlace(creation, found))
}

/** Finds the server's file for each creation: the usual one, or any other that has the same content already. */
export async function findServerFiles(files: ServerFiles, creations: readonly Creation[], earlier: EarlierDeploys) {
  const known = await changePlaces(earlier, async folder => {
    const texts = []
    for (const { place, text } of folder.files) texts.push({ place: await files.placeOf(place), text })
    return { ...folder, files: texts }
  })
  const usual = await placeAsUsual(files, creations)
  const others = usual.filter(({ place }) => !isStringTable(place))
  const parts = await placeByName(files, others, listDeployed(known))
  const { placed: definitions, sharingFile } = settleClasses(others, parts, listDeployed(known), files.present)

  // Which texts are needed depends on the server's definitions.
  const tables = usual.filter(({ place }) => isStringTable(place))
  const needed = dropUnneededTexts(tables, definitions, files)
  const placed = [...definitions, ...(await placeByName(files, needed, listDeployed(known))).flat()]
  const follow = createMoveFollower(placed, files)
  const followed = await changePlaces(known, folder => ({ ...folder, files: follow(folder.files) }))
  return {
    placed,
    sharingFile,
    earlier: { ...followed, originals: follow(known.originals) },
  }
}
