import { stat } from 'node:fs/promises'
import type { DeployAnswers } from '#bridge/launcherChannels.ts'
import { realPathOf } from '#host/realPath.ts'
import { pathRules } from '../pathRules.ts'
import type { Place } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { compareFiles } from './compareFiles.ts'
import { type Creation, exportedTextOf } from './creation.ts'
import { listCategoryNames } from './dropUnneededTexts.ts'
import {
  type EarlierDeploys,
  type NamedText,
  type NotedFolder,
  type PlacedText,
  hasDeployed,
  readEarlierDeploys,
  writeEarlierDeploys,
} from './earlierDeploys.ts'
import { findChanged } from './findChanged.ts'
import { findCreations } from './findCreations.ts'
import { findMovedFolder } from './findMovedFolder.ts'
import { findFormer, findOriginals } from './findOriginals.ts'
import { findReplaced } from './findReplaced.ts'
import { findServerFiles } from './findServerFiles.ts'
import { findStale } from './findStale.ts'
import { followBuilds, listCopied } from './followBuilds.ts'
import { createForgetter } from './forget.ts'
import { joinGroups } from './groupByFolder.ts'
import { joinCreations } from './joinCreations.ts'
import { listKeptWritten } from './listKeptWritten.ts'
import { listServersOwn } from './listServersOwn.ts'
import { dropCopies, isSameContent, openServerFiles, readWhenThere } from './openServerFiles.ts'
import { putOnLayer, takeOffLayer } from './overrideLayer.ts'
import { type MergePlan, planMerge } from './planMerge.ts'
import { planTakeOut, type TakeOut } from './planTakeOut.ts'
import { withOwnTexts } from './withOwnTexts.ts'

/*
 * Four kinds of notes about the server's texts are easily mixed up. `originals` are its own: it had these names before
 * any deploy. `replaced` are texts that other people have put under names of ours, and that the user let a deploy
 * replace. Both come back once ours is removed. `leftAlone` are texts that stay instead of ours: the user chose to
 * keep them, and the question isn't asked again, or they follow a new build. `former` are what it had when an export last
 * had the same: only what differs from them is the user's change, and all else follows new builds.
 *
 * Notes of what was deployed are forgotten once it is exported anew or removed: if the server has such a text later,
 * somebody else has put it there.
 *
 * None of these know overrides: `overridden` has what they have changed.
 */

export interface DeployPlan extends Pick<MergePlan, 'conflicts'>, Pick<TakeOut, 'unexported' | 'changed'> {
  /** What somebody has changed on the server, and the user has yet to decide about. */
  asked: readonly NamedText[]
  /** What somebody has changed on the server, and is not replaced by the exported text. */
  keptOnServer: readonly NamedText[]
  /** The exported classes whose files have more on the server, and that are not deployed. */
  sharingFile: readonly PlacedText[]
  /** What is no longer exported, but stays since it is the server's own. */
  serversOwn: readonly string[]
  /** The exported files that still refer to removed content. */
  stale: readonly string[]
  /** The files that change, with their new content; null for a file that is removed. */
  files: Map<Place, Uint8Array | null>
  creations: Creation[]
  /** The folder that the exports may have been in at earlier deploys, if the user has yet to say so. */
  movedFrom: NotedFolder | undefined
  /** Whether nothing is exported. */
  isEmpty: boolean
  /** What the server lacks, so that overrides of it are left out. */
  missing: readonly string[]
  /** Whether the server still has anything from earlier deploys of this folder. */
  wasDeployed: boolean
  /** How many of the server's files change. */
  merged: number
  /** The exported files that only a person can merge. */
  byHand: string[]
  /** The exported files that have no place on a server. */
  leftOut: string[]
}

async function checkFolder(creationsRoot: string, { binRoot }: Workspace): Promise<void> {
  const isFolder = await stat(creationsRoot).then(
    found => found.isDirectory(),
    () => false,
  )
  if (!isFolder) throw new Error(`There is no folder ${creationsRoot}.`)
  const [exports, server] = [realPathOf(creationsRoot), realPathOf(binRoot)]
  if (pathRules.isPathInsideRoot(server, exports) || pathRules.isPathInsideRoot(exports, server)) {
    throw new Error("The exports and the server's own files must lie in separate folders.")
  }
}

const withoutRepeats = (texts: readonly PlacedText[]) => [
  ...new Map(texts.map(placed => [`${placed.place}\n${placed.text}`, placed])).values(),
]

