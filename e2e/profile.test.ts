/*
 * Checks that the profile page keeps what the user arranges and types, and says so when it can't.
 * Both tests work on the one profile of the shared program, the first on its dashboard, the second
 * on its settings. The second ends by breaking the page's storage, so that part has to come last
 * and be followed by a reload.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './program.ts'

/**
 * Compared with a list of texts, these headings must agree in number and in order, so one
 * expectation covers the whole arrangement.
 */
const widgetTitles = (page: Page) => page.getByRole('list', { name: 'Dashboard widgets' }).getByRole('heading')

test('a dashboard is arranged by mouse and by keyboard, and is there the next time', async ({ page, program }) => {
  await program.goTo('/UserProfile')
  await expect(widgetTitles(page)).toHaveText(['Your Content at a Glance', 'Recent Powersets', 'Recent Archetypes'])
  await page.getByRole('heading', { name: 'Recent Archetypes' }).hover()
  await page.mouse.down()
  const target = await page.getByText('Your Content at a Glance').boundingBox()
  // Ten small moves instead of one jump, so that the page sees the pointer travel as in a real
  // drag.
  await page.mouse.move(target?.x ?? 0, target?.y ?? 0, { steps: 10 })
  await page.mouse.up()
  await expect(widgetTitles(page)).toHaveText(['Recent Archetypes', 'Your Content at a Glance', 'Recent Powersets'])
  await expect(page.getByLabel('Dashboard layout')).toHaveValue(/./)

  const handle = page.getByRole('button', { name: 'Move Recent Powersets' })
  // On a busy machine an arrow key may come before the widget listens to it, and moves nothing.
  await expect(async () => {
    // Space lifts the widget, the arrow takes it from third place to second, and Space puts it
    // down. If the arrow was missed, the widget lands where it was and the round can simply be
    // repeated.
    await handle.press('Space')
    await expect(handle).toHaveAttribute('aria-pressed', 'true')
    await handle.press('ArrowLeft')
    await handle.press('Space')
    const moved = ['Recent Archetypes', 'Recent Powersets', 'Your Content at a Glance']
    await expect(widgetTitles(page)).toHaveText(moved, { timeout: 5000 })
  }).toPass()

  await page.getByRole('button', { name: 'Recent Powersets Settings' }).click()
  // So large a number isn't kept: after the page is left and opened again, the field reads 10.
  await page.getByLabel('Items to Display').fill('40')
  await page.getByLabel('Items to Display').press('Enter')
  await page.getByRole('button', { name: 'New Layout' }).click()
  // Enter is pressed without typing a name, so the layout gets the one that is offered, "Layout
  // 2".
  await page.getByLabel('Layout Name').press('Enter')
  await expect(page.getByLabel('Dashboard layout').getByRole('option', { selected: true })).toHaveText('Layout 2')

  // The detour over the main page makes the dashboard be drawn anew from what is stored.
  await program.goTo('/')
  await program.goTo('/Dashboard')
  await expect(page).toHaveURL(/#\/UserProfile$/)
  await expect(widgetTitles(page)).toHaveText(['Recent Archetypes', 'Recent Powersets', 'Your Content at a Glance'])
  await page.getByRole('button', { name: 'Recent Powersets Settings' }).click()
  await expect(page.getByLabel('Items to Display')).toHaveValue('10')
})

test('a picture is stored at once, and what was typed meanwhile stays', async ({ page, program }) => {
  await program.goTo('/UserProfile')
  await page.getByRole('tab', { name: 'Settings' }).click()
  await page.getByLabel('Display Name').fill('Ann Smith')

  // The wait starts before the click and is only awaited after it; otherwise the event could be
  // missed, or the test would wait for a dialog nobody opens.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Change profile image' }).click()
  await (await chooser).setFiles('buildResources/icon.png')
  await page.getByRole('button', { name: 'Apply & Upload' }).click()
  await expect(page.locator('img[src^="data:image/jpeg"]').first()).toBeVisible()
  await expect(page.getByLabel('Display Name')).toHaveValue('Ann Smith')

  await page.getByRole('textbox', { name: 'Email' }).fill('  ')
  // The note stands there for a moment only, which a busy machine may need for the click.
  const told = page.getByText('Settings saved successfully').waitFor()
  await page.getByRole('button', { name: 'Save Settings' }).click()
  await told
  await expect(page.getByRole('heading', { name: 'Ann Smith' })).toBeVisible()
  // The two blanks were not taken as an address: after saving, the field holds one with an @
  // again.
  await expect(page.getByRole('textbox', { name: 'Email' })).toHaveValue(/@/)

  await page.evaluate(() => {
    // Storage objects inherit this method from the prototype, so replacing it there makes each
    // later `setItem` of the page fail as a full store would.
    Storage.prototype.setItem = () => {
      throw new DOMException('Made up', 'QuotaExceededError')
    }
  })
  await page.getByLabel('Bio').fill('Too much')
  await page.getByRole('button', { name: 'Save Settings' }).click()
  await expect(page.getByText('Settings not saved: Storage is full.')).toBeVisible()
  await expect(page.getByLabel('Bio')).toHaveValue('Too much')
  // The store works again for whoever comes next.
  await page.reload()
})
