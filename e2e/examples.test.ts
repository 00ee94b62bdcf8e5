/*
 * Follows temporary powers that begin as a ready example rather than an empty form. The first test
 * exports an example, takes one exported file back in and expects the second export to equal the
 * first. The other two check what the questions and the template button put into the form. The
 * shared helper saves and exports the open power and returns its files, which makes the two
 * exports comparable.
 */
import type { Page } from '@playwright/test'
import { answerPicker, fillFolder, readFolder } from './pickedFolder.ts'
import { expect, test } from './program.ts'

const title = (page: Page, name: string) => expect(page.getByRole('heading', { level: 1, name })).toBeVisible()
const next = (page: Page) => page.getByRole('button', { name: 'Next' }).click()

/** Saves the power whose form is open, and exports it from its own page. */
async function saveAndExport(page: Page, name: string) {
  // Two steps lie between the opened form and the one with the Save button.
  await next(page)
  await next(page)
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await title(page, name)
  // Empties the folder on each call, so a second export neither meets files of the first nor
  // returns them as its own.
  await fillFolder(page, {})
  await answerPicker(page, 'folder')
  await page.getByRole('button', { name: 'Export Temporary_Powers Files' }).click()
  // Searched for inside the dialog, because "Export" is also part of the name of the page's button
  // that opened it.
  await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  await expect(page.getByText('Exported Temporary_Powers to')).toBeVisible()
  // Leaves out the contract, which lies outside the powers folder and holds the time of the
  // export, so that two exports can be equal.
  const files = Object.entries(await readFolder(page)).filter(([path]) => path.includes('/powers/'))
  expect(files).toHaveLength(3)
  return Object.fromEntries(files)
}

const POWERS = 'exports/Spark_Gauntlet/data/defs/powers/Temporary_Powers_Temporary_Powers.powers'

test('an example is found, understood, used, saved and exported; its files are taken back in elsewhere', async ({
  page,
  program,
}) => {
  await program.goTo('/ReferenceLibrary?contentType=Temporary%20Power')
  await title(page, 'Reference Library')
  await expect(page.getByLabel('Content Type')).toHaveValue('Temporary Power')
  // Upper case on purpose: the search has to find Spark Gauntlet whatever the letters' case.
  await page.getByLabel('Search files').fill('GAUNTLET')
  await expect(page.getByText('1 file match current filters.')).toBeVisible()
  await page.getByRole('button', { name: 'Example Details' }).click()
  const details = page.getByRole('dialog', { name: 'Spark Gauntlet' })
  await expect(details).toContainText('Includes reusable charges')
  await details.getByRole('button', { name: 'Use this Example' }).click()

  await title(page, 'Edit Temporary Power')
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Spark_Gauntlet')
  const exported = await saveAndExport(page, 'Spark Gauntlet')
  expect(exported[POWERS]).toMatch(/Attrib +kStunned/)

  await program.startAfresh()
  await program.goTo('/CreationSuiteHub')
  const hub = page.getByRole('listitem').filter({ hasText: 'Temporary Powers' })
  await hub.getByRole('button', { name: 'Import from DEF' }).click()
  const dialog = page.getByRole('dialog', { name: 'Import Temporary Power' })
  // Hands the dialog a file made in memory. The text may be left out where the name alone decides,
  // as with notes.txt.
  const choose = (name: string, text = '') =>
    dialog.locator('input[type=file]').setInputFiles({ name, mimeType: 'text/plain', buffer: Buffer.from(text) })
  await choose('notes.txt')
  await expect(dialog.getByText('Please select one of: .def, .powers')).toBeVisible()
  // The ending is in capitals and must be accepted all the same.
  await choose('Mine.POWERS', exported[POWERS])
  await expect(dialog.getByText('Parsed successfully: Spark Gauntlet')).toBeVisible()
  // "Spark" is just the beginning of the name in the file. The success message has to vanish, so a
  // partial name isn't taken for a match.
  await dialog.getByLabel('Specific Internal Name').fill('Spark')
  await expect(dialog.getByText('Parsed successfully')).toBeHidden()
  await dialog.getByLabel('Specific Internal Name').fill('Spark_Gauntlet')
  await expect(dialog.getByText('Parsed successfully')).toBeVisible()
  await dialog.getByRole('button', { name: 'Import and Open' }).click()

  await title(page, 'Edit Temporary Power')
  // The second export comes from a form filled by a single .powers file, yet all three files must
  // equal the first export to the character.
  expect(await saveAndExport(page, 'Spark Gauntlet')).toEqual(exported)
})

test('the questions lead to a form that holds the chosen example', async ({ page, program }) => {
  await program.goTo('/SuiteWizard?suite=temporaryPowers')
  await page.getByLabel('What is the name of your new Temporary Power?').fill('Storm Kite')
  // The loop merely counts two steps: the name just typed, and a category question that is left as
  // it stands.
  for (const _ of ['name', 'category']) await next(page)
  await page.getByRole('radio', { name: 'Toggle (on/off)' }).check()
  await next(page)
  await page.getByLabel('Who or what is the target?').selectOption('Self')
  await next(page)
  await page.getByLabel('Would you like to use a reference temporary power').selectOption('Glide Pack')
  await next(page)
  await page.getByRole('button', { name: 'Open Editor' }).click()
  await expect(page.getByLabel('Display Name *')).toHaveValue('Storm Kite')
  const files = page.getByRole('region', { name: 'Definition files' })
  // The name comes from the answers, Storm Kite becoming Storm_Kite, while the kFly effect comes
  // from the chosen example.
  await expect(files).toContainText(/Name +"Storm_Kite"/)
  await expect(files).toContainText(/Attrib +kFly/)
})

test('a second draft from one template gets a name of its own', async ({ page, program }) => {
  for (const name of ['Starter_Temporary_Power', 'Starter_Temporary_Power_Copy1']) {
    // Going elsewhere first makes the second round open the form anew. Nothing is saved by hand,
    // so the unsaved draft of the first round is what makes the second name end in _Copy1.
    await program.goTo('/Settings')
    await program.goTo('/CreateTemporaryPower')
    await page.getByRole('button', { name: 'Use Reference Start' }).click()
    await page.getByRole('button', { name: 'Use Template' }).click()
    await expect(page.getByLabel('Internal Name *')).toHaveValue(name)
  }
})
