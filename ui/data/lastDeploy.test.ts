import { expect, test } from 'vitest'
import { isLaterBackup } from './lastDeploy.ts'

test.each([
  ['nothing else', '', true],
  ['an earlier one', 'C:\\A\\backups\\2026-01-01', true],
  ['the same', 'C:\\A\\backups\\2026-01-02', false],
  ['a later one, which has been taken back', 'C:\\A\\backups\\2026-01-03', false],
  ["another server's", 'C:\\B\\backups\\2026-01-03', true],
])('beside %s a backup that stands is news: %s, %s', (_, known, isNews) => {
  expect(isLaterBackup('C:\\A\\backups\\2026-01-02', known)).toBe(isNews)
  expect(isLaterBackup('', known)).toBe(false)
})
