/*
 * Takes a powerset from the wizard's questions through the editor to the files it exports. The
 * first test does it with keys alone, by way of `reach` and `press`, and exports into a folder
 * that already holds a server's file. The second covers stored answers and the copying of a stock
 * set, and the third opens the editor directly with its answers in the address.
 */
import type { Locator, Page } from '@playwright/test'
import { answerPicker, fillFolder, readFolder } from './pickedFolder.ts'
import { expect, test } from './program.ts'

/** Walks with Tab, or back with Shift+Tab, until something has the focus. */
async function reach(page: Page, wanted: Locator, key = 'Tab') {
  // Keys pressed before the element is drawn would walk past it, so its appearance is awaited
  // first.
  await expect(wanted).toBeVisible()
  for (let step = 0; step < 60; step++) {
    // The focus is checked before each key, so an element that already has it costs no key.
    if (await wanted.evaluate(element => element === document.activeElement)) return
    await page.keyboard.press(key)
  }
  // The loop doesn't look again after its sixtieth key. This line does, and it fails with the name
  // of the element if the focus never got there.
  await expect(wanted).toBeFocused()
}

async function press(page: Page, wanted: Locator, key?: string) {
  await reach(page, wanted, key)
  await page.keyboard.press('Enter')
}

/**
 * A template literal turns its own line breaks into `\n`, whatever the source file uses, so the
 * `\r` is written out to get the line ends `\r\n`.
 */
const SERVER_FILE = `// The server's own.\r
PowerSet Blaster_Ranged.Archery\r
{\r
	Name "Archery"\r
\r
	Powers Blaster_Ranged.Archery.Aim\r
	Available 0\r
}\r
`

test('a powerset by keyboard alone, from questions to the files of a server', async ({ page, program }) => {
  // Without `exact`, "Save" would also match "Go On to Save", because names are otherwise compared
  // by part.
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await program.goTo('/PowersetWizard')
  // Typing goes to whatever has the focus, so each question waits for its field before the next
  // key.
  await expect(page.getByLabel('What is the name of your new Powerset?')).toBeFocused()
  await page.keyboard.type('Ember Blast')
  await page.keyboard.press('Enter')
  await expect(page.getByLabel('Which Archetype')).toBeFocused()
  await page.keyboard.type('Blaster')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('radio', { name: 'Primary' })).toBeFocused()
  await page.keyboard.press('Space')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('radio', { name: 'Start from a reference template' })).toBeFocused()
  // The arrow moves the choice within the radio group, away from the template that had the focus;
  // this set starts without stock powers.
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('Enter')
  await expect(page.getByLabel('Optional: choose a broad theme focus')).toBeFocused()
  await page.keyboard.press('Enter')
  await press(page, button('Open DEF Editor'))

  await press(page, button('Add Power'))
  for (const name of ['Spark', 'Fire Bolt', 'Flame Wall']) {
    await expect(page.getByPlaceholder('Fire Ball')).toBeFocused()
    await page.keyboard.type(name)
    // The button lies before the name field, hence the way back. It is pressed once before the
    // loop and twice within it, which makes three powers.
    if (name !== 'Flame Wall') await press(page, button('Add Power'), 'Shift+Tab')
  }
  await press(page, button('Damage'))
  await expect(page.getByLabel('Attrib', { exact: true })).toBeFocused()
  await press(page, page.getByRole('link', { name: 'Back to Creation Suite' }), 'Shift+Tab')
  await expect(page.getByRole('alertdialog', { name: 'Leave without saving?' })).toBeVisible()
  // Escape stays in the editor, so the three powers are still there to be saved.
  await page.keyboard.press('Escape')
  await press(page, button('Go On to Save'))

  await expect(page.getByRole('region', { name: 'Definition files' })).toContainText('Ember_Blast.Flame_Wall')
  await page.keyboard.press('Escape')
  await page.keyboard.press('Home')
  await expect(page.getByRole('tab', { name: 'Spark' })).toBeFocused()
  await press(page, button('Save'))
  await expect(page.getByRole('heading', { level: 1, name: 'Ember Blast' })).toBeVisible()

  await page.reload()
  await expect(page.getByRole('heading', { name: 'Powers (3)' })).toBeVisible()
  const powersets = 'data/defs/powers/Blaster_Ranged.powersets'
  await fillFolder(page, { [powersets]: SERVER_FILE })
  await answerPicker(page, 'folder')
  await press(page, button('Download'))
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Export' })).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(page.getByText('Exported 4 file(s) under data/ and texts/')).toBeVisible()

  const folder = await readFolder(page)
  // Five files, though the message counts four: the contract lies beside `data/` and `texts/`, not
  // under them.
  expect(Object.keys(folder).toSorted()).toEqual([
    'data/defs/powers/Blaster_RANGED_Ember_Blast.powers',
    powersets,
    'data/defs/powers/Player_Blaster_RANGED.categories',
    'tessmark-export-contract.json',
    'texts/english/powers/Player_Blaster_RANGED.ms',
  ])
  // The server's text has to survive whole, `\r` included; `readFolder` gives one character for
  // each byte, so a changed line end would show.
  expect(folder[powersets]).toContain(SERVER_FILE)
  // The capitals matter here: the server's own line reads `Blaster_Ranged.Archery.Aim` and isn't
  // counted, which leaves the three new powers.
  expect(folder[powersets]?.match(/Powers +Blaster_RANGED\.Ember_Blast\.\w+/g)).toHaveLength(3)
  expect(folder['data/defs/powers/Blaster_RANGED_Ember_Blast.powers']).toMatch(/Attrib +kEnergy/)
})

test('answers outlive a reload, and another stock set can be copied than the first', async ({ page, program }) => {
  const next = () => page.getByRole('button', { name: 'Next' }).click()
  await program.goTo('/CreationSuiteHub')
  await page.getByRole('listitem').filter({ hasText: 'Powersets' }).getByRole('link', { name: 'Create New' }).click()
  await page.getByLabel('What is the name of your new Powerset?').fill('Ember Blast')
  await next()
  await page.getByLabel('Which Archetype').selectOption('Blaster')
  // The reload comes before "Next", so the answer has to be stored as soon as it is given.
  await page.reload()
  await expect(page.getByLabel('Which Archetype')).toHaveValue('Blaster')
  await next()
  await page.getByRole('radio', { name: 'Primary' }).check()
  await next()
  await page.getByRole('radio', { name: 'Start from a reference template' }).check()
  await next()
  await next()
  await page.getByRole('button', { name: 'Open DEF Editor' }).click()

  await expect(page.getByRole('heading', { name: 'Powers 4' })).toBeVisible()
  await page.getByLabel('Stock powerset to copy').selectOption('Fire Blast')
  // The other set replaces the first one's powers: adding its three to the four would show 7.
  await expect(page.getByRole('heading', { name: 'Powers 3' })).toBeVisible()
  await expect(page.getByRole('heading', { level: 1, name: 'Ember Blast' })).toBeVisible()
})

test('a heal for oneself affects oneself, without a field that beginners do not see', async ({ page, program }) => {
  await program.goTo('/PowersetEditor?displayName=Mending&internalName=Mending&archetype=Defender&slot=Primary')
  await page.getByRole('button', { name: 'Add Power', exact: true }).click()
  await page.getByRole('button', { name: 'Heal', exact: true }).click()
  // The effect has a target too. That of the power comes after it.
  await page.getByLabel('Target', { exact: true }).last().selectOption('kCaster')
  await page.getByRole('tab', { name: 'Preview DEF' }).click()
  await expect(page.getByRole('tabpanel')).toContainText(/EntsAffected +kCaster/)
})
