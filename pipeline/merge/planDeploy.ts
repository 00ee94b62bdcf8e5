import { stat } from 'node:fs/promises'
import type { DeployAnswers } from '#bridge/launcherChannels.ts'
import { realPathOf } from '#host/realPath.ts'
import { readSavedText } from '#ui/data/savedText.ts'
import { pathRules } from '../pathRules.ts'
import type { Place } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { type Earlier, type NamedText, type PlacedText, readEarlier, writeEarlier } from './brought.ts'
import { findChanged } from './findChanged.ts'
import { findCreations } from './findCreations.ts'
import { findReplaced } from './findReplaced.ts'
import { findStale } from './findStale.ts'
import { createForgetter } from './forget.ts'
import { listKeptWritten } from './listKeptWritten.ts'
import { dropCopies, meetServer, readWhenThere } from './meetServer.ts'
import { type Creation, type MergePlan, planMerge } from './planMerge.ts'
import { planTakeOut, type TakeOut } from './planTakeOut.ts'

export interface DeployPlan extends Pick<MergePlan, 'conflicts'>, Pick<TakeOut, 'gone' | 'changed'> {
  /** What others have changed under our names, and the user has not decided upon yet. */
  asked: readonly NamedText[]
  /** What stays as others have changed it, though we export it. */
  staying: readonly NamedText[]
  /** The exported files that still name what is taken out. */
  stale: readonly string[]
  /** The files that change, with their new content; null for a file that is removed. */
  files: Map<Place, Uint8Array | null>
  creations: Creation[]
  /** How many of the server's files change. */
  merged: number
  byHand: string[]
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

/** The notes for the next deploy that change; null for one that is removed. */
async function planNotes(workspace: Workspace, earlier: Earlier): Promise<Map<Place, Uint8Array | null>> {
  const notes = writeEarlier(earlier)
  for (const [place, content] of notes) {
    const before = await readWhenThere(pathOf(workspace, place))
    const isSame = before && content ? Buffer.compare(before, content) === 0 : !before && !content
    if (isSame) notes.delete(place)
  }
  return notes
}

/** Plans a deploy without writing anything. */
export async function planDeploy(
  workspace: Workspace,
  creationsRoot: string,
  { changed, gone }: DeployAnswers = {},
): Promise<DeployPlan> {
  await checkFolder(creationsRoot, workspace)
  const { creations: found, byHand, leftOut } = await findCreations(creationsRoot)
  const known = await readEarlier(workspace, creationsRoot)
  const { present, placed: creations, earlier } = await meetServer(workspace, found, known)

  const { asked, leftAlone } = findChanged(creations, present, earlier)
  const staying = changed === 'replace' ? leftAlone : [...leftAlone, ...asked]
  const { files: merged, conflicts, stood } = planMerge(creations, present, earlier, staying)

  const exported = creations.map(({ place, content }) => ({ place, text: readSavedText(content).text }))
  const contentOf = (place: Place) => merged.get(place) ?? present.get(place)
  const replaced = [...earlier.replaced, ...(changed === 'replace' ? findReplaced(asked, present, earlier) : [])]
  const isAgreed = gone === 'ask' || gone === 'take-out'
  const takeOut = planTakeOut({ exported, staying, contentOf }, { ...earlier, stood, replaced }, isAgreed)
  await dropCopies(workspace, takeOut.files)

  const kept = listKeptWritten(creations, earlier.own.files, contentOf)
  const forgetWritten = createForgetter(creations)
  const own = {
    folder: earlier.own.folder,
    files: withoutRepeats([...exported, ...forgetWritten([...kept, ...takeOut.left])]),
    // Without an answer of the user, the next deploy has to ask.
    leftAlone: changed === 'keep' ? staying : leftAlone,
  }
  // What the user wanted to keep is in this folder's note from now on.
  const abandoned = takeOut.abandoned.map(brought => ({
    ...brought,
    files: forgetWritten(brought.files),
    leftAlone: [],
  }))
  const changes = new Map([...merged, ...takeOut.files])
  const notes = await planNotes(workspace, { own, abandoned, others: earlier.others, stood, replaced })
  return {
    files: new Map([...changes, ...notes]),
    merged: changes.size,
    creations,
    byHand,
    leftOut,
    conflicts,
    asked,
    staying,
    gone: takeOut.gone,
    changed: takeOut.changed,
    stale: findStale(creations, takeOut.taken),
  }
}
