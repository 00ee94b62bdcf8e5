/*
 * Checks how a stored record is renamed, copied and deleted when others refer to it, and that
 * hasty clicks don't store it twice. `storeRecords` writes the records straight into the page's
 * storage, the test works on them through the pages, and `stored` reads the raw text back to see
 * what was really written. The steps of the first test build on each other, from Sold_Glove over
 * Sold_Gauntlet to Sold_Mitten.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './program.ts'

const SELLERS = ['Made-up Smith', 'Made-up Tailor']

/** A power, and two characters that sell it. */
const storeRecords = (page: Page) =>
  page.evaluate(sellers => {
    // The sellers refer to this power by its `name`, not by its `id`. That is why a new name has
    // to reach them too.
    const power = { __type: 'TemporaryPower', id: 'sold', name: 'Sold_Glove', displayName: 'Sold Glove', charges: 3 }
    const npcs = sellers.map((displayName, index) => ({
      __type: 'NPC',
      id: `seller${index}`,
      displayName,
      temporaryPowersForSale: [{ powerName: 'Sold_Glove', price: 5 }],
    }))
    // This replaces the whole list under that key, so records that were stored there earlier are
    // gone.
    localStorage.setItem('sqlite_fallback_incarnates', JSON.stringify([power, ...npcs]))
  }, SELLERS)

/**
 * A key that isn't there reads as an empty text, which lets the callers search the result without
 * a check for null.
 */
const stored = (page: Page, store: string) =>
  page.evaluate(key => localStorage.getItem(key) ?? '', `sqlite_fallback_${store}`)

test('a power is renamed with those who sell it, copied, and deleted by someone who knows', async ({
  page,
  program,
}) => {
  await storeRecords(page)
  await program.goTo('/ViewTemporaryPower?id=sold')
  const usedBy = page.getByRole('region', { name: 'Used By' })
  await expect(usedBy.getByRole('link')).toHaveText(SELLERS)

  await page.getByRole('button', { name: 'Rename' }).click()
  await page.getByLabel('New Internal Name').fill('Sold_Gauntlet')
  // The first Enter only shows which records would change; the second one, below, renames them.
  await page.keyboard.press('Enter')
  await expect(page.getByText('Will be updated automatically (2):')).toBeVisible()
  await page.keyboard.press('Enter')
  await expect(page.getByText('Renamed to "Sold_Gauntlet" and updated 2 reference(s).')).toBeVisible()
  await expect(page.getByRole('button', { name: 'Rename' })).toBeFocused()
  await expect(usedBy.getByRole('link')).toHaveText(SELLERS)
  expect(await stored(page, 'incarnates')).not.toContain('Sold_Glove')
  // One version for the power and one for each seller. The ids are sorted because their order
  // doesn't matter, and a second version of the same record would make the list too long.
  expect((await stored(page, 'versions')).match(/"entityId":"\w+"/g)?.toSorted()).toEqual([
    '"entityId":"seller0"',
    '"entityId":"seller1"',
    '"entityId":"sold"',
  ])

  await page.getByRole('link', { name: 'Edit' }).click()
  await page.getByLabel('Internal Name *').fill('Sold_Mitten')
  await expect(page.getByText('Step 1 of 3')).toBeVisible()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('alertdialog')).toContainText(SELLERS[0] ?? '')
  await page.keyboard.press('Escape')
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Sold_Mitten')
  // Escape closes the question without storing anything, while the new name stays in the form for
  // another try.
  expect(await stored(page, 'incarnates')).not.toContain('Sold_Mitten')
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await page.getByRole('button', { name: 'Give them the new name' }).click()
  await expect(usedBy.getByRole('link')).toHaveText(SELLERS)

  await page.getByRole('button', { name: 'Duplicate' }).click()
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Sold_Mitten_Copy1')
  // The copy has an id of its own, taken from the address: a hash that ends in `?id=abc` gives
  // `abc`.
  const copyId = new URL(page.url()).hash.split('id=')[1]
  await program.goTo(`/ViewTemporaryPower?id=${copyId}`)
  // The sellers name Sold_Mitten, not Sold_Mitten_Copy1, so nothing refers to the copy.
  await expect(usedBy).toContainText('Nothing references this entity. Safe to delete or rename.')
  await page.getByRole('button', { name: 'Delete' }).click()
  await expect(page.getByRole('dialog', { name: 'Delete "Sold Glove (Copy)"?' })).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('button', { name: 'Delete' })).toBeFocused()

  await program.goTo('/ViewTemporaryPower?id=sold')
  await page.getByRole('button', { name: 'Delete' }).click()
  await expect(page.getByRole('region', { name: 'NPC' }).getByRole('link')).toHaveText(SELLERS)
  await page.getByRole('button', { name: 'Delete Anyway' }).click()
  await expect(page.getByText('"Sold Glove" is deleted.')).toBeVisible()
  // `JSON.stringify` puts no blanks around the colon, and the closing quote keeps longer ids that
  // begin alike from matching.
  expect(await stored(page, 'incarnates')).not.toContain('"id":"sold"')
})

test('however fast one clicks, a new record is stored once', async ({ page, program }) => {
  await program.goTo('/CreatePowerset')
  await page.getByLabel('Display Name').fill('Thrice')
  await page.getByRole('button', { name: 'Save', exact: true }).evaluate((save: HTMLElement) => {
    // The three clicks run in one go within the page, so nothing that the first one leaves for
    // later can come between them.
    for (let click = 0; click < 3; click++) save.click()
  })
  // The saved record has to be shown before the list is opened, or the count could come too early.
  await expect(page.getByRole('heading', { level: 1, name: 'Thrice' })).toBeVisible()
  await program.goTo('/ViewPowerset')
  await expect(page.getByRole('link', { name: 'View Thrice' })).toHaveCount(1)
})
