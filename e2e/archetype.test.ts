/*
 * Takes a class through a full circle: made in the wizard with one changed value, exported,
 * deleted, imported from its own file and exported again. The two exports must be equal, which
 * shows that the import loses nothing that the class file holds. `exportClass` serves both times
 * and needs the page of the class to be open.
 */
import type { Page } from '@playwright/test'
import { answerPicker, fillFolder, readFolder } from './pickedFolder.ts'
import { expect, test } from './program.ts'

const next = (page: Page) => page.getByRole('button', { name: 'Next' }).click()

/**
 * The internal name gives the folder, and with `V_PC_` before it the file name.
 */
const CLASS_FILE = 'exports/Psionic_Brute/data/defs/classes/V_PC_Psionic_Brute.def'

/** Exports the class whose page is open. Answers its class file. */
async function exportClass(page: Page) {
  // Each export starts with a folder filled with nothing, so that the first export's file can't
  // pass for the second's.
  await fillFolder(page, {})
  await answerPicker(page, 'folder')
  const done = page.getByText('Generated files in exports/Psionic_Brute.')
  // A message left from an earlier export would end the wait below too soon, so it must be gone
  // before the click.
  await expect(done).toBeHidden()
  await page.getByRole('button', { name: 'Generate Files' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  await expect(done).toBeVisible()
  // A missing file becomes empty text, which fails the first check for the changed value.
  return (await readFolder(page))[CLASS_FILE] ?? ''
}

test('a class is bent at one level, exported, deleted, and taken back in as it was', async ({ page, program }) => {
  await program.goTo('/CreateArchetype')
  await page.getByLabel('Internal Name *').fill('Psionic_Brute')
  await page.getByLabel('Display Name *').fill('Psionic Brute')
  await next(page)
  await page.getByRole('button', { name: 'Villain' }).click()
  // The side alone isn't enough: the step stays closed until a base class is chosen.
  await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled()
  await page.getByLabel('Based On *').selectOption('V_PC_Brute')
  await next(page)
  await page.getByRole('button', { name: 'Expert: edit all 50 values directly' }).click()
  // The typed `999.5` must appear in the file as `999.5000`, between the commas of its row.
  await page.getByLabel('L27', { exact: true }).fill('999.5')
  await next(page)
  await next(page)
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('heading', { level: 1, name: 'Psionic Brute' })).toBeVisible()
  const exported = await exportClass(page)
  expect(exported).toContain(',999.5000,')

  await program.goTo('/PowerProgressionSimulator')
  await page.getByLabel('Select Archetype').selectOption('Psionic Brute (Brute_MELEE / Brute_DEFENSE)')
  await page.getByRole('button', { name: '50', exact: true }).click()
  // Label and number stand in separate elements, so their text is joined without a space.
  await expect(page.getByText('HP1566', { exact: true })).toBeVisible()
  // Back to the page of the class, where the delete button is.
  await page.goBack()

  await page.getByRole('button', { name: 'Delete' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()
  await program.goTo('/ViewArchetype')
  await page.getByRole('button', { name: 'Import from DEF' }).click()
  const dialog = page.getByRole('dialog', { name: 'Import Archetype' })
  // The import gets the exported text from memory, under the file name that the export used.
  const file = { name: 'V_PC_Psionic_Brute.def', mimeType: 'text/plain', buffer: Buffer.from(exported) }
  await dialog.locator('input[type=file]').setInputFiles(file)
  await dialog.getByRole('button', { name: 'Import and Open' }).click()
  // Four steps, as when the class was made, now passed without entering anything: what the import
  // filled in must be enough. The words only name the steps.
  for (const _ of ['name', 'base', 'stats', 'sets']) await next(page)
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('heading', { level: 1, name: 'Psionic Brute' })).toBeVisible()
  // Compared beforehand, so that a failure reports a boolean and not two whole class files.
  expect((await exportClass(page)) === exported).toBe(true)
})