/** Plans the records for the next deploy to read. Only those that change are returned; null for one that is removed. */
async function planRecords(workspace: Workspace, earlier: EarlierDeploys): Promise<Map<Place, Uint8Array | null>> {
  const records = writeEarlierDeploys(earlier)
  for (const [place, content] of records) {
    const before = await readWhenThere(pathOf(workspace, place))
    if (isSameContent(before, content)) records.delete(place)
  }
  return records
}

/** Plans a deploy without writing anything. */
export async function planDeploy(
  workspace: Workspace,
  creationsRoot: string,
  { changed, gone, moved }: DeployAnswers = {},
): Promise<DeployPlan> {
  await checkFolder(creationsRoot, workspace)
  const found = await findCreations(creationsRoot)
  const server = openServerFiles(workspace)
  const known = await readEarlierDeploys(workspace, creationsRoot, moved)
  const layer = await takeOffLayer(server, found, known)
  const upToDate = await followBuilds(server, layer.earlier)
  const { placed: creations, sharingFile, earlier } = await findServerFiles(server, found.creations, upToDate)
  const { present } = server

  const joined = joinCreations(creations)
  const compared = compareFiles(joined, present, earlier)
  const originals = findOriginals(compared, present, earlier.originals)
  const { asked, leftAlone, outdated } = findChanged(compared, listCategoryNames(joined))
  const agreed = changed === 'replace' ? asked : []
  const keptOnServer = changed === 'replace' ? leftAlone : [...leftAlone, ...asked]
  const { files: merged, conflicts } = planMerge(compared.map(withOwnTexts), present, [...outdated, ...agreed])

  const exported = creations.map(exportedTextOf)
  const notDeployed = sharingFile.map(exportedTextOf)
  const allExported = [...exported, ...notDeployed]
  const contentOf = (place: Place) => merged.get(place) ?? present.get(place)
  const replaced = [...earlier.replaced, ...findReplaced(agreed, present, earlier)]
  const removes = gone === 'ask' || gone === 'take-out' ? 'unchanged' : 'nothing'
  const takeOut = planTakeOut(
    { exported: allExported, keptOnServer, contentOf },
    { ...earlier, originals, replaced },
    removes,
  )

  const changedFiles = new Map([...merged, ...takeOut.files])
  const kept = listKeptWritten(creations, earlier, place =>
    changedFiles.has(place) ? changedFiles.get(place) : present.get(place),
  )
  const forgetWritten = createForgetter(creations)
  const settled = await putOnLayer(
    server,
    {
      creations,
      overrides: found.overrides,
      files: changedFiles,
      isAgreed: removes === 'unchanged',
    },
    { ...layer, earlier: { ...earlier, abandoned: takeOut.abandoned } },
  )
  const thisFolder = {
    ...settled.thisFolder,
    files: withoutRepeats([...exported, ...forgetWritten([...kept, ...takeOut.remaining])]),
    // What the user hasn't answered is asked again by the next deploy.
    leftAlone: changed === 'keep' ? keptOnServer : leftAlone,
    former: findFormer(compared, originals),
  }
  // The record of the folder that is deployed now has taken over what the user chose to keep.
  const abandoned = settled.abandoned.map(folder => ({
    ...folder,
    files: forgetWritten(folder.files, true),
    leftAlone: [],
  }))
  const { files, overridden } = settled
  await dropCopies(server, files)
  const ofServer = { originals, replaced, overridden, copied: await listCopied(server, files, earlier.copied) }
  const records = await planRecords(workspace, { ...earlier, thisFolder, abandoned, ...ofServer })
  return {
    files: new Map([...files, ...records]),
    merged: files.size,
    creations,
    movedFrom: moved === 'ask' ? findMovedFolder(found, known) : undefined,
    isEmpty: creations.length + found.overrides.length === 0,
    wasDeployed: [earlier.thisFolder, ...earlier.abandoned].some(hasDeployed),
    byHand: found.byHand,
    leftOut: found.leftOut,
    conflicts,
    asked,
    keptOnServer,
    sharingFile: notDeployed,
    unexported: joinGroups([...takeOut.unexported, ...settled.unexported]),
    changed: [...takeOut.changed, ...settled.changed],
    missing: settled.missing,
    serversOwn: listServersOwn(allExported, { ...earlier, originals }, contentOf),
    stale: findStale(creations, takeOut.removed),
  }
}
