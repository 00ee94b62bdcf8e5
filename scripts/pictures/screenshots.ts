import { writeFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { test } from '#e2e/program.ts'

const WINDOW = { width: 1400, height: 900 }

async function takePicture(page: Page, name: string) {
  // Until what moves has come to rest.
  await page.waitForTimeout(1000)
  const session = await page.context().newCDPSession(page)
  const clip = { x: 0, y: 0, ...WINDOW, scale: 1.5 }
  const { data } = await session.send('Page.captureScreenshot', { format: 'webp', quality: 82, clip })
  writeFileSync(`docs/${name}.webp`, Buffer.from(data, 'base64'))
}

test('the picture of the README', async ({ page, program }) => {
  await page.setViewportSize(WINDOW)
  await program.goTo('/CreateTemporaryPower')
  await page.getByLabel('Internal Name *').fill('Storm_Lantern')
  await page.getByLabel('Display Name *').fill('Storm Lantern')
  await page.getByLabel('Description').fill('Holds the last lightning of a storm.')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('Stats & Effects Description').fill('Stuns machines for 3 seconds')
  await page.getByLabel('Charges').fill('12')
  await page.getByRole('main').evaluate(area => area.scrollTo(0, 0))
  await takePicture(page, 'temporary-power')
})
