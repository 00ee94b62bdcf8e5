import { existsSync } from 'node:fs'
import type { Backup } from './backup.ts'
import { copyFile, fingerprintOf } from './copyFile.ts'
import { keepBeforeWriting } from './keepBefore.ts'
import { listTree } from '../listTree.ts'
import type { Place } from '../places.ts'
import { type Workspace, createSpeller, pathOf } from '../workspace.ts'

const RECEIVERS = ['server', 'client'] as const

/** What lies in `binned/server` or `binned/client` is for one of them, everything else for both. */
function receiversOf(file: string): Place[] {
  const own = RECEIVERS.find(receiver => file.toLowerCase().startsWith(`${receiver}/`))
  return own ? [`${own}/${file.slice(own.length + 1)}`] : RECEIVERS.map(receiver => `${receiver}/${file}` as const)
}

/** Brings what the binner has made to the folders that are played on. Answers the number of files that changed there. */
export async function copyBinned(workspace: Workspace, backup: Backup): Promise<number> {
  const spell = createSpeller(workspace)
  const isThere = (place: Place) => RECEIVERS.some(name => place.startsWith(name) && existsSync(workspace.areas[name]))
  const copies: { from: Place; place: Place; after: string | null }[] = []
  const { files } = await listTree(workspace.areas.binned)
  if (files.length === 0) throw new Error(`The binner has left nothing in ${workspace.areas.binned}.`)
  for (const file of files) {
    const from: Place = `binned/${file}`
    const after = await fingerprintOf(pathOf(workspace, from))
    for (const receiver of receiversOf(file).filter(isThere)) {
      const place = await spell(receiver)
      if (after !== (await fingerprintOf(pathOf(workspace, place)))) copies.push({ from, place, after })
    }
  }
  await keepBeforeWriting(workspace, backup, copies)
  for (const { from, place } of copies) await copyFile(pathOf(workspace, from), pathOf(workspace, place))
  return copies.length
}
