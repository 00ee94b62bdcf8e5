/*
 * Follows temporary powers from the first question to the exported files. The tests build on each
 * other: the second one stores EMP_Glove, and later ones reopen it, rename and revert it, make a
 * template of it and export it. Small helpers press the buttons of the form and wait for its
 * headings, while `openStored` finds the power again through localStorage, whichever page was open
 * before.
 */
import type { Page } from '@playwright/test'
import { answerPicker, fillFolder, openArchive, readFolder } from './pickedFolder.ts'
import { expect, type Program, test } from './program.ts'

/**
 * Doubles as the wait for a page to have arrived; later steps rely on it before they touch a
 * field.
 */
const title = (page: Page, name: string) => expect(page.getByRole('heading', { level: 1, name })).toBeVisible()
const next = (page: Page) => page.getByRole('button', { name: 'Next' }).click()
const finish = (page: Page) => page.getByRole('button', { name: 'Save', exact: true }).click()
const preview = (page: Page) => page.getByRole('region', { name: 'Definition files' })

async function openNewForm(page: Page, program: Program) {
  // Going elsewhere first makes sure that the form is opened anew, even if it is the page already
  // shown.
  await program.goTo('/Settings')
  await program.goTo('/CreateTemporaryPower')
  await title(page, 'Create Temporary Power')
}

/** From the page of a stored power back into its form, on the last step. */
async function editToTheEnd(page: Page, change: () => Promise<unknown>) {
  await page.getByRole('link', { name: 'Edit' }).click()
  await title(page, 'Edit Temporary Power')
  // Runs on the first of the three steps, so the change can only use what is shown there. The two
  // presses of Next then lead to the last step, where Save is.
  await change()
  await next(page)
  await next(page)
}

/** The power of the first test, wherever the tests before have left the page. */
async function openStored(page: Page) {
  const id = await page.evaluate(() => {
    const rows: unknown = JSON.parse(localStorage.getItem('sqlite_fallback_incarnates') ?? '[]')
    // Looked up by the internal name, which stays the same when the display name is changed. If
    // there is no such row, the address gets the text 'undefined' and the caller's next check
    // fails.
    const row = Array.isArray(rows) ? rows.find(({ name }) => name === 'EMP_Glove') : undefined
    return String(row?.id)
  })
  // Only the part after the hash changes, so the document is not loaded again and its state
  // survives.
  await page.evaluate(address => location.assign(address), `#/ViewTemporaryPower?id=${id}`)
}

// Keeps the tests in order, and skips the rest after a failure, as they would lack the stored
// power.
test.describe.configure({ mode: 'serial' })

test('from the start page by questions to a stored power, and back to it', async ({ page, program }) => {
  // A locator is looked up anew at each use, so this one still works after the page has been left
  // and reopened.
  const hub = page.getByRole('listitem').filter({ hasText: 'Temporary Powers' })
  await page.getByRole('link', { name: 'Forge new content' }).click()
  await expect(hub).toContainText('No items yet')
  await hub.getByRole('link', { name: 'Create New' }).click()

  // An empty answer to the first question must not get through.
  await next(page)
  await expect(page.getByText('This field is required.')).toBeVisible()
  await page.getByLabel('What is the name of your new Temporary Power?').fill('Jump Pack')
  await next(page)
  await next(page)
  await page.getByRole('radio', { name: 'Toggle (on/off)' }).check()
  await next(page)
  await page.getByLabel('Who or what is the target?').selectOption('Cone')
  await next(page)
  await next(page)
  await page.getByRole('button', { name: 'Open Editor' }).click()

  await title(page, 'Create Temporary Power')
  // The internal name is derived from the answer: 'Jump Pack' becomes Jump_Pack.
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Jump_Pack')
  // The pattern allows any number of spaces, so the alignment of the columns does not matter.
  await expect(preview(page)).toContainText(/Type +kToggle/)
  await expect(preview(page)).toContainText(/EffectArea +kCone/)
  await next(page)
  await next(page)
  await finish(page)
  await title(page, 'Jump Pack')

  await program.goTo('/CreationSuiteHub')
  await expect(hub).toContainText('1 created')
  await hub.getByRole('link', { name: 'Browse Existing' }).click()
  await page.getByRole('link', { name: 'View Jump Pack' }).click()
  await title(page, 'Jump Pack')
})

