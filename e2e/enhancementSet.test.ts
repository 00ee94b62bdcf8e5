/*
 * Exercises the enhancement set editor in two long tests. One makes a set from a few questions,
 * renames, stores, exports and deletes it; the other starts from a copy of a stock set and follows
 * its changes into the comparison and the export. Both read the result from the region that shows
 * the definition files or from the folder that the browser's picker gave. The helpers take the
 * page as an argument, as each test gets its own.
 */
import type { Page } from '@playwright/test'
import { answerPicker, fillFolder, readFolder } from './pickedFolder.ts'
import { expect, test } from './program.ts'

const next = (page: Page) => page.getByRole('button', { name: 'Next' }).click()
/**
 * A plain string matches part of a tab's name regardless of letter case. A pattern helps where the
 * name holds more than the test wants to state.
 */
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name }).click()
const files = (page: Page) => page.getByRole('region', { name: 'Definition files' })

test('from questions to a stored set and its files', async ({ page, program }) => {
  await program.goTo('/SuiteWizard?suite=enhancements')
  await page.getByLabel('What is the name of your new Enhancement Set?').fill("Thunder's Edge")
  await next(page)
  await page.getByRole('radio', { name: /Invention Origin Set/ }).check()
  await next(page)
  await page.getByLabel('What level band should the set target?').selectOption('mid')
  await next(page)
  await page.getByRole('button', { name: 'Open Editor' }).click()

  // The internal name is derived from the display name: the apostrophe goes and the space becomes
  // an underscore, so "Thunder's Edge" gives Thunders_Edge.
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Thunders_Edge')
  // The answer "mid" is what sets the maximum level to 40; nobody types it.
  await expect(page.getByLabel('Max Level *')).toHaveValue('40')
  await page.getByLabel('Category').selectOption('Healing')
  await tab(page, 'Enhancements (0)')
  await page.getByRole('button', { name: 'Add Enhancement' }).click()
  // Single key presses show whether the field keeps its focus and its text while the form changes
  // under it, which filling it in one go would hide.
  await page.getByLabel('Display Name *').pressSequentially('Soothing Spark')
  await expect(page.getByLabel('Display Name *')).toHaveValue('Soothing Spark')
  await page.getByLabel('Mode of DisplayHelp').selectOption('generated P-string')
  await page.getByLabel('DisplayHelp', { exact: true }).pressSequentially('Heals "most" wounds.')
  // The quotes typed inside the help text must carry a backslash in the file, as the text itself
  // stands in double quotes.
  await expect(files(page)).toContainText('P_ENH_Thunders_Edge_Thunders_Edge_A_Help "Heals \\"most\\" wounds."')

  // The enhancement follows its set, however the new name comes about.
  await tab(page, 'Set Metadata')
  // The name is first left empty and the field is left, so the link between set and enhancement
  // has to survive a moment without any name. Afterwards Thunders_Edge_A must have become
  // Storm_Edge_A.
  await page.getByLabel('Internal Name *').fill('')
  await page.getByLabel('Internal Name *').press('Tab')
  await page.getByLabel('Internal Name *').pressSequentially('Storm_Edge')
  await page.getByLabel('Internal Name *').press('Tab')
  await expect(files(page)).toContainText('Boosts Boosts.Storm_Edge_A.Storm_Edge_A')

  await page.getByRole('button', { name: 'Save Draft' }).click()
  await expect(page.getByText('Enhancement set saved.')).toBeVisible()
  await page.reload()
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Storm_Edge')

  // Starts from an empty folder, so that the list below is exactly what this export wrote.
  await fillFolder(page, {})
  await answerPicker(page, 'folder')
  await page.getByRole('button', { name: 'Export', exact: true }).click()
  await expect(page.getByText('Exported 3 file(s) successfully')).toBeVisible()
  const folder = await readFolder(page)
  // The message counts three definition files; the contract comes on top as a fourth. Sorting
  // makes the check independent of the order in which the folder is read.
  expect(Object.keys(folder).toSorted()).toEqual([
    'exports/Storm_Edge/data/defs/boostsets/Storm_Edge_boostset_FRAGMENT.def',
    'exports/Storm_Edge/data/defs/powers/Boosts_Crafted_Storm_Edge_A.powers',
    'exports/Storm_Edge/tessmark-export-contract.json',
    'exports/Storm_Edge/texts/english/boosts/Storm_Edge.ms',
  ])

  await page.getByRole('link', { name: 'New Set' }).click()
  await expect(page.getByLabel('Internal Name *')).toHaveValue('')
  await tab(page, 'Export Preview')
  await expect(page.getByRole('button', { name: 'Export 1 File(s)' })).toBeDisabled()
  await tab(page, 'Editor')
  // The stored set is Storm_Edge. The lower-case spelling must count as the same name.
  await page.getByLabel('Internal Name *').fill('storm_edge')
  await page.getByLabel('Internal Name *').press('Tab')
  await expect(page.getByLabel('Internal Name *')).toHaveAccessibleDescription(/already used/)

  // Who makes its enhancements is told before the set is deleted; what is on the screen can be stored again.
  await page.evaluate(() => {
    // The recipe is written straight into the page's storage. Its reward is the stored set's
    // enhancement, which is what makes it appear in the question before the deletion.
    const reward = 'Boosts.Storm_Edge_A.Storm_Edge_A'
    const recipe = { id: 'forge', Name: 'Forged_Edge', EnhancementReward: reward }
    localStorage.setItem('sqlite_fallback_recipes', JSON.stringify([recipe]))
  })
  // The list shows display names, so the set is still found as "Thunder's Edge" although its
  // internal name is Storm_Edge.
  await page.getByLabel('Load saved set').selectOption("Thunder's Edge")
  await page.getByRole('button', { name: 'Delete Thunder' }).click()
  await expect(page.getByRole('region', { name: 'Recipe' }).getByRole('link')).toHaveText('Forged_Edge')
  await page.getByRole('button', { name: 'Delete Anyway' }).click()
  // Deleting removes the stored set but not what the form holds, so the set can be saved anew.
  await expect(page.getByRole('button', { name: 'Save Draft' })).toBeVisible()
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Storm_Edge')
  await expect(page.getByText('could not be loaded')).toBeHidden()
})

