import { isThere } from '../isThere.ts'
import { listTree } from '../listTree.ts'
import type { Place } from '../places.ts'
import { type Workspace, createSpeller, pathOf } from '../workspace.ts'
import type { Backup } from './backup.ts'
import { copyFile, fingerprintOf } from './copyFile.ts'
import { keepBeforeWriting } from './keepBefore.ts'

const RECEIVERS = ['server', 'client'] as const
type Receiver = (typeof RECEIVERS)[number]

/**
 * The places that a binned file is copied to. Files in `binned/server` or `binned/client` are for one of them, all
 * others for both.
 */
function receiversOf(file: string, there: readonly Receiver[]): Place[] {
  const own = RECEIVERS.find(receiver => file.toLowerCase().startsWith(`${receiver}/`))
  if (own) return there.includes(own) ? [`${own}/${file.slice(own.length + 1)}`] : []
  return there.map(receiver => `${receiver}/${file}` as const)
}

/** Copies what the binner has made to the server and the client. Returns how many files changed there. */
export async function copyBinned(workspace: Workspace, backup: Backup): Promise<number> {
  const spell = createSpeller(workspace)
  const there = RECEIVERS.filter(receiver => isThere(workspace.areas[receiver]))
  const copies: { from: Place; place: Place; after: string | null }[] = []
  const { files } = await listTree(workspace.areas.binned)
  if (files.length === 0) throw new Error(`The binner has left nothing in ${workspace.areas.binned}.`)
  for (const file of files) {
    const from: Place = `binned/${file}`
    const after = await fingerprintOf(pathOf(workspace, from))
    for (const receiver of receiversOf(file, there)) {
      const place = await spell(receiver)
      if (after !== (await fingerprintOf(pathOf(workspace, place)))) copies.push({ from, place, after })
    }
  }
  await keepBeforeWriting(workspace, backup, copies)
  for (const { from, place } of copies) await copyFile(pathOf(workspace, from), pathOf(workspace, place))
  return copies.length
}