test('a beginner makes a power with the keyboard alone, and sees its files grow', async ({ page, program }) => {
  await openNewForm(page, program)
  await expect(page.getByLabel('Internal Name *')).toBeFocused()
  await page.keyboard.type('EMP_Glove')
  await page.keyboard.press('Enter')
  // Enter does not go on yet, because the display name is still empty. After the next Tab has led
  // there and it is filled, the same key reaches step 2.
  await expect(page.getByText('Step 1 of 3')).toBeVisible()

  await page.keyboard.press('Tab')
  await page.keyboard.type('EMP Glove')
  await page.keyboard.press('Enter')
  await expect(page.getByText('Step 2 of 3')).toBeVisible()
  await expect(page.getByRole('button', { name: 'Advanced Timing & AoE' })).toHaveCount(0)

  await page.keyboard.press('Tab')
  await page.keyboard.press('Tab')
  await expect(page.getByLabel('Charges')).toBeFocused()
  await page.keyboard.type('30')
  await expect(preview(page)).toContainText(/NumCharges +30/)
  await page.keyboard.press('Enter')
  // Label and value are separate elements, so their texts meet without a space.
  await expect(page.getByRole('region', { name: 'Review' })).toContainText('Charges:30')

  await expect(page.getByLabel('Animation Style')).toBeFocused()
  await page.keyboard.press('Enter')
  await title(page, 'EMP Glove')
  await expect(page.getByText('Until used')).toBeVisible()
})

test('typing that was never saved is offered again; a version brings back what was', async ({ page }) => {
  await openStored(page)
  await page.getByRole('link', { name: 'Edit' }).click()
  await page.getByLabel('Display Name *').fill('EMP Gauntlet')
  await page.getByRole('button', { name: 'Back' }).click()
  // The stored power still has its old name: leaving the form has saved nothing.
  await title(page, 'EMP Glove')

  await editToTheEnd(page, async () => {
    // The draft is offered on opening the form, so it is taken up before the steps are walked
    // through.
    await page.getByRole('button', { name: 'Restore Draft' }).click()
    await expect(page.getByLabel('Display Name *')).toHaveValue('EMP Gauntlet')
  })
  await page.getByLabel('Version Notes (Optional)').fill('A better name')
  await finish(page)
  await title(page, 'EMP Gauntlet')

  await page.getByRole('link', { name: 'Edit' }).click()
  await page.getByRole('button', { name: 'History' }).click()
  const versions = page.getByRole('region', { name: 'Version History' })
  await expect(versions.getByRole('listitem').first()).toContainText('A better name')
  // The current version has no such button; with two buttons the locator would be ambiguous and
  // the click would fail.
  await versions.getByRole('button', { name: 'Revert' }).click()
  await page.getByRole('button', { name: 'Revert Now' }).click()
  await expect(page.getByLabel('Display Name *')).toHaveValue('EMP Glove')
  // Reverting adds a version and removes none: the creation, the rename and the revert make three.
  await expect(versions.getByRole('listitem')).toHaveCount(3)
})

test('an expert starts from a template, and hidden fields keep their values', async ({ page, program }) => {
  await openStored(page)
  await editToTheEnd(page, () => page.getByRole('button', { name: 'Expert' }).click())
  await page.getByRole('button', { name: 'Save as Template' }).click()
  await page.getByLabel('Template Name *').fill('Gloves')
  await page.getByLabel('Tags (Optional)').fill('hand')
  // Enter in the tags field must not send the form, not even the second time: the dialog is still
  // open for the button below.
  await page.keyboard.press('Enter')
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: 'Save Template' }).click()
  await expect(page.getByText('Template saved successfully!')).toBeVisible()

  await program.goTo('/ManageTemplates')
  await page.getByRole('link', { name: 'Use Template' }).click()
  await title(page, 'Create Temporary Power')
  await expect(page.getByLabel('Display Name *')).toHaveValue('EMP Glove')
  // The internal name gets a suffix to differ from that of the stored power, while the display
  // name is taken over as it is.
  await expect(page.getByLabel('Internal Name *')).toHaveValue('EMP_Glove_Copy1')

  await openNewForm(page, program)
  await page.getByRole('button', { name: 'Load from Template' }).click()
  // The template is called 'Gloves', so the search must ignore case.
  await page.getByRole('searchbox', { name: 'Search templates' }).fill('GLOVE')
  await page.getByRole('button', { name: 'Load Gloves' }).click()
  await page.getByLabel('Internal Name *').fill('Ice_Glove')
  await page.getByLabel('Display Name *').fill('Ice Glove')
  await next(page)
  await page.getByRole('button', { name: 'Advanced Timing & AoE' }).click()
  await page.getByLabel('Accuracy').fill('')
  // Typed key by key, as a user would, so the field goes through '1,' on the way. The comma is
  // taken as a decimal point, and the preview shows 1.5.
  await page.getByLabel('Accuracy').pressSequentially('1,5')
  await page.getByLabel('Target', { exact: true }).selectOption('kCaster')
  await expect(preview(page)).toContainText(/EntsAffected +kCaster/)
  // Hides the advanced fields again; the accuracy must stay in the files nevertheless.
  await page.getByRole('button', { name: 'Beginner' }).click()
  await expect(preview(page)).toContainText(/Accuracy +1\.5/)
  await next(page)
  await finish(page)
  await title(page, 'Ice Glove')

  await page.getByRole('button', { name: 'Back' }).click()
  await title(page, 'Edit Temporary Power')
  // Back must lead to the form of the power just saved, not to the template or an empty form.
  await expect(page.getByLabel('Internal Name *')).toHaveValue('Ice_Glove')
  await openStored(page)
  await title(page, 'EMP Glove')
})

