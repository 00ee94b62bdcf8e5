/*
 * Tests how the game's own power is opened and how a saved override is laid over it. Most cases
 * serve a small powers file, open the stock and compare models or their differences. Serving the
 * file again with other values plays a game update that came after the override was saved.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { normalizeChangeRecord } from '../changes/changeRecord.ts'
import { diffFields } from '../changes/diffFields.ts'
import type { Model } from '../changes/fieldPaths.ts'
import { serveStockFiles } from '../testStudio.ts'
import { applyOverride, copyField, openStock } from './openStock.ts'

afterEach(() => vi.unstubAllGlobals())

const AIM = { entityType: 'power', canonicalRef: 'Blaster_Ranged.Archery.Aim' } as const
const FILE = 'Blaster_Ranged_Archery.powers'

/**
 * The closing brace follows lines directly, so lines must end with a line break.
 */
const serveAim = (lines: string) =>
  serveStockFiles(new Map([[FILE, `Power ${AIM.canonicalRef}\n{\n\tName "Aim"\n${lines}}\n`]]))

test("an override keeps its own changes and no others when the game's files have changed", async () => {
  serveAim('\tDisplayName "P9000001"\n\tRange 10\n\tRadius 5\n')
  const { model } = await openStock(AIM)
  const override = { ...model, displayName: 'Bright Idea', displayNameRaw: 'Bright Idea', range: 20 }
  const record = normalizeChangeRecord({ ...AIM, override, diff: diffFields(model, override) })
  expect(applyOverride(await openStock(AIM), record)).toEqual(override)

  // The game moves Range from 10 to 12 and Radius from 5 to 6, and adds an effect. The saved
  // override still holds radius 5, but that was no change of the user's, so the result must have
  // 6.
  serveAim('\tDisplayName "P9000001"\n\tRange 12\n\tRadius 6\n\n\tAttribMod\n\t{\n\t\tScale 1\n\t}\n')
  const stock = await openStock(AIM)
  const edited = applyOverride(stock, record)
  expect(edited).toMatchObject({ displayName: 'Bright Idea', radius: 6, attribMods: [{}] })
  // before is the new 12, not the 10 from when the record was made. The match also checks the
  // length of the list, so a stale radius would fail as a third difference.
  expect(diffFields(stock.model, edited)).toMatchObject([
    { path: 'displayNameRaw', after: 'Bright Idea' },
    { path: 'range', before: 12, after: 20 },
  ])
})

test("resetting each difference restores the game's own model", async () => {
  serveAim('\tDisplayName "P9000001"\n\tRange 10\n')
  const { model } = await openStock(AIM)
  const edited: Model = { ...model, displayName: 'Bright Idea', displayNameRaw: 'Bright Idea', range: 20 }
  const paths = diffFields(model, edited).map(({ path }) => path)
  // Each step feeds its result to the next. The differences name displayNameRaw but not
  // displayName, so copying the raw field has to bring the shown name back as well.
  expect(paths.reduce((now, path) => copyField(model, now, path), edited)).toEqual(model)
})

test('a record without a stored list of differences is opened unchanged, and its differences are found', async () => {
  serveAim('\tRange 10\n')
  const stock = await openStock(AIM)
  // The served power has no effects, so this one must be reported as added. It is at index 0, and
  // the label counts from 1.
  const override = { ...stock.model, attribMods: [{ fields: { Scale: 1 } }] }
  const edited = applyOverride(stock, normalizeChangeRecord({ ...AIM, override }))
  expect(diffFields(stock.model, edited)).toMatchObject([{ label: 'Effect #1 — Scale', kind: 'added' }])
})

test('the level at which a power becomes available comes from its powerset', async () => {
  // Without an argument the helper serves its own default files, so the expected numbers depend on
  // the powerset in those.
  serveStockFiles()
  expect((await openStock(AIM)).listing).toEqual({
    unlockLevel: 7,
    minDifficulty: 2,
    maxDifficulty: 9999,
  })
})

test('a message key is never shown as the help text, whoever has made it', async () => {
  serveAim('\tDisplayShortHelp "P_MyServer_Aim"\n\tDisplayHelp "P_Archery_Aim_Help"\n')
  const { model } = await openStock(AIM)
  // The shown help is empty, while displayHelpRaw keeps the key, so it isn't lost.
  expect(model).toMatchObject({ displayShortHelp: '', displayHelp: '', displayHelpRaw: 'P_Archery_Aim_Help' })
})
