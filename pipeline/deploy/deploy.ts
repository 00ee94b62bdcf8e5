/*
 * Merges exported content into the server, runs the binner if there is one, and copies what it
 * made to the server and the client. `deploy` plans and stops on conflicts or an empty export
 * before it starts a backup. From then on, all steps share that backup, and its journal records
 * what they change. An error in any of them goes through `takeBack`, which undoes the changes by
 * the journal and then throws.
 */
import { mkdir, rm } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import type { DeployAnswers, ToldNames } from '#bridge/launcherChannels.ts'
import { writeFileWhole } from '#host/writeFile.ts'
import { counted } from '#ui/kit/counted.ts'
import { inWords } from '../inWords.ts'
import { type DeployPlan, planDeploy } from '../merge/planDeploy.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { type Backup, saveJournal } from './backup.ts'
import { copyBinned } from './copyBinned.ts'
import { fingerprintOfBytes } from './copyFile.ts'
import { keepBeforeBinning, keepBeforeWriting, noteBinned, startBackup } from './keepBefore.ts'
import { runBinner } from './runBinner.ts'
import { askFirst, askWhetherMoved, inOneLine, tellNames } from './tell.ts'
import { undo } from './undo.ts'

/** How content is binned. Without it, the server's own tools do the binning and copying. */
export interface Binner {
  /** The line that starts it. */
  command: string
  /** The file for its output, if that isn't stored in the backup. */
  log?: string
}

interface DeployOptions {
  binner?: Binner
  answers?: DeployAnswers
  /** Sentences for the report about an interrupted deploy that was undone first. */
  tookBack?: readonly string[]
}

export interface DeployResult extends DeployPlan {
  backupDir: string
  told: readonly ToldNames[]
  /** How many files the binner has changed, and how many of those went to the server and the client. */
  binned: number
  copied: number
}

async function writeMerged(workspace: Workspace, backup: Backup, { files }: DeployPlan): Promise<void> {
  // A place without content is to be removed, so its `after` is null as well. An empty byte array
  // is truthy, so an empty file is still written.
  const changes = Array.from(files, ([place, content]) => ({
    place,
    after: content && fingerprintOfBytes(content),
  }))
  // Has to finish before the loop: it fingerprints and copies the old files, and finds out which
  // folders are still missing.
  await keepBeforeWriting(workspace, backup, changes)
  for (const [place, content] of files) {
    const path = pathOf(workspace, place)
    if (!content) {
      await rm(path, { force: true })
      continue
    }
    await mkdir(dirname(path), { recursive: true })
    await writeFileWhole(path, content)
  }
}

async function carryOut(workspace: Workspace, backup: Backup, plan: DeployPlan, binner: Binner | undefined) {
  await writeMerged(workspace, backup, plan)
  console.log(`${counted(plan.merged, 'file')} of the server ${plan.merged === 1 ? 'changes' : 'change'}.`)
  if (!binner) return { binned: 0, copied: 0 }

  // The order matters. The binned files must be copied while they are still old, and `noteBinned`
  // must compare them before `copyBinned` adds its own changes to the journal.
  await keepBeforeBinning(workspace, backup)
  await runBinner(workspace, binner.command, binner.log ?? join(backup.folder, 'binner.log'))
  const binned = await noteBinned(workspace, backup)
  const copied = await copyBinned(workspace, backup)
  console.log(`\n${binned} binned file(s) have changed, ${copied} file(s) were copied to the server and the client.`)
  return { binned, copied }
}

/**
 * Always throws. The message says that the server is as before only if `undo` went through;
 * otherwise it tells what hindered it.
 */
async function takeBack(workspace: Workspace, backup: Backup, reason: unknown): Promise<never> {
  const message = inWords(reason)
  console.log(`\n${message} Taking back what was changed...`)
  const kept: string[] = []
  try {
    kept.push(...(await undo(workspace, backup)))
  } catch (cause) {
    const hindrance = inWords(cause)
    // Avoids saying the same thing twice if the undoing failed with a message that already starts
    // with the first one.
    throw new Error(hindrance.startsWith(message) ? hindrance : `${message} ${hindrance}`, { cause })
  }
  throw new Error([message, 'The server is as it was before.', ...kept].join(' '), { cause: reason })
}

/** Deploys the exported content. If that fails, the server stays as it was. */
export async function deploy(
  workspace: Workspace,
  creationsRoot: string,
  { binner, answers = {}, tookBack = [] }: DeployOptions = {},
): Promise<DeployResult> {
  console.log('Comparing your exports with the server...')
  const plan = await planDeploy(workspace, creationsRoot, answers)
  askWhetherMoved(plan)
  for (const file of plan.leftOut) console.log(`Left out, since it has no place on a server: ${file}`)
  for (const file of plan.byHand) console.log(`To be merged by hand: ${file}`)
  for (const conflict of plan.conflicts) console.error(conflict)
  if (plan.conflicts[0]) throw new Error(plan.conflicts[0])
  // An empty export can still be a deploy, namely one that takes out what an earlier one brought.
  // With `gone` as `take-out`, it goes on if `wasDeployed` is true, and throws if not.
  const isTakenOut = answers.gone === 'ask' || answers.gone === 'take-out'
  const isEmpty = plan.isEmpty && !(isTakenOut && plan.wasDeployed)
  if (isEmpty) {
    throw new Error(`Nothing has been exported to ${creationsRoot} yet. If an archive lies there, unpack it first.`)
  }
  askFirst(plan, answers)
  const told = [...tookBack.map(sentence => ({ sentence, names: [] })), ...tellNames(plan, answers)]
  for (const names of told) console.log(inOneLine(names))

  const backup = await startBackup(workspace)
  try {
    const counts = await carryOut(workspace, backup, plan, binner)
    // Set last, because until this is saved the backup counts as unfinished. If the saving itself
    // fails, the deploy is taken back too.
    backup.journal.state = 'deployed'
    await saveJournal(backup)
    return { ...plan, ...counts, told, backupDir: backup.folder }
  } catch (error) {
    return takeBack(workspace, backup, error)
  }
}
