/*
 * Checks the search page through its address, its fields and its saved searches. The first test
 * seeds two records into localStorage and follows one through a date filter, a saved search and
 * the link to its editor. The second sets going back in the history, which must restore text and
 * filters, against a fresh visit, which must not.
 */
import { expect, test } from './program.ts'

test('a record is found, the search is kept, and it finds the record again another day', async ({ page, program }) => {
  await page.evaluate(() => {
    const records = [
      { id: 'made-up', DisplayName: 'Made-up Ore', created_date: '2026-01-02T12:00:00.000Z' },
      { id: 'older', DisplayName: 'Made-up Coal', created_date: '2026-01-01T12:00:00.000Z' },
    ]
    localStorage.setItem('sqlite_fallback_salvages', JSON.stringify(records))
  })
  await program.goTo('/Search?q=made-up')
  await expect(page.getByText('Found 2 results')).toBeVisible()
  // Both records match the text, so only the date parts them: from 2026-01-02 on, the ore remains
  // and the coal of the day before drops out.
  await page.getByLabel('From').fill('2026-01-02')
  await expect(page.getByText('Found 1 result')).toBeVisible()

  await page.getByRole('button', { name: 'Save Search' }).click()
  const dialog = page.getByRole('dialog', { name: 'Save Current Search' })
  await dialog.getByLabel('Search Name').fill('Ore of January')
  await dialog.getByLabel('Search Name').press('Enter')
  await expect(dialog).toBeHidden()

  await program.goTo('/')
  await program.goTo('/Search')
  // The empty page proves that the hit below comes from the saved search, not from leftovers.
  await expect(page.getByText('Start searching to see results')).toBeVisible()
  await page.getByRole('button', { name: 'Load Ore of January' }).click()
  await page.getByText('Made-up Ore').click()
  await expect(page).toHaveURL(/#\/CreateSalvage\?id=made-up$/)

  await program.goTo('/Search')
  await page.getByLabel('Search text').fill('settings')
  await page.getByLabel('Search text').press('Enter')
  await expect(page).toHaveURL(/#\/Settings$/)
})

test('coming back from a hit finds the search as it was; a new visit starts afresh', async ({ page, program }) => {
  await program.goTo('/Search?q=settings')
  // Differs from the address on purpose, so that going back must restore what was typed.
  await page.getByLabel('Search text').fill('templates')
  await page.getByLabel('NPCs').uncheck()
  await page.getByLabel('From').fill('2026-01-02')
  await page.getByRole('link', { name: /^Templates/ }).click()
  await expect(page).toHaveURL(/ManageTemplates/)
  await page.goBack()
  await expect(page.getByLabel('Search text')).toHaveValue('templates')
  await expect(page.getByLabel('From')).toHaveValue('2026-01-02')
  await expect(page.getByLabel('NPCs')).not.toBeChecked()

  await program.goTo('/')
  await program.goTo('/Search')
  await expect(page.getByLabel('From')).toHaveValue('')
  await expect(page.getByLabel('NPCs')).toBeChecked()
})
