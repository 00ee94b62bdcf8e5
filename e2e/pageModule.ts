import type { Page } from '@playwright/test'
import { build } from 'vite'

/**
 * Runs a module of the page inside the running program, where real folders, downloads and storage are. Its exports
 * stand in the global `name`, fresh at each call.
 */
export async function loadIntoPage(page: Page, entry: string, name: string): Promise<void> {
  const result = await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, minify: false, lib: { entry, formats: ['iife'], name } },
  })
  const outputs = Array.isArray(result) ? result : [result]
  const code = outputs
    .flatMap(built => ('output' in built ? built.output : []))
    .find(file => file.type === 'chunk')?.code
  await page.evaluate(`${code}; globalThis.${name} = ${name}`)
}
