/*
 * Runs the recipe loader against a stubbed fetch that serves the real files from disk but fails
 * for two of them.
 */
import { readFile } from 'node:fs/promises'
import { resolve } from 'node:path'
import { expect, test, vi } from 'vitest'
import { loadRecipeReferenceLibrary } from './recipeReferenceLibrary.ts'

test('the stock recipes are loaded once, without the file that is missing', async () => {
  const request = vi.fn(async (address: string) => {
    // One file fails through a rejected request, the next through a 404 with an HTML body. Both
    // kinds of failure must end in missingFiles.
    if (address.endsWith('/SetsI11.recipe')) throw new TypeError('Failed to fetch')
    if (address.endsWith('/SetsI13.recipe')) return new Response('<html>', { status: 404 })
    return new Response(await readFile(resolve(import.meta.dirname, `../../..${address}`), 'utf8'))
  })
  vi.stubGlobal('fetch', request)

  // Both calls start before either has finished, so they must share one pending load: six files
  // give 6 requests, not 12.
  const [library, again] = await Promise.all([loadRecipeReferenceLibrary(), loadRecipeReferenceLibrary()])
  expect(again).toBe(library)
  expect(request).toHaveBeenCalledTimes(6)
  expect(library.missingFiles).toEqual(['SetsI11.recipe', 'SetsI13.recipe'])
  expect([...new Set(library.recipes.map(({ sourceFile }) => sourceFile.split('/').at(-1)))]).toEqual([
    'Enhancements.recipe',
    'Sets.recipe',
    'SetsI14.recipe',
    'SetsI24.recipe',
  ])
  expect(library.byFamily.get('table_reward')).toEqual([library.byName.get('Recipe_Random_Uncommon')])
  expect(library.byName.get('Tempered_Spring_A_50')?.sourceFile).toMatch(/^src\/.*\/SetsI24\.recipe$/)
})
