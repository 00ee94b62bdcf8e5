/*
 * One walk through the life of an Incarnate power: questions, editor, a refused and an accepted
 * save, export, copy, and the list with its slots. Each stage works on what the stage before has
 * stored, so the order of the steps cannot be changed. The name typed at the start, 'Made-Up
 * Storm', is followed through the power path, the export folder and the list.
 */
import { answerPicker, readFolder } from './pickedFolder.ts'
import { expect, test } from './program.ts'

test('a power from questions and a preset to its files; its copy is told apart, and a slot is switched off', async ({
  page,
  program,
}) => {
  await program.goTo('/SuiteWizard?suite=incarnates')
  await page.getByLabel('What is the name of your new Incarnate content?').fill('Made-Up Storm')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('Which Incarnate slot or content family is this for?').selectOption('Judgement')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('What tier or rarity should it start from?').selectOption('2')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('Would you like to use a reference template').selectOption('judgement_click')
  await page.getByRole('button', { name: 'Next' }).click()
  // This step of the questions is passed without an answer.
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Open Editor' }).click()

  // The hyphen and the space both turn into underscores.
  await expect(page.getByLabel('Power Path *')).toHaveValue('Incarnate.Judgement.Made_Up_Storm')
  await page.getByRole('button', { name: 'Area / Targeting' }).click()
  await page.getByLabel('Range').fill('-5')
  await page.getByRole('button', { name: 'Advanced / Review' }).click()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByText('Field Range cannot be negative.').first()).toBeVisible()
  // The area section is not opened again first, so this relies on the box being on screen after
  // the refused save.
  await page.getByLabel('Range').fill('60')
  await page.getByRole('button', { name: 'Advanced / Review' }).click()

  await answerPicker(page, 'folder')
  await page.getByRole('button', { name: 'Create and Export' }).click()
  await expect(page.getByRole('heading', { level: 1, name: 'Made-Up Storm' })).toBeVisible()
  const files = await readFolder(page)
  const folder = 'exports/incarnate_incarnate_judgement_made_up_storm'
  // The number of spaces before the value is left open, but the line end is not: a range of 600
  // would fail.
  expect(files[`${folder}/data/defs/powers/Incarnate_Judgement.powers`]).toMatch(/\tRange +60\n/)
  expect(files[`${folder}/tessmark-export-contract.json`]).toContain('"suiteKey": "incarnatePower"')

  await page.getByRole('button', { name: 'Duplicate' }).click()
  await expect(page.getByLabel('Power Path *')).toHaveValue('Incarnate.Judgement.Made_Up_Storm_Copy')

  await program.goTo('/Incarnates')
  // A list of texts fixes both the number of headings and their order. The copy appears although
  // it was never saved by hand.
  await expect(page.getByRole('heading', { level: 2 })).toHaveText([
    'Made-Up StormJudgementTier 2',
    'Made-Up Storm CopyJudgementTier 2',
  ])
  await page.getByRole('link', { name: 'Manage Slots' }).click()
  await page.getByLabel('Slot Key *').fill('alpha')
  await page.getByLabel('Display Name *').fill('Mine')
  await page.getByRole('button', { name: 'Create Slot' }).click()
  await expect(page.getByText('Slot key "alpha" is already in use.').first()).toBeVisible()
  await page.getByRole('button', { name: 'Disable Judgement' }).click()
  await expect(page.getByRole('button', { name: 'Enable Judgement' })).toBeVisible()
  // Switching a slot off must not empty the form that is half filled in beside it.
  await expect(page.getByLabel('Display Name *')).toHaveValue('Mine')
})
