/*
 * An inspiration with two effects is built from the questions, changed in the editor, saved and
 * exported. In between, the pair of effects is swapped for an unusual one and back again, to see
 * that the warning about it blocks nothing. The folder picker is cancelled, so the files are read
 * from an archive.
 */
import { answerPicker, openArchive } from './pickedFolder.ts'
import { expect, test } from './program.ts'

test('an inspiration of two effects, from questions to its four fragments', async ({ page, program }) => {
  await program.goTo('/SuiteWizard?suite=inspirations')
  await page.getByLabel('What is the name of your new Inspiration?').fill('Lucky Strike')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('checkbox', { name: 'Accuracy / Perception' }).check()
  await page.getByRole('checkbox', { name: 'Damage Buff' }).check()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('radio', { name: 'Medium' }).check()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Open Editor' }).click()

  await expect(page.getByLabel('Internal Name *')).toHaveValue('Lucky_Strike')
  await page.getByRole('button', { name: 'Next' }).click()
  await expect(page.getByText('Canonical dual pairing')).toBeVisible()
  // Two effects are the limit: with both places taken, a third cannot be chosen until one is given
  // up.
  await expect(page.getByRole('button', { name: 'Healing' })).toBeDisabled()
  // A click on a chosen effect takes it away, which frees the place for Healing; Accuracy /
  // Perception remains the first of the pair.
  await page.getByRole('button', { name: 'Damage Buff' }).click()
  await page.getByRole('button', { name: 'Healing' }).click()
  // A warning about the pair takes nothing away of what the two do.
  await expect(page.getByText('This pairing is not one of the canonical dual combinations')).toBeVisible()
  await expect(page.getByText('Effect 2 — Healing:')).toBeVisible()
  // Back to the pair from the questions, by the same two kinds of click in the same order.
  await page.getByRole('button', { name: 'Healing' }).click()
  await page.getByRole('button', { name: 'Damage Buff' }).click()
  await page.getByRole('button', { name: 'Expert', exact: true }).click()
  await page.getByRole('button', { name: 'Next' }).click()
  // 'Medium' comes from the question about the tier, 'Dual' from the number of effects.
  await expect(page.getByRole('region', { name: 'Review' })).toContainText('Inspirations.Medium_Dual')
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('heading', { level: 1, name: 'Lucky Strike' })).toBeVisible()

  await answerPicker(page, 'cancel')
  const { files } = await openArchive(page, async () => {
    await page.getByRole('button', { name: 'Export Inspiration Files' }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  })
  // Just the last part of each path is compared, and further files or another order are allowed.
  expect(Object.keys(files).map(path => path.split('/').at(-1))).toEqual(
    expect.arrayContaining([
      'Inspirations_Medium_Dual.powers',
      'Inspirations.powersets',
      'Player_Inspirations.categories',
      'Player_Inspirations.ms',
    ]),
  )
})
