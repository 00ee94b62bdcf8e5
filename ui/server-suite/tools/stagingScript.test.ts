/*
 * Compares the script with its exact text, because one unpaired quote would end a path early.
 */
import { expect, test } from 'vitest'
import { buildStagingScript } from './stagingScript.ts'

const ROOTS = { source: 'C:\\CC', destination: 'D:\\CTD' }

test('each file has a line, and no name ends its quotes', () => {
  // The second name holds a plain quote and four typographic ones, and each must come out doubled.
  const files = [{ relativePath: 'powers/a.powers' }, { relativePath: "It's ‘all’ ‚x‛.ms" }]
  expect(buildStagingScript(files, ROOTS, 'copy')).toBe(
    `Copy-Item -LiteralPath 'C:\\CC\\powers\\a.powers' -Destination 'D:\\CTD\\powers\\a.powers' -Force
Copy-Item -LiteralPath 'C:\\CC\\It''s ‘‘all’’ ‚‚x‛‛.ms' -Destination 'D:\\CTD\\It''s ‘‘all’’ ‚‚x‛‛.ms' -Force`,
  )
  expect(buildStagingScript(files.slice(0, 1), ROOTS, 'move')).toMatch(/^Move-Item /)
})
