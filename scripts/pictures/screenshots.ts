/*
 * Drives the running program to two of its pages and saves each as a WebP picture in `docs`, a
 * path that counts from the working folder.
 */
import type { Page } from '@playwright/test'
import { writeFileSync } from 'node:fs'
import { test } from '#e2e/program.ts'

const WINDOW = { width: 1400, height: 900 }

async function takePicture(page: Page, name: string) {
  // Until what moves has come to rest.
  await page.waitForTimeout(1000)
  // The picture is asked for over the browser's DevTools protocol, which Playwright offers for
  // Chromium only.
  const session = await page.context().newCDPSession(page)
  // The scale enlarges the output, not the layout: at one device pixel per CSS pixel, 1400 by 900
  // becomes 2100 by 1350.
  const clip = { x: 0, y: 0, ...WINDOW, scale: 1.5 }
  const { data } = await session.send('Page.captureScreenshot', { format: 'webp', quality: 82, clip })
  writeFileSync(`docs/${name}.webp`, Buffer.from(data, 'base64'))
}

test.beforeEach(({ page }) => page.setViewportSize(WINDOW))

test('a powerset in the making', async ({ page, program }) => {
  await program.goTo('/StarterExamples')
  const example = page.getByRole('listitem').filter({ hasText: 'Tide Blast' })
  await example.getByRole('button', { name: 'Use this Example' }).click()
  await page.getByRole('tab', { name: 'Powers' }).click()
  await page.getByText('Breaker').first().click()
  await takePicture(page, 'powerset')
})

test('an icon in the making', async ({ page, program }) => {
  await program.goTo('/IconStudio')
  await page.getByRole('button', { name: 'Surprise Me' }).click()
  await takePicture(page, 'icon')
})
