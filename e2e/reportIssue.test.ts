/*
 * Drives the issue form from a refused empty submit to a filed report, then reads what was filed
 * from disk. The page's own message is awaited first, so the inbox is read only after the save has
 * been reported.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from './program.ts'

test('an issue is filed with its diagnostics, and its folder is a click away', async ({ page, program }) => {
  await program.goTo('/ReportIssue')
  await page.getByRole('button', { name: 'Submit Report' }).click()
  await expect(page.getByText('Description must be at least 10 characters.')).toBeVisible()
  await expect(page.getByLabel('Short Title')).toBeFocused()

  await page.getByLabel('Affected Suite').selectOption('Recipes')
  await page.getByLabel('Short Title').fill('A made-up fault')
  await page.getByLabel('Description').fill('Nothing happened, and that was made up.')
  // The blank line is there on purpose: the stored list must hold two steps, with no empty one
  // between them.
  await page.getByLabel('Steps to Reproduce').fill('Open a recipe\n\nSave it')
  await page.getByLabel('Include diagnostics / logs').check()
  await page.getByRole('button', { name: 'Submit Report' }).click()

  await expect(page.getByText('Saved to the local support inbox.')).toBeVisible()
  await expect(page.getByLabel('Short Title')).toHaveValue('')
  await page.getByRole('button', { name: 'Open inbox' }).click()
  const inbox = join(program.folder, 'user-data', 'Tessmark Support Inbox')
  await expect.poll(() => program.desktop.opened()).toContainEqual(expect.stringContaining(inbox))

  // The folder's name is the id, and issue.json must carry the same one.
  const [id = ''] = readdirSync(join(inbox, 'Incoming'))
  const issue = JSON.parse(readFileSync(join(inbox, 'Incoming', id, 'issue.json'), 'utf8'))
  expect(issue).toMatchObject({ id, suite: 'Recipes', stepsToReproduce: ['Open a recipe', 'Save it'] })
  // Comparing the whole listing allows one attachment only, under the name that the issue records.
  expect(readdirSync(join(inbox, 'Incoming', id, 'attachments'))).toEqual([issue.attachments[0].relativePath])
})
