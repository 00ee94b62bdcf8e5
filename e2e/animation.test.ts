/*
 * Follows one animation asset through the program: made in the wizard, linked to a stored
 * powerset, edited, exported, and then looked up from other pages. It is a single test because
 * each stage uses what the one before has saved. The names entered at the start come back later as
 * link texts, as a file name and as a path in the exported text.
 */
import type { Page } from '@playwright/test'
import { answerPicker, openArchive } from './pickedFolder.ts'
import { expect, test } from './program.ts'

/**
 * Puts one powerset straight into local storage, without the powerset editor. Local storage
 * belongs to an origin, so the program must already be open in the page, and this must run before
 * the pages that list powersets are visited.
 */
const storePowerset = (page: Page) =>
  page.evaluate(() => {
    // Built inside the callback because that runs in the browser. The two names have separate
    // uses: lists and links show `Made-up Blast`, while the export folder is `Made_Up_Blast`.
    const powerset = {
      id: 'made-up',
      name: 'Made_Up_Blast',
      displayName: 'Made-up Blast',
      powers: [{ name: 'Flares' }],
    }
    // The value is a list, and it replaces any list stored before.
    localStorage.setItem('sqlite_fallback_powersets', JSON.stringify([powerset]))
  })

test('an animation for a power of one’s own: made, found from both sides, and put beside its powerset', async ({
  page,
  program,
}) => {
  await storePowerset(page)
  await program.goTo('/SuiteWizard?suite=animations')
  await page.getByLabel('What is the name of the new Animation/PFX asset?').fill('Bright Flares')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('radio', { name: 'Ranged' }).check()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('What should this asset attach to?').selectOption('Powerset')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Open Editor' }).click()

  await page.getByLabel('Template', { exact: true }).selectOption('Ranged Sample Bolt')
  await page.getByLabel('Custom powerset').selectOption('Made-up Blast')
  // Without `exact`, the label would match as a part and without regard to case, so `Custom
  // powerset` would fit as well.
  await page.getByLabel('Power', { exact: true }).selectOption('Flares')
  await page.getByRole('button', { name: 'Apply link' }).click()
  await page.getByRole('tab', { name: 'Animation Bits' }).click()
  await page.getByLabel('SeqBits').fill('ANIM_MINE')
  await page.keyboard.press('Enter')
  // Typed, but not made a tag.
  await page.getByLabel('HitBits').fill('HIT_MINE')
  // Leaves the tab while `HIT_MINE` is still plain text in its field. The export below must
  // contain it all the same.
  await page.getByRole('tab', { name: 'Timing & FX' }).click()
  await page.getByRole('combobox', { name: 'Folder of effects' }).last().fill('control')
  await page.getByRole('option', { name: 'POWERS/FireControl' }).click()
  await page.getByLabel('Effect in the folder').last().selectOption('Bonfire.fx')
  await expect(page.getByText('Bonfire stays on the target.')).toBeVisible()
  await page.getByRole('button', { name: 'Save', exact: true }).click()

  await expect(page.getByRole('heading', { level: 1, name: 'Bright Flares' })).toBeVisible()
  // The link is followed in both directions: from the asset to its powerset, and from there back
  // to the asset.
  await page.getByRole('region', { name: 'Dependencies' }).getByRole('link', { name: 'Made-up Blast' }).click()
  await page.getByRole('region', { name: 'Used By' }).getByRole('link', { name: 'Bright Flares' }).click()

  // The answer must be in place before the export asks for a folder. With the picker cancelled,
  // the files are read from an archive instead.
  await answerPicker(page, 'cancel')
  await page.getByRole('button', { name: 'Export Animation File' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  await page.getByLabel('Destination').selectOption('Custom Creations folder')
  const { files } = await openArchive(page, () =>
    page.getByRole('button', { name: 'Save to Custom Creations' }).click(),
  )
  // `[^]*` also crosses line breaks, which `.` doesn't, so the pattern fixes the order of the
  // entries. `.+, HIT_MINE` wants at least one other bit before the typed one. The folder
  // `POWERS/FireControl` and the effect `Bonfire.fx` must come out as one path with backslashes.
  expect(files['exports/Made_Up_Blast/data/pfx/Bright_Flares.pfx']).toMatch(
    /^\/\/ Exported from Tessmark on [^]*HitBits .+, HIT_MINE\n[^]*SeqBits +ANIM_MINE[^]*AttachedToVictimFxName +"POWERS\\FireControl\\Bonfire\.fx"/,
  )
  // Closing the dialog has to give the focus back to the button that opened it.
  await expect(page.getByRole('button', { name: 'Export Animation File' })).toBeFocused()

  await program.goTo('/CreateTemporaryPower')
  await page.getByRole('button', { name: 'Expert' }).click()
  await page.getByLabel('Internal Name *').fill('Glow')
  await page.getByLabel('Display Name *').fill('Glow')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('Your animations').selectOption('Bright Flares')
  // The doubled backslashes are single ones in the field. `Bright Flares` has become
  // `Bright_Flares` here, as in the exported file's name.
  await expect(page.getByLabel('Visual FX Path')).toHaveValue('menu\\Powers\\AnimFX\\Bright_Flares.pfx')

  await program.goTo('/ManagePFXCollections')
  await page.getByRole('link', { name: 'Edit Bright Flares' }).click()
  // Opening the asset anew shows that the link to the power was saved, not just held by the
  // editor.
  await expect(page.getByLabel('Power', { exact: true })).toHaveValue('Flares')
})