/**
 * dispatchEvent returns false if a listener has called preventDefault, which is how a page asks
 * before it is closed. This works only for a cancelable event; otherwise the answer would be true
 * in every case.
 */
const mayClose = (page: Page) => page.evaluate(() => dispatchEvent(new Event('beforeunload', { cancelable: true })))

test('a fault is shown where it is, and stops the save', async ({ page, program }) => {
  await openNewForm(page, program)
  expect(await mayClose(page)).toBe(true)
  await page.getByLabel('Internal Name *').fill('EMP Glove')
  // The first unsaved input is enough to hold the page back.
  expect(await mayClose(page)).toBe(false)
  await page.getByLabel('Display Name *').fill('Unsaved Glove')
  await expect(page.getByText('Internal name cannot contain spaces')).toBeVisible()
  await next(page)
  await page.getByLabel('Duration').fill('-1')
  await expect(page.getByText('Duration cannot be negative.')).toBeVisible()
  await next(page)
  // The two issues are the space in the internal name and the negative duration. Next passes on in
  // spite of them, so that the review can list both.
  await expect(page.getByRole('region', { name: 'Validation issues' })).toContainText('2 issues must be fixed')
  await finish(page)
  await expect(page.getByText('Please fix validation errors shown on the review step before saving.')).toBeVisible()
  // Still the form and not the page of a stored power, so nothing was saved.
  await title(page, 'Create Temporary Power')
})

test('what is on the screen is exported, into a folder or as an archive', async ({ page }) => {
  await fillFolder(page, {})
  await answerPicker(page, 'folder')
  await openStored(page)
  // Changed but never saved; the exported file must contain it all the same.
  await editToTheEnd(page, () => page.getByLabel('Description').fill('Not saved yet'))
  const exportButton = page.getByRole('button', { name: 'Export Temporary_Powers Files' })
  await exportButton.click()
  await expect(page.getByText('Exported Temporary_Powers to exports/EMP_Glove.')).toBeVisible()
  const folder = await readFolder(page)
  // Sorted, so the order in which the folder is read does not matter. The comparison also fails on
  // any file beyond these four.
  expect(Object.keys(folder).toSorted()).toEqual([
    'exports/EMP_Glove/data/defs/powers/Temporary_Powers.categories',
    'exports/EMP_Glove/data/defs/powers/Temporary_Powers.powersets',
    'exports/EMP_Glove/data/defs/powers/Temporary_Powers_Temporary_Powers.powers',
    'exports/EMP_Glove/tessmark-export-contract.json',
  ])
  const powers = 'exports/EMP_Glove/data/defs/powers/Temporary_Powers_Temporary_Powers.powers'
  expect(folder[powers]).toContain('"Not saved yet"')

  await page.reload()
  await expect(page.getByRole('banner')).toBeVisible()
  await answerPicker(page, 'cancel')
  await openStored(page)
  // With the folder question cancelled, the export goes through a dialog and a download instead.
  // The archive uses the same paths as the folder, so `powers` serves for both.
  const { name, files } = await openArchive(page, async () => {
    await exportButton.click()
    await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  })
  expect(name).toMatch(/^temporarypower_emp_glove_.*\.zip$/)
  expect(files[powers]).toContain('"EMP Glove"')
  // Filtering by the archive's name keeps other messages in the list out of the check.
  const told = page.getByRole('listitem').filter({ hasText: `Exported Temporary_Powers as ZIP (${name}).` })
  await expect(told).toContainText('in your Downloads folder')
})
