/*
 * These tests of lasting storage run the program three times on one folder: a start that ends
 * properly, one whose browser is killed, and one that looks at what is left. Each start has to be
 * over before the next begins, as they share the folder. Saved records and their versions are
 * checked in the second run, drafts in the third.
 */
import type { Page } from '@playwright/test'
import { rmSync } from 'node:fs'
import { expect, makeFolder, startProgram, test } from './program.ts'

/** Starts again where an earlier start has ended. */
async function start(folder: string) {
  const program = await startProgram(folder)
  await program.pastSplash()
  return program
}

/** Ends the browser as a crash does: nothing gets a chance to be written first. */
async function killBrowser(page: Page) {
  const session = await page.context().browser()?.newBrowserCDPSession()
  // The browser reports its own processes. If no session can be opened, the list is empty and
  // nothing is killed.
  const { processInfo } = (await session?.send('SystemInfo.getProcessInfo')) ?? { processInfo: [] }
  // The main process alone is hit, and SIGKILL cannot be caught, so no closing handler gets to run
  // in it.
  for (const { id, type } of processInfo) if (type === 'browser') process.kill(id, 'SIGKILL')
}

const DEF_EDITOR = '/PowersetEditor?displayName=Half+Blast&internalName=Half_Blast&archetype=Blaster&slot=Primary'

async function saveWithCharges(page: Page, charges: string) {
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('Charges').fill(charges)
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('heading', { level: 1, name: 'Kept Glove' })).toBeVisible()
}

test('what was saved is there tomorrow, with its history; what was only typed is offered after a crash', async () => {
  test.setTimeout(240_000)
  const folder = makeFolder()
  const yesterday = await start(folder)
  await yesterday.goTo('/CreateTemporaryPower')
  await yesterday.page.getByLabel('Internal Name *').fill('Kept_Glove')
  await yesterday.page.getByLabel('Display Name *').fill('Kept Glove')
  await saveWithCharges(yesterday.page, '30')
  // The route follows the '#' of the address. It is kept without that sign so that the next start
  // can open the same record.
  const address = new URL(yesterday.page.url()).hash.slice(1)
  await yesterday.stop()

  const today = await start(folder)
  const { page } = today
  await today.goTo(address)
  // Together with the 30 from the first run this makes three versions: 30, 40 and 50.
  for (const charges of ['40', '50']) {
    await page.getByRole('link', { name: 'Edit' }).click()
    await saveWithCharges(page, charges)
  }
  await page.getByRole('button', { name: 'History' }).click()
  const versions = page.getByRole('region', { name: 'Version History' }).getByRole('listitem')
  await expect(versions).toHaveCount(3)
  // The newest version comes first, so index 1 is v2 with 40 charges, and index 2 below is v1 with
  // 30.
  await versions.nth(1).getByRole('button', { name: 'Compare' }).click()
  const comparison = page.getByRole('dialog', { name: 'Compare v2 → v3' })
  await comparison.getByText('charges').click()
  await expect(comparison.locator('details')).toHaveText(['chargesBefore40After50'])
  await page.keyboard.press('Escape')
  await versions.nth(2).getByRole('button', { name: 'Revert' }).click()
  await page.getByRole('button', { name: 'Revert Now' }).click()
  await expect(page.getByRole('region', { name: 'Definition files' })).toContainText(/NumCharges +30/)

  await today.goTo('/CreateTemporaryPower')
  await page.getByLabel('Display Name *').fill('Half-typed')
  await expect(page.getByText('Draft saved just now')).toBeVisible()
  await today.goTo(DEF_EDITOR)
  await page.getByLabel('Full Help').fill('Half-typed')
  // Killing the browser before the draft has reached the storage would leave nothing to restore,
  // so the test waits for the entry itself.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('sqlite_fallback_drafts'))).toContain('Half Blast')
  await killBrowser(page)
  await today.ended()

  const afterCrash = await start(folder)
  await afterCrash.goTo('/CreateTemporaryPower')
  await afterCrash.page.getByRole('button', { name: 'Restore Draft' }).click()
  await expect(afterCrash.page.getByLabel('Display Name *')).toHaveValue('Half-typed')
  await afterCrash.goTo(DEF_EDITOR)
  await afterCrash.page.getByRole('button', { name: 'Restore Draft' }).click()
  await expect(afterCrash.page.getByLabel('Full Help')).toHaveValue('Half-typed')
  await afterCrash.stop()
  // Reached only when all went well; after a failure the folder remains.
  rmSync(folder, { recursive: true, force: true })
})
