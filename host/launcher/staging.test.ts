/*
 * Exercises staging through its handler, with real folders and links in a made-up host. The first
 * test stages twice, to see both the plain copy and the replacement of an earlier one. The second
 * goes through refusals and an unreadable source, and compares the folder tree before and after to
 * show that nothing was moved.
 */
import { existsSync, readdirSync, symlinkSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { createTestHost } from '../testHost.ts'

/**
 * Each call of `stage` sends a complete request, in which `change` overrides single fields.
 */
function hostWithCreations() {
  const host = createTestHost()
  host.write({ 'creations/defs/a.powers': 'A', 'creations/empty/': '', 'deploy/': '' })
  const sourceRoot = join(host.folder, 'creations')
  const destRoot = join(host.folder, 'deploy')
  const stage = (change: object = {}) =>
    host.handlers['launcher:stage-to-content-to-deploy']({
      sourceRoot,
      destRoot,
      trustedRoots: [sourceRoot, destRoot],
      ...change,
    })
  return { host, sourceRoot, destRoot, stage }
}

test('creations are copied without links, and an earlier copy is moved aside', async () => {
  const { host, sourceRoot, destRoot, stage } = hostWithCreations()
  // If this link were followed, the contents of the user's data folder would be staged too.
  // Windows creates junctions without special rights; other systems ignore the type.
  symlinkSync(join(host.folder, 'user-data'), join(sourceRoot, 'link'), 'junction')
  const stageTarget = join(destRoot, 'Tessmark Custom Creations')
  const workflow = 'Run City Hall\'s "Run Complete Workflow" to bin and deploy.'

  expect(await stage()).toEqual({
    ok: true,
    stageTarget,
    copiedCount: 1,
    quarantined: '',
    message: `Staged 1 file(s) into ${stageTarget}. ${workflow}`,
  })
  const staged = readdirSync(stageTarget, { recursive: true, encoding: 'utf8' })
  // The empty folder is copied as well, though `copiedCount` counts only files and stays at 1.
  expect(new Set(staged)).toEqual(new Set(['defs', join('defs', 'a.powers'), 'empty']))

  host.write({ 'deploy/Tessmark Custom Creations/old.txt': '' })
  // A blank subfolder counts as none, so the default name is used and the first copy is in the
  // way.
  const again = await stage({ subfolder: ' ' })
  const quarantined = again.ok ? again.quarantined : ''
  // The time has hyphens instead of colons, which Windows doesn't allow in file names.
  expect(quarantined.slice(stageTarget.length)).toMatch(/^ \(replaced \d{4}-\d\d-\d\dT\d\d-\d\d-\d\d-\d{3}Z\)$/)
  expect(again).toMatchObject({
    message: `Staged 1 file(s) into ${stageTarget}. Prior copy quarantined to ${quarantined}. ${workflow}`,
  })
  expect(existsSync(join(quarantined, 'old.txt'))).toBe(true)
  expect(existsSync(join(stageTarget, 'old.txt'))).toBe(false)
})

test('nothing is moved when the staging folder is refused or the source cannot be read', async () => {
  const { host, sourceRoot, destRoot, stage } = hostWithCreations()
  host.write({ 'deploy/staged/keep.txt': '', 'outside/': '' })
  symlinkSync(sourceRoot, join(host.folder, 'deploy/same'), 'junction')
  symlinkSync(join(host.folder, 'outside'), join(host.folder, 'deploy/out'), 'junction')
  const overlap = 'The source folder and the staging folder must not lie inside each other.'
  const before = readdirSync(host.folder, { recursive: true })

  // In `same/defs` the overlap shows only in real paths: `deploy/same` leads to `creations`, so
  // the target would be `creations/defs`, inside the source.
  for (const [change, error] of [
    [{ sourceRoot: join(destRoot, 'staged'), subfolder: 'staged' }, overlap],
    [{ sourceRoot: destRoot, subfolder: 'staged' }, overlap],
    [{ destRoot: host.folder, trustedRoots: [host.folder], subfolder: 'creations' }, overlap],
    [{ subfolder: 'same/defs' }, overlap],
    [{ subfolder: '../creations' }, 'Resolved path is outside the approved root.'],
    [{ subfolder: '.' }, 'Resolved path is outside the approved root.'],
    [{ sourceRoot: '' }, 'Both source and destination are required.'],
  ] as const) {
    expect(await stage(change)).toEqual({ ok: false, error })
  }
  // The target `staged` exists here, yet `quarantined` stays empty, because the source is read
  // before anything is renamed.
  expect(await stage({ sourceRoot: join(sourceRoot, 'gone'), subfolder: 'staged' })).toEqual({
    ok: false,
    error: expect.stringContaining('is not there.'),
    partial: { copied: [], quarantined: '', errors: [] },
  })
  expect(readdirSync(host.folder, { recursive: true })).toEqual(before)
})
