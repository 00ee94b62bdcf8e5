import { readTextToExtend, savedTextOf } from '#ui/data/savedText.ts'
import { dropWrittenAgain, listNames, reviseFile } from '#ui/defs/merge/fileParts.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import { isSameText } from '#ui/defs/merge/sameText.ts'
import { fingerprintOfBytes } from '../deploy/copyFile.ts'
import { isThere } from '../isThere.ts'
import { type Place, fileNameOf } from '../places.ts'
import { pathOf } from '../workspace.ts'
import type { CopiedFile, EarlierDeploys } from './earlierDeploys.ts'
import { inServerFile } from './inServerFile.ts'
import { type ServerFiles, readHidden } from './openServerFiles.ts'
import { planTakeOut } from './planTakeOut.ts'

/*
 * What the game has only in `serverdata` is changed in a copy in `localdata`, which hides it. Once a new build of the game
 * changes the hidden file, the copy has to follow.
 */

/** Makes the changes in a copy of an earlier file in the present one. What both have changed is as it is there. */
function repeatInFile(filename: string, file: string, before: string, copy: string): string {
  const [was, now] = [listNames(filename, [before]), listNames(filename, [copy])]
  const changed = reviseFile(filename, file, (name, there) => {
    const [earlier, ours] = [was.get(name) ?? '', now.get(name) ?? '']
    return earlier !== ours && isSameText(there, earlier) ? ours : there
  })
  const added = dropWrittenAgain(filename, copy, name => was.has(name))
  return added && listNames(filename, [added]).size > 0 ? mergeIntoFile(filename, changed, added) : changed
}

/** Returns a copy without anything that was deployed. */
function withoutDeployed(copy: Uint8Array, place: Place, { others, ...earlier }: EarlierDeploys): Uint8Array {
  const contentOf = (other: Place) => (other === place ? copy : undefined)
  const abandoned = [...earlier.abandoned, { ...earlier.thisFolder, files: others, leftAlone: [] }]
  const deployed = { ...earlier, abandoned, others: [] }
  return planTakeOut({ exported: [], keptOnServer: [], contentOf }, deployed, 'unchanged').files.get(place) ?? copy
}

/** Brings a copy up to date, unless somebody else has changed it, too. */
async function followBuild(server: ServerFiles, earlier: EarlierDeploys, known: CopiedFile): Promise<CopiedFile> {
  const { place } = known
  const hidden = await readHidden(server, place)
  const copy = server.present.get(await server.placeOf(place))
  if (!hidden || !copy || fingerprintOfBytes(hidden) === known.checksum) return known
  const before = withoutDeployed(copy, place, earlier)
  if (fingerprintOfBytes(before) !== known.checksum) return known
  const { text, encode } = readTextToExtend(hidden, copy)
  const followed = inServerFile(place, () =>
    repeatInFile(fileNameOf(place), text, savedTextOf(before), savedTextOf(copy)),
  )
  server.setContent(place, encode(followed))
  return { place, checksum: fingerprintOfBytes(hidden) }
}

export async function followBuilds(server: ServerFiles, earlier: EarlierDeploys): Promise<CopiedFile[]> {
  const followed: CopiedFile[] = []
  for (const known of earlier.copied) followed.push(await followBuild(server, earlier, known))
  return followed
}

/** Lists the copies that the server has after a deploy. */
export async function listCopied(
  server: ServerFiles,
  files: ReadonlyMap<Place, Uint8Array | null>,
  known: readonly CopiedFile[],
): Promise<CopiedFile[]> {
  const copied = new Map(known.map(one => [one.place, one]))
  for (const [place, content] of files) {
    if (!content) copied.delete(place)
    if (!content || isThere(pathOf(server.workspace, place))) continue
    const hidden = await readHidden(server, place)
    if (hidden) copied.set(place, { place, checksum: fingerprintOfBytes(hidden) })
  }
  return [...copied.values()]
}
