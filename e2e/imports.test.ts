/*
 * Two round trips through the DEF import: a record is exported into a picked folder, deleted in
 * the program, imported from the exported files and exported again. What the first export left in
 * the folder is the expected value for the later ones, so no expected file text is spelled out
 * here. The folder is set up once, before the first export, and keeps its contents between
 * exports. That is why a file which a later export does not write can still be read from it.
 */
import type { Page } from '@playwright/test'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { answerPicker, fillFolder, readFolder, type Tree } from './pickedFolder.ts'
import { expect, test } from './program.ts'

/** The files that an export has written, without what the folder remembers of it. */
const exported = async (page: Page): Promise<Tree> =>
  Object.fromEntries(Object.entries(await readFolder(page)).filter(([path]) => /^(?:data|texts|exports)\//.test(path)))

/**
 * The text in `suite` only has to occur somewhere in the list item, but it must lead to a single
 * import button, as Playwright refuses to click when a locator matches several elements.
 */
async function openImport(page: Page, suite: string, label: string) {
  await page.getByRole('listitem').filter({ hasText: suite }).getByRole('button', { name: 'Import from DEF' }).click()
  const dialog = page.getByRole('dialog', { name: `Import ${label}` })
  // The folders are dropped, as a file input knows bare names only:
  // 'data/defs/powers/Blaster_Ranged.powersets' arrives as 'Blaster_Ranged.powersets'. Two paths
  // with the same last part would arrive as two files of one name.
  const choose = (files: Tree) =>
    dialog.locator('input[type=file]').setInputFiles(
      Object.entries(files).map(([path, text]) => ({
        name: path.split('/').at(-1) ?? '',
        mimeType: 'text/plain',
        buffer: Buffer.from(text),
      })),
    )
  return { dialog, choose }
}

/**
 * Resolved against the working directory, so the tests have to be started from the folder that
 * holds `ui`.
 */
const SAMPLE = join(process.cwd(), 'ui/defs/samples/Powerset')
const POWERSETS = 'data/defs/powers/Blaster_Ranged.powersets'

/** Stores the set whose form is open, and exports it. */
async function saveAndExport(page: Page) {
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  // The heading shows that the form has given way to the page of the stored record, where the
  // download starts.
  await expect(page.getByRole('heading', { level: 1, name: /^Clockwork/ })).toBeVisible()
  await page.getByRole('button', { name: 'Download', exact: true }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  const told = page.getByRole('listitem').filter({ hasText: 'Exported 4 file(s) under data/ and texts/' })
  // The next export says the same.
  await told.getByRole('button', { name: 'Close toast' }).click()
  await expect(told).toBeHidden()
  return exported(page)
}

async function deleteShown(page: Page) {
  await page.getByRole('button', { name: 'Delete' }).click()
  // The search stays inside the dialog because the button that opened it has a name starting with
  // Delete as well.
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Delete/ })
    .click()
  // Without this wait the test could move on to the import while the record is still on screen.
  await expect(page.getByRole('heading', { level: 1, name: /^Clockwork/ })).toBeHidden()
}

test('a powerset that was deleted comes back from its exported files, from all or from one, and leaves as the same', async ({
  page,
  program,
}) => {
  const files = Object.fromEntries(readdirSync(SAMPLE).map(name => [name, readFileSync(join(SAMPLE, name), 'utf8')]))
  await program.goTo('/CreationSuiteHub')
  const first = await openImport(page, 'Powersets', 'Powerset')
  await first.choose(files)
  await first.dialog.getByRole('button', { name: 'Import and Open' }).click()
  await page.getByLabel('Unlock Level').fill('12')
  // The inner double quotes have to survive twice: when the text is written into a file and when
  // it is parsed again.
  await page.getByLabel('Description / Help').fill('Slows "all" machines.')
  await page.getByRole('tab', { name: 'Identity' }).click()
  await page.getByLabel('Full Help').fill('Winds everything up.')
  await fillFolder(page, {})
  await answerPicker(page, 'folder')
  const before = await saveAndExport(page)

  // The first round chooses every exported file, the second the powersets file alone. Both must
  // end in the same four files.
  for (const chosen of [before, { [POWERSETS]: before[POWERSETS] ?? '' }]) {
    await deleteShown(page)
    await program.goTo('/CreationSuiteHub')
    const { dialog, choose } = await openImport(page, 'Powersets', 'Powerset')
    await choose(chosen)
    await expect(dialog.getByText('Parsed successfully: Clockwork')).toBeVisible()
    // Compared by identity: the first round passes the very object `before`, so the notice must be
    // absent, while the second passes a new object and must show it.
    await expect(dialog.getByText('Still missing')).toBeVisible({ visible: chosen !== before })
    await dialog.getByRole('button', { name: 'Import and Open' }).click()
    await page.getByRole('tab', { name: 'Identity' }).click()
    expect(await saveAndExport(page)).toEqual(before)
  }
})

test('a set of enhancements that is imported without its recipes leaves them in the folder', async ({
  page,
  program,
}) => {
  const exportSet = async (count: number) => {
    await page.getByRole('button', { name: 'Save Draft' }).click()
    await page.getByRole('button', { name: 'Export', exact: true }).click()
    await expect(page.getByText(`Exported ${count} file(s) successfully`)).toBeVisible()
    return exported(page)
  }
  await program.goTo('/CreateEnhancement')
  await page.getByRole('tab', { name: 'Reference Browser' }).click()
  await page.getByRole('button', { name: 'Clone Tempered_Spring' }).click()
  await page.getByLabel('Internal Name *').fill('Coiled_Fury')
  await page.getByLabel('Category').selectOption('Melee Damage')
  await fillFolder(page, {})
  await answerPicker(page, 'folder')
  const before = await exportSet(8)
  await page.getByRole('button', { name: 'Delete' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()

  await program.goTo('/CreationSuiteHub')
  const { dialog, choose } = await openImport(page, 'Create custom enhancement sets', 'Enhancement Set')
  const isRecipe = (path: string) => path.endsWith('.recipe')
  await choose(Object.fromEntries(Object.entries(before).filter(([path]) => !isRecipe(path))))
  // The notice counts enhancements, not files: three of them lack recipes although a single file
  // was held back.
  await expect(dialog.getByText('the recipes of 3 enhancements')).toBeVisible()
  await dialog.getByRole('button', { name: 'Import and Open' }).click()
  await page.getByLabel('Max Level *').fill('45')
  // One less than the 8 of the first export, since the recipe file is not written this time.
  const after = await exportSet(7)
  const recipes = Object.keys(before).filter(isRecipe)
  // Without this check an export that has no recipe file would compare two empty lists below and
  // pass.
  expect(recipes).toHaveLength(1)
  expect(recipes.map(path => after[path])).toEqual(recipes.map(path => before[path]))
})