test('a copy of a stock set is renamed, changed, compared and exported', async ({ page, program }) => {
  await program.goTo('/CreateEnhancement')
  // Gives the form something to lose: the copy replaces it, and Undo has to bring this name back.
  await page.getByLabel('Internal Name *').fill('Half_Done')
  await tab(page, 'Reference Browser')
  await page.getByRole('searchbox', { name: "Search the game's sets" }).fill('melee')
  await page.getByRole('button', { name: 'Clone Tempered_Spring' }).click()
  await page.getByRole('button', { name: 'Undo' }).click()
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Half_Done')
  await tab(page, 'Reference Browser')
  await page.getByRole('button', { name: 'Clone Tempered_Spring' }).click()
  // The category isn't taken over from the copied set. The form names the copied one and waits for
  // a choice.
  await expect(page.getByText('Not picked yet. The copied set is for Melee Damage.')).toBeVisible()
  await page.getByLabel('Internal Name *').fill('Coiled_Fury')
  await page.getByLabel('Category').selectOption('Melee Damage')
  await tab(page, 'Set Bonuses')
  await page.getByRole('button', { name: /^Bonus .*from 3/ }).click()
  // The empty line between the two names is deliberate. The comparison must still show the power
  // that comes after it.
  await page
    .getByLabel('Auto Powers (one per line)')
    .fill('Set_Bonus.Set_Bonus.Coiled_1\n\nSet_Bonus.Set_Bonus.Coiled_2')

  await tab(page, /Comparison/)
  const changes = page.locator('details').filter({ hasText: 'Bonuses' })
  await expect(changes).toContainText('Set_Bonus.Set_Bonus.Steady_Pulse_3')
  await expect(changes).toContainText('Set_Bonus.Set_Bonus.Coiled_2')

  await tab(page, 'Export Preview')
  await page.getByRole('button', { name: 'Simulate Merge (no writes)' }).click()
  // Under its new name the copy counts as six new recipes, and none of the existing ones is
  // updated.
  await expect(page.getByText('Recipe actions: +6 new, ~0 updated, =0 identical')).toBeVisible()
  await page.getByRole('button', { name: 'Export Fragments' }).click()
  await fillFolder(page, {})
  await answerPicker(page, 'folder')
  await page.getByRole('button', { name: 'Export 8 File(s)' }).click()
  await expect(page.getByText('Fragment Export Complete')).toBeVisible()
  const folder = await readFolder(page)
  const recipes = folder['exports/Coiled_Fury/data/defs/invention/Coiled_Fury_SetsI24_FRAGMENT.recipe']
  // The third piece stands for the renaming of the pieces: the new set name must appear in both
  // halves of the reward's path. If the file were missing, this would fail as well.
  expect(recipes).toContain('EnhancementReward Boosts.Crafted_Coiled_Fury_C.Crafted_Coiled_Fury_C')
})
