/*
 * Checks how the path of a backup decides whether it is news, and how a run that was cut off gets
 * its result afterwards. The second table stores a deploy, notes a new run, and then reports the
 * backup found on a server.
 */
import { expect, test } from 'vitest'
import { isLaterBackup, keepLastDeploy, keepMissedRun, noteBegun } from './lastDeploy.ts'
import { readStoredObject } from './storedObject.ts'
import { openTestStorage } from './testStorage.ts'

test.each([
  ['nothing else', '', true],
  ['an earlier one', 'C:\\A\\backups\\2026-01-01', true],
  ['the same', 'C:\\A\\backups\\2026-01-02', false],
  ['a later one, which has been taken back', 'C:\\A\\backups\\2026-01-03', false],
  ["another server's", 'C:\\B\\backups\\2026-01-03', true],
])('beside %s a backup that stands is news: %s, %s', (_, known, isNews) => {
  // The folders must agree up to the last separator before the dates count, and these are compared
  // as text. Server B's folder differs, so its later date doesn't matter.
  expect(isLaterBackup('C:\\A\\backups\\2026-01-02', known)).toBe(isNews)
  expect(isLaterBackup('', known)).toBe(false)
})

const [FIRST, SECOND] = ['A/backups/2026-01-01', 'A/backups/2026-01-02']

test.each<[what: string, isRollback: boolean, checked: string, backupDir: string, now: object]>([
  ['a deploy that was taken back', false, 'A', SECOND, { ok: true, status: 'TAKEN BACK', backupDir: SECOND }],
  ['a rollback', true, 'A', FIRST, { ok: true, status: 'ROLLED BACK', backupDir: FIRST }],
  ['a rollback of the only deploy', true, 'A', '', { ok: true, status: 'ROLLED BACK', backupDir: '' }],
  ['a rollback that changed nothing', true, 'A', SECOND, { ok: true, status: 'DEPLOYED', backupDir: SECOND }],
  ['a deploy, but another server was checked', false, 'B', '', { ok: false, status: '', backupDir: SECOND }],
])(
  'the program was closed during %s, and a check of a server tells how it ended',
  (_, isRollback, checked, backupDir, now) => {
    openTestStorage()
    keepLastDeploy({ ok: true, status: 'DEPLOYED', backupDir: SECOND })
    // This empties the status but carries `SECOND` over, so a reported `FIRST` counts as older and
    // a reported `SECOND` as unchanged.
    noteBegun('A', isRollback)
    keepMissedRun(checked, backupDir)
    expect(readStoredObject('tm_last_deploy')).toMatchObject(now)
  },
)
