/*
 * Drives the home page as a user would: through panel, menu, search and keyboard, then through the
 * update cards, the hover delay of the panel and the progress counts. The first test starts the
 * program twice on one folder to see which choices last; the others use the page they are given.
 * Tests about timing stop the page's clock and move it by hand, so that they can look just before
 * and just after a delay has passed.
 */
import type { Page } from '@playwright/test'
import { rmSync } from 'node:fs'
import { expect, makeFolder, startProgram, test } from './program.ts'

const shown = (page: Page, name: string) => expect(page.locator(`[data-page=${name}]`)).toBeVisible()

test('menu, panel, search and keyboard lead about; what was chosen is there after a restart', async () => {
  // Triples the time limit, as this test starts the program twice.
  test.slow()
  const folder = makeFolder()
  const first = await startProgram(folder)
  await first.pastSplash()
  const { page } = first

  await test.step('by the panel at the left edge, which closes behind the user', async () => {
    const panel = page.getByRole('navigation', { name: 'Main navigation' })
    await expect(panel).toBeHidden()
    // The panel appears when the pointer rests at the left edge, here 3 pixels from it.
    await page.mouse.move(3, 300)
    await panel.getByRole('link', { name: 'Settings' }).click()
    await shown(page, 'Settings')
    await expect(panel).toBeHidden()
  })

  await test.step('by the menu, with the keyboard alone', async () => {
    // From here on a button opens the navigation. The choice is made only once, and the second
    // start looks for the same button to see that it was kept.
    await page.getByLabel('Navigation style').selectOption('button')
    await page.getByRole('button', { name: 'Open navigation menu' }).press('Enter')
    const menu = page.getByRole('dialog', { name: 'Main navigation' })
    await expect(menu.getByRole('link', { name: 'Server Suite' })).toBeFocused()
    await expect(menu.getByRole('link', { name: 'Settings' })).toHaveAttribute('aria-current', 'page')
    await menu.getByRole('link', { name: 'Templates' }).press('Enter')
    await shown(page, 'ManageTemplates')
    await expect(menu).toBeHidden()
  })

  await test.step('by search: a record from the list, and Enter for the text that stands there', async () => {
    // The record goes straight into storage, without the form that would normally create it. Its
    // id, ore, turns up again in the address that the result opens.
    await page.evaluate(() =>
      localStorage.setItem('sqlite_fallback_salvages', JSON.stringify([{ id: 'ore', DisplayName: 'Made-up Ore' }])),
    )
    const box = page.getByLabel('Search pages and records')
    await box.fill('made-up')
    await expect(page.getByRole('list', { name: 'Search results' })).toContainText('Made-up Ore')
    // Enter takes this text to the search page, with its space written as %20 in the address.
    // Further down, Enter on "settings" leads to the Settings page itself.
    await box.fill('made-up sword')
    await box.press('Enter')
    await expect(page).toHaveURL(/#\/Search\?q=made-up%20sword$/)
    await first.goTo('/')
    await box.fill('made-up')
    await page.getByRole('button', { name: 'Made-up Ore' }).click()
    await expect(page).toHaveURL(/#\/CreateSalvage\?id=ore$/)
    await first.goTo('/')
    await box.fill('settings')
    await box.press('Enter')
    await shown(page, 'Settings')
  })

  await first.goTo('/')
  await page.getByRole('button', { name: 'Hide checklist' }).click()
  await first.stop()

  // The same folder is used again, so the navigation style and the hidden checklist must come from
  // what the first program stored.
  const second = await startProgram(folder)
  await second.pastSplash()
  await expect(second.page.getByRole('button', { name: 'Open navigation menu' })).toBeVisible()
  await expect(second.page.getByText('Project Onboarding Checklist')).toBeHidden()
  await second.page.getByRole('button', { name: 'Show Onboarding Checklist' }).click()
  await expect(second.page.getByText('0 of 4 steps completed')).toBeVisible()
  await second.stop()
  rmSync(folder, { recursive: true })
})

test('updates turn while nobody points at them, and only the card itself opens the changelog', async ({ page }) => {
  const current = (place: number) => page.getByRole('button', { name: `Show update ${place}`, exact: true })
  const changelog = page.getByRole('dialog', { name: 'Version & Changelog' })
  await page.clock.install()
  // The clock can only be paused at a moment still to come, hence the minute added to the present
  // time.
  await page.clock.pauseAt(Date.now() + 60_000)

  await page.getByRole('button', { name: 'Next update' }).click()
  await current(3).click()
  // After the click the pointer still rests on the button, so even six seconds do not turn the
  // card.
  await page.clock.runFor(6000)
  await expect(current(3)).toHaveAttribute('aria-current', 'true')

  await page.mouse.move(5, 5)
  // Once the pointer is away the card turns after about five seconds: at 4900 milliseconds the
  // third is still current, at 5100 the fourth is.
  await page.clock.runFor(4900)
  await expect(current(3)).toHaveAttribute('aria-current', 'true')
  await page.clock.runFor(200)
  await expect(current(4)).toHaveAttribute('aria-current', 'true')
  await expect(changelog).toBeHidden()

  await page.clock.resume()
  const text = await page.getByText('Opening Day').boundingBox()
  // Clicks at a bare screen position, so the click goes to whatever lies on top there, as with a
  // real mouse.
  await page.mouse.click(text?.x ?? 0, text?.y ?? 0)
  await expect(changelog).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(changelog).toBeHidden()
})

test('the panel stays away from a pointer that only passes', async ({ page }) => {
  const panel = page.getByRole('navigation', { name: 'Main navigation' })
  await page.clock.install()
  await page.clock.pauseAt(Date.now() + 600_000)
  await page.mouse.move(3, 300)
  // The delay lies between 130 and 150 milliseconds. A pointer that leaves after 130 must also
  // cancel the opening, so a further second passes before the panel is looked for.
  await page.clock.runFor(130)
  await page.mouse.move(200, 300)
  await page.clock.runFor(1000)
  await expect(panel).toBeHidden()

  await page.mouse.move(3, 300)
  await page.clock.runFor(150)
  await expect(panel).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(panel).toBeHidden()
  await page.clock.resume()
})

test('what one has made is counted from the first picture on, and a failed deletion says so', async ({ page }) => {
  // Two records are stored, yet one item is expected in the count: the slot, unlike the NPC, does
  // not count as made by the user.
  await page.evaluate(() => {
    const npc = { id: 'made-up', name: 'Made_Up', displayName: 'Made-up Smith', __type: 'NPC' }
    const gameSlot = { id: 'alpha', slotKey: 'Alpha', displayName: 'Alpha', __type: 'IncarnateSlot' }
    localStorage.setItem('sqlite_fallback_incarnates', JSON.stringify([npc, gameSlot]))
  })
  await page.addInitScript(() => {
    // Looks at each animation frame until the figures are visible, then keeps their text and
    // stops. A wrong count that is put right a moment later would therefore still fail the test.
    // The script takes effect with the reload, before the page's own scripts run.
    const note = () => {
      const stats = document.querySelector('[aria-label="Your progress at a glance"]')
      if (stats?.checkVisibility()) Reflect.set(globalThis, 'firstShown', stats.textContent)
      else requestAnimationFrame(note)
    }
    requestAnimationFrame(note)
  })
  await page.reload()
  await expect.poll(() => page.evaluate(() => Reflect.get(globalThis, 'firstShown'))).toContain('1 item forged')

  await page.getByRole('button', { name: 'Clear history' }).click()
  // Every write to storage now throws as if the quota were used up. The replacement belongs to
  // this document alone, so the reload at the end removes it.
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('Made up', 'QuotaExceededError')
    }
  })
  await page.getByRole('button', { name: 'Delete my items' }).click()
  await expect(page.getByText('Your items were not deleted.')).toBeVisible()
  await expect(page.getByText('Your workshop is ready')).toBeVisible()
  // The store works again for whoever comes next.
  await page.reload()
})
