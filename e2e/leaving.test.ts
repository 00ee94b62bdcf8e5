/*
 * What happens to typed text when somebody leaves a form through the link to the home page. A
 * table drives one test per form, and each form either keeps a draft, asks first, or simply still
 * has the text on return. The remaining tests cover the cases in which these rules meet: a saved
 * draft beside newer typing, tabs within a page, and a link to another page than home. Leaving
 * goes through the link in the page, as a user would do it, while `goTo` brings the test back.
 */
import type { Page } from '@playwright/test'
import { answerPicker } from './pickedFolder.ts'
import { expect, test } from './program.ts'

type Kept = 'as a draft' | 'unless the user gives it up' | 'as it is'

/** Every form of the program, with one of its boxes and what becomes of the text in it when somebody just leaves. */
const FORMS: readonly (readonly [route: string, box: string, kept: Kept])[] = [
  ['CreatePowerset', 'Display Name', 'as a draft'],
  ['CreateArchetype', 'Display Name *', 'as a draft'],
  ['ArchetypeEditor?baseArchetypeId=PC_Blaster', 'Display Name', 'as a draft'],
  ['CreateInherentPower?tab=legacy', 'Display Name', 'as a draft'],
  ['CreateIncarnatePower', 'Display Name *', 'as a draft'],
  ['CreateTemporaryPower', 'Display Name *', 'as a draft'],
  ['CreateInspiration', 'Display Name *', 'as a draft'],
  ['CreateNPC', 'Display Name *', 'as a draft'],
  ['CreateAnimation', 'Display Name *', 'as a draft'],
  ['CreateSalvage', 'Display Name', 'as a draft'],
  ['CreateRecipe', 'Display Name', 'as a draft'],
  ['CreateEnhancement', 'Display Name *', 'as a draft'],
  ['PowersetEditor?archetype=Blaster&slot=primary', 'Display Name', 'unless the user gives it up'],
  ['InherentPowerEditor', 'Display Name', 'unless the user gives it up'],
  ['CreateTokenCurrency', 'Display Name', 'unless the user gives it up'],
  ['ManageIncarnateSlots', 'Display Name *', 'unless the user gives it up'],
  ['IconStudio', 'Icon name', 'unless the user gives it up'],
  ['ReportIssue', 'Short Title', 'as it is'],
]

const TYPED = 'Typed by hand'

/**
 * The match is exact because 'Display Name' would otherwise find 'Display Name *' too. Where
 * several boxes carry the same label, the first one counts.
 */
const box = (page: Page, label: string) => page.getByRole('main').getByLabel(label, { exact: true }).first()

const leave = (page: Page) => page.getByRole('link', { name: 'Back to Home' }).click()

const question = (page: Page) => page.getByRole('alertdialog', { name: 'Leave without saving?' })

for (const [route, label, kept] of FORMS)
  test(`what is typed at ${route} is kept ${kept}`, async ({ page, program }) => {
    await program.goTo(`/${route}`)
    await box(page, label).fill(TYPED)
    await leave(page)
    if (kept === 'unless the user gives it up') {
      // Staying comes first, as it must leave the text untouched; only then is the question
      // answered the other way.
      await question(page).getByRole('button', { name: 'Keep editing' }).click()
      await expect(box(page, label)).toHaveValue(TYPED)
      await leave(page)
      await question(page).getByRole('button', { name: 'Discard changes' }).click()
    }
    await expect(page.getByRole('heading', { name: 'Workbench' })).toBeVisible()
    // Text that was given up on purpose has nothing to come back, so the second visit is left out.
    if (kept === 'unless the user gives it up') return

    await program.goTo(`/${route}`)
    // A draft has to be asked for, whereas a form that keeps its text 'as it is' must show it
    // without a click.
    if (kept === 'as a draft') await page.getByRole('button', { name: 'Restore Draft' }).click()
    await expect(box(page, label)).toHaveValue(TYPED)
  })

test('what is given up is not offered again, and the draft that was saved before stays as it was', async ({
  page,
  program,
}) => {
  const route = '/PowersetEditor?displayName=Saved+Blast&internalName=Saved_Blast&archetype=Blaster&slot=Primary'
  await program.goTo(route)
  await box(page, 'Full Help').fill('Saved')
  await page.getByRole('button', { name: 'Save Draft' }).click()
  // Now there are two states: 'Saved' in the draft and newer text in the box. Discarding may drop
  // the newer one only.
  await box(page, 'Full Help').fill(TYPED)
  await leave(page)
  await question(page).getByRole('button', { name: 'Discard changes' }).click()
  await expect(page.getByRole('heading', { name: 'Workbench' })).toBeVisible()

  await program.goTo(route)
  await page.getByRole('button', { name: 'Restore Draft' }).click()
  await expect(box(page, 'Full Help')).toHaveValue('Saved')
  // Once restored, the offer has to go; a second one would mean that the discarded text had been
  // kept after all.
  await expect(page.getByRole('button', { name: 'Restore Draft' })).toBeHidden()
})

test('what was typed before the saved draft is restored is offered again', async ({ page, program }) => {
  const route = '/PowersetEditor?displayName=Twice+Blast&internalName=Twice_Blast&archetype=Blaster&slot=Primary'
  await program.goTo(route)
  await box(page, 'Full Help').fill('Saved')
  await page.getByRole('button', { name: 'Save Draft' }).click()
  await leave(page)
  await program.goTo(route)
  // Typed while the offer of the saved draft is still open, so restoring replaces this text in the
  // box.
  await box(page, 'Full Help').fill(TYPED)
  await page.getByRole('button', { name: 'Restore Draft' }).click()
  await expect(box(page, 'Full Help')).toHaveValue('Saved')
  await leave(page)
  await program.goTo(route)
  // The offer now holds the text that the restored draft had pushed aside. The search is limited
  // to the status message that makes the offer.
  await page.getByRole('status').getByRole('button', { name: 'Restore Draft' }).click()
  await expect(box(page, 'Full Help')).toHaveValue(TYPED)
})

test('the settings of the profile outlive a look at another tab, and ask before they are lost', async ({
  page,
  program,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name }).click()
  await program.goTo('/UserProfile')
  await tab('Settings')
  await box(page, 'Display Name').fill(TYPED)
  // Changing tabs stays within the page, so it must neither ask nor lose the text.
  await tab('Overview')
  await tab('Settings')
  await expect(box(page, 'Display Name')).toHaveValue(TYPED)
  await leave(page)
  await question(page).getByRole('button', { name: 'Discard changes' }).click()
  await expect(page.getByRole('heading', { name: 'Workbench' })).toBeVisible()
})

test('the way from an export to the deploy page asks before typing is lost', async ({ page, program }) => {
  await program.goTo('/InherentPowerEditor')
  await box(page, 'Display Name').fill(TYPED)
  await answerPicker(page, 'folder')
  await page.getByRole('tab', { name: 'Export' }).click()
  await page.getByRole('button', { name: /^Export Inherent/ }).click()
  await page.getByRole('link', { name: 'Go to Deploy' }).click()
  await question(page).getByRole('button', { name: 'Keep editing' }).click()
  // Staying leaves the page on its export tab, and the box is found on the editor tab only.
  await page.getByRole('tab', { name: 'Editor' }).click()
  await expect(box(page, 'Display Name')).toHaveValue(TYPED)
})
