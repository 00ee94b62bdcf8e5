/*
 * Copies a source folder into a subfolder of a destination, after moving aside whatever was there.
 * The request is checked completely before the disk is changed: both folders must be granted, the
 * target must lie below the destination, and source and target must not overlap. Then the source
 * is listed, the old copy renamed and the tree copied, in this order. A progress record is filled
 * along the way, so that a failure halfway can still tell what was done.
 */
import { copyFile, lstat, mkdir, rename } from 'node:fs/promises'
import { join } from 'node:path'
import type { PartialStaging, StageResult } from '#bridge/launcherChannels.ts'
import { FailureWithFields, type Payload, answer, messageOf, readText } from '../answer.ts'
import { type HostSecurity, granted } from '../hostSecurity.ts'
import { listFolder } from '../listFolder.ts'
import { realPathOf } from '../realPath.ts'
import type { HostServices } from '../services.ts'
import { timeStamp } from '../timeStamp.ts'

/**
 * Owned by the handler and changed in place by the steps of staging, so it outlives an error that
 * they throw.
 */
interface Progress {
  copied: string[]
  quarantined: string
}

/** Renames an existing file or folder, beside its old place. Returns the new path; empty if nothing existed. */
async function moveAside(path: string): Promise<string> {
  // `lstat` looks at a link itself, so even a link that leads nowhere is found and renamed, and
  // its target stays untouched.
  const there = await lstat(path).catch(() => undefined)
  if (!there) return ''
  const aside = `${path} (replaced ${timeStamp()})`
  await rename(path, aside)
  return aside
}

/** Copies folders and regular files. Links and the like are left out. */
async function copyTree(source: string, target: string, copied: string[], below = ''): Promise<void> {
  // Creating the folder before looking at its entries is what carries over empty folders.
  await mkdir(join(target, below), { recursive: true })
  for (const entry of await listFolder(join(source, below))) {
    // Paths stay relative to both roots: `a.powers` in `defs` becomes `defs/a.powers`, which is
    // joined to source and target alike.
    const relative = join(below, entry.name)
    if (entry.isDirectory()) await copyTree(source, target, copied, relative)
    if (!entry.isFile()) continue
    await copyFile(join(source, relative), join(target, relative))
    // Added only after the copy has succeeded, so the list never names a file that failed.
    copied.push(relative)
  }
}

async function stage(source: string, stageTarget: string, progress: Progress): Promise<StageResult> {
  await listFolder(source) // A source that can't be read must fail before the earlier copy is moved.
  progress.quarantined = await moveAside(stageTarget)
  await copyTree(source, stageTarget, progress.copied)
  const { copied, quarantined } = progress
  const sentences = [
    `Staged ${copied.length} file(s) into ${stageTarget}.`,
    ...(quarantined ? [`Prior copy quarantined to ${quarantined}.`] : []),
    'Run City Hall\'s "Run Complete Workflow" to bin and deploy.',
  ]
  return { stageTarget, copiedCount: copied.length, quarantined, message: sentences.join(' ') }
}

/**
 * Throws if the folders overlap. The earlier copy is moved aside first, and if the source were inside, the user's own
 * files would be moved with it.
 */
function refuseOverlap({ policy }: HostSecurity, source: string, stageTarget: string, own: readonly string[]): void {
  // Links are resolved first, since a target that looks separate may lead into the source.
  const [from, to] = [realPathOf(source), realPathOf(stageTarget)]
  if (own.some(folder => policy.isPathInsideRoot(realPathOf(folder), to))) {
    throw new Error('The staging folder holds Tessmark itself, or its data. Choose another one.')
  }
  // Both directions matter: a source inside the target would be moved away, and a target inside
  // the source would be copied into itself.
  if (policy.isPathInsideRoot(from, to) || policy.isPathInsideRoot(to, from)) {
    throw new Error('The source folder and the staging folder must not lie inside each other.')
  }
}

export function stagingHandlers({ security, shell }: HostServices) {
  function readFolders(payload: Payload) {
    security.registerTrustedRoots(payload.trustedRoots)
    const sent = { source: readText(payload.sourceRoot), dest: readText(payload.destRoot) }
    if (!sent.source || !sent.dest) throw new Error('Both source and destination are required.')
    const source = granted(security.assertPathAllowed(sent.source, 'stage-source')).path
    const dest = granted(security.assertPathAllowed(sent.dest, 'stage-dest')).path
    const subfolder = readText(payload.subfolder) || 'Tessmark Custom Creations'
    const child = security.resolveChildPath(dest, subfolder, 'stage-subfolder', 'stage-dest')
    const stageTarget = granted(child.ok ? security.assertPathWritable(child.path, 'stage-dest') : child).path
    // The subfolder `.` would mean the destination itself, and staging would then rename that
    // whole folder.
    if (!security.isPathInside(dest, stageTarget)) throw new Error('Resolved path is outside the approved root.')
    refuseOverlap(security, source, stageTarget, [shell.userDataFolder, shell.programFolder])
    return { source, stageTarget }
  }

  async function stageToContentToDeploy(payload: Payload): Promise<StageResult> {
    // This stands outside the `try`, so a refused request carries no `partial`: nothing has been
    // done yet.
    const { source, stageTarget } = readFolders(payload)
    const progress: Progress = { copied: [], quarantined: '' }
    try {
      return await stage(source, stageTarget, progress)
    } catch (error) {
      // The cause travels as the failure's message, so `errors` stays empty.
      const fields: PartialStaging = { partial: { ...progress, errors: [] } }
      throw new FailureWithFields(messageOf(error, 'Staging failed.'), fields)
    }
  }

  return { 'launcher:stage-to-content-to-deploy': answer(stageToContentToDeploy, 'Staging failed.') }
}
