/*
 * An NPC is led from the questions to its file, and a refused save to the box that caused it. The
 * vendor sells temporary powers, so these are put into the browser's storage first and then picked
 * by name in the editor. Later one of them is renamed, which has to show in the NPC as well,
 * because the NPC refers to it. The second test checks by the keyboard focus that the error is
 * found even when its box is out of sight.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './program.ts'

const POWERS = ['Made_Up_Glove', 'Made_Up_Pack']

/**
 * The names are handed over as an argument, since a function that runs in the page cannot see the
 * constants here. The entry is replaced as a whole, and `__type` marks its records as temporary
 * powers.
 */
const storePowers = (page: Page) =>
  page.evaluate(names => {
    const powers = names.map(name => ({ __type: 'TemporaryPower', id: name, name, displayName: name, charges: 3 }))
    localStorage.setItem('sqlite_fallback_incarnates', JSON.stringify(powers))
  }, POWERS)

test('a vendor of two powers, from questions to the file; a power that is renamed stays for sale', async ({
  page,
  program,
}) => {
  await storePowers(page)
  await program.goTo('/SuiteWizard?suite=npcs')
  await page.getByLabel('What is the name of your new NPC?').fill('Mira Lantern')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('What type of NPC is this?').selectOption('Vendor')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('What rank/class should this NPC use?').selectOption('Boss')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Open Editor' }).click()

  await expect(page.getByLabel('NPC Name *')).toHaveValue('Mira_Lantern')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('Costume File *').fill('Fem_Civilian_04')
  await page.getByLabel('Sells Temporary Powers').click()
  for (const name of POWERS) {
    await page.getByRole('button', { name: 'Add Power' }).click()
    // The last two letters are left off, 'Made_Up_Glove' becoming 'Made_Up_Glo', so the full name
    // has to come from the list of options. `last` picks the row that was just added.
    await page.getByRole('combobox', { name: 'Power' }).last().fill(name.slice(0, -2))
    await page.getByRole('option', { name }).click()
  }
  const price = page.getByRole('spinbutton', { name: 'Price' }).last()
  await price.fill('-5')
  // The message counts from 1: the second power is number 2. It must be tied to the box as its
  // description, not merely stand near it.
  await expect(price).toHaveAccessibleDescription('Temporary power for sale 2: Price cannot be negative.')
  await price.fill('5')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('heading', { level: 1, name: 'Mira Lantern' })).toBeVisible()
  // Both links are expected, in the order in which the powers were added.
  await expect(page.getByRole('region', { name: 'Dependencies' }).getByRole('link')).toHaveText(POWERS)

  // Waiting starts before the clicks, as a download that begins earlier would be missed. The
  // promise is awaited only after them.
  const download = page.waitForEvent('download')
  await page.getByRole('button', { name: 'Download Mira_Lantern.nd' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  expect((await download).suggestedFilename()).toBe('Mira_Lantern.nd')

  await page.getByRole('link', { name: 'Made_Up_Glove' }).click()
  await page.getByRole('button', { name: 'Rename' }).click()
  await page.getByLabel('New Internal Name').fill('Made_Up_Gauntlet')
  await page.keyboard.press('Enter')
  // The button that opened the form has the same name; the last one confirms.
  await page.getByRole('button', { name: 'Rename' }).last().click()
  await page.getByRole('region', { name: 'Used By' }).getByRole('link', { name: 'Mira Lantern' }).click()
  // The NPC was not edited in between, so the new name must have reached it through the renaming.
  await expect(page.getByRole('region', { name: 'Dependencies' })).toContainText('Made_Up_Gauntlet')
})

test('a refused save leads to what is missing, steps away or in a closed item', async ({ page, program }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await program.goTo('/CreateNPC')
  await page.getByLabel('NPC Name *').fill('Nobody')
  await page.getByLabel('Display Name *').fill('Nobody')
  await button('Next').click()
  await button('Next').click()
  await button('Save').click()
  // Both names are filled in, which leaves the costume as the reason for the refusal. Its box is
  // one step back from where Save was clicked.
  await expect(page.getByLabel('Costume File *')).toBeFocused()

  await program.goTo('/CreateIncarnatePower')
  await page.getByLabel('Slot Key *').selectOption('Alpha')
  await page.getByLabel('Display Name *').fill('Half Done')
  await page.getByRole('button', { name: /AttribMods/ }).click()
  await button('Add Blank AttribMod').click()
  // Emptying this box makes the new item invalid before another section is opened over it.
  await page.getByLabel('Attrib', { exact: true }).fill('')
  await page.getByRole('button', { name: /Advanced/ }).click()
  await button('Save').click()
  // To focus the box, the program has to return to the section and open the item again.
  await expect(page.getByLabel('Attrib', { exact: true })).toBeFocused()
})
