/*
 * Times the import of a project backup over records that are already stored, for 3,000 records
 * beside ten times the time for 300. `importBackup` runs wholly inside the page, where it builds
 * its files, fills the storage with one import and times a second.
 */
import { rmSync } from 'node:fs'
import { loadIntoPage } from '#e2e/pageModule.ts'
import { makeFolder, startProgram } from '#e2e/program.ts'
import { type Figure, sideBySide } from './figure.ts'

const RUNS = 3

/** Imports a backup of small made-up records with three versions each, over their older states. Returns how long it took. */
async function importBackup(count: number): Promise<number> {
  // Each file holds the last three days' versions. The first has days 1 to 3 and the second 2 to
  // 4, so the second import meets two known version ids per record, brings one new one, and moves
  // the current mark to day 4.
  const makeFile = (lastDay: number) => {
    const recordOf = (id: string, day: number) => ({ id, Name: id, Rarity: `${day}`, updated_date: `2026-01-0${day}` })
    const versionOf = (entityId: string, day: number) => ({
      id: `${entityId}-${day}`,
      entityType: 'Salvage',
      entityId,
      versionNumber: day,
      isCurrentVersion: day === lastDay,
      snapshot: recordOf(entityId, day),
    })
    const ids = Array.from({ length: count }, (_, index) => `record${index}`)
    const versions = ids.flatMap(id => [lastDay - 2, lastDay - 1, lastDay].map(day => versionOf(id, day)))
    return new Blob([
      JSON.stringify({ version: '1', data: { salvage: ids.map(id => recordOf(id, lastDay)), versions } }),
    ])
  }
  // Only the source of this function reaches the page, so it can't use this module's imports. It
  // finds the loaded module under the global name `backup` instead.
  const run = (file: Blob) => Reflect.get(globalThis, 'backup').importProject(file, async () => true)
  // Starts each run from empty storage, or records of an earlier run would add to the work.
  localStorage.clear()
  await run(makeFile(3))
  const file = makeFile(4)
  const start = performance.now()
  await run(file)
  return performance.now() - start
}

async function measure() {
  const program = await startProgram(makeFolder())
  try {
    await program.pastSplash()
    await loadIntoPage(program.page, 'ui/data/projectBackup.ts', 'backup')
    // The count travels to the page as an argument, since the function can't see variables from
    // here.
    const take = (count: number) => program.page.evaluate(importBackup, count)
    return await sideBySide(
      RUNS,
      () => take(3000),
      async () => 10 * (await take(300)),
    )
  } finally {
    await program.stop()
    rmSync(program.folder, { recursive: true, force: true })
  }
}

export default [
  { name: 'import 3,000 records, beside ten times a tenth of them', unit: 'ms', aim: 1.5, measure },
] satisfies Figure[]
