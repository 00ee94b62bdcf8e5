/*
 * Checks what surrounds the pages: the look, the routes home, a missing page, the embers, a moved
 * address and the error screen. The first test starts programs of its own, since it needs a
 * restart on the same folder. The others share one running program, so a setting changed in its
 * window has to be put back or end with a reload.
 */
import { rmSync } from 'node:fs'
import { expect, makeFolder, startProgram, test } from './program.ts'

const root = 'html'

test('a chosen look recolours the window at once and survives a restart', async () => {
  // Two starts, each with its splash, need more than the usual time; this triples it.
  test.slow()
  const folder = makeFolder()
  const first = await startProgram(folder)
  await first.pastSplash()
  await expect(first.page.locator(root)).toHaveAttribute('data-theme', 'heroic-blue')
  await first.page.getByLabel('Colour theme').selectOption('Villain Red')
  await first.page.getByRole('button', { name: 'Use light surfaces' }).click()

  await expect(first.page.locator(root)).toHaveAttribute('data-theme', 'villain-red')
  await expect(first.page.getByRole('contentinfo')).toContainText('Rogue District')
  await expect(first.page.locator('[data-page=Home]')).toHaveCSS('--primary', '7 84% 61%')
  // `stop` waits until the host has ended, so the second start finds the folder released and the
  // choice stored.
  await first.stop()

  const second = await startProgram(folder)
  await expect(second.page.locator(root)).toHaveAttribute('data-theme', 'villain-red')
  await expect(second.page.locator(root)).toHaveClass('light')
  await second.stop()
  rmSync(folder, { recursive: true })
})

test('the main page stands at two routes, and only other pages lead back to it', async ({ page, program }) => {
  const wayHome = page.getByRole('link', { name: 'Back to Home' })
  for (const route of ['/', '/Home']) {
    await program.goTo(route)
    await expect(page.locator('[data-page=Home]')).toBeVisible()
    // The page has to be visible before this count, or zero links would also be found while
    // nothing is drawn yet.
    await expect(wayHome).toHaveCount(0)
  }
  await program.goTo('/Settings')
  await wayHome.click()
  await expect(page.locator('[data-page=Home]')).toBeVisible()
})

test('a page that is not there says so, without the frame, and leads home', async ({ page, program }) => {
  await program.goTo('/NoSuchPage?id=1')
  // The name in the message ends before the question mark: `/NoSuchPage?id=1` is reported as
  // "NoSuchPage".
  await expect(page.getByText('The page "NoSuchPage" could not be found in this application.')).toBeVisible()
  await expect(page.getByRole('banner')).toHaveCount(0)
  await page.getByRole('link', { name: 'Go Home' }).click()
  await expect(page.getByRole('banner')).toBeVisible()
})

test('embers rise until the system asks for less motion', async ({ page }) => {
  const embers = page.locator('canvas')
  // `attach` in program.ts asks for reduced motion, so there is no canvas at first.
  await expect(embers).toHaveCount(0)
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  const picture = () => embers.evaluate(canvas => canvas instanceof HTMLCanvasElement && canvas.toDataURL())
  const first = await picture()
  await expect.poll(picture).not.toBe(first)
  // This also gives the shared window back the setting it had before.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await expect(embers).toHaveCount(0)
})

test("the server suite's old address leads to its new one and leaves no trace in the history", async ({
  page,
  program,
}) => {
  await program.goTo('/Settings')
  await program.goTo('/ServerSuiteHub')
  await expect(page).toHaveURL(/#\/LauncherSuiteHub$/)
  // Had the old address been kept in the history, one step back would land on it and lead forward
  // again instead of reaching Settings.
  await page.goBack()
  await expect(page).toHaveURL(/#\/Settings$/)
})

test('a page that cannot be drawn gives way to the error screen; home is a fresh start', async ({ page, program }) => {
  await program.goTo('/Settings')
  await expect(page.locator('[data-page=Settings]')).toBeVisible()
  await page.evaluate(() => {
    // The frame asks for this while it is being drawn; the error screen does not.
    globalThis.matchMedia = () => {
      throw new TypeError('The anvil is missing')
    }
  })
  // `goTo` changes only the hash, so the replaced `matchMedia` is still there when the frame is
  // drawn again.
  await program.goTo('/Home')
  await expect(page.getByRole('heading', { name: 'Application Error' })).toBeVisible()
  await expect(page.getByText('TypeError: The anvil is missing')).toBeVisible()

  await page.getByRole('button', { name: 'Go to Home' }).click()
  // The splash text shows that the document is loaded anew. That brings back the browser's own
  // `matchMedia`, without which Home would fail again.
  await expect(page.getByText('Getting everything ready...')).toBeVisible()
  await program.pastSplash()
  await expect(page.locator('[data-page=Home]')).toBeVisible()
})
