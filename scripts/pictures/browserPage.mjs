/*
 * Lends a page of a headless browser found on PATH to the caller's work, and closes the browser
 * even when that work throws.
 */
import { chromium } from '@playwright/test'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

function findBrowser() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  // Chromium in any folder wins over Chrome.
  const found = ['chromium', 'google-chrome']
    .flatMap(name => folders.map(folder => join(folder, name)))
    .find(path => existsSync(path))
  if (!found) throw new Error('Drawing these pictures needs Chromium or Chrome on PATH.')
  return found
}

/** Gives a page of a browser for as long as the work takes. */
export async function withBrowserPage(work) {
  // Chromium won't start its sandbox as root; Windows has no getuid.
  const sandbox = process.getuid?.() === 0 ? ['--no-sandbox'] : []
  const browser = await chromium.launch({ executablePath: findBrowser(), args: sandbox })
  try {
    return await work(await browser.newPage())
  } finally {
    await browser.close()
  }
}
