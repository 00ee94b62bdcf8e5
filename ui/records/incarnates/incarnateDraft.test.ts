/*
 * Tests the life of an incarnate power in a form: built from the wizard's answers, filled by a
 * preset, renamed, copied and checked. Most cases run real presets through the draft functions, so
 * a changed preset value can break an expectation here. The power for the checks is built once and
 * shared, and each case lays its change over a shallow copy.
 */
import { expect, test } from 'vitest'
import { copyNames } from '../copyNames.ts'
import { compileCheckIncarnatePower } from './incarnateChecks.ts'
import {
  applyIncarnateTemplate,
  startBlankIncarnatePower,
  buildIncarnateDraft,
  withFollowingPath,
} from './incarnateDraft.ts'
import { buildIncarnatePowerPath, incarnateZipStem, isIncarnatePowerPath } from './incarnatePath.ts'
import { type IncarnatePower, newIncarnatePower } from './incarnatePower.ts'
import { INCARNATE_POWER_PRESETS } from './incarnatePowerPresets.ts'

const PRESETS = new Map(INCARNATE_POWER_PRESETS.map(preset => [preset.key, preset]))

/**
 * Throws on an unknown key, so a renamed preset fails with a clear message instead of an undefined
 * value further on.
 */
function preset(key: string) {
  const found = PRESETS.get(key)
  if (!found) throw new Error(`There is no preset ${key}.`)
  return found
}

// Each row holds the answers (name, slot, tier, template), then the path, tier and number of
// modifiers. "abc" becomes NaN and "0" becomes 0, both falsy, so the preset's tier is used, or
// else 1. That is why "0" with `aoe_attack` gives 2, while "abc" with the unknown template "gone"
// gives 1.
test.each([
  [['Ion Judgement', 'Judgement', '1', 'judgement_click'], 'Incarnate.Judgement.Ion_Judgement', 1, 1],
  [['Ion Judgement', '', '1', ''], 'Incarnate.Slot.Ion_Judgement', 1, 0],
  [['Ion!!', 'Deep Omega', 'abc', 'gone'], 'Incarnate.Deep_Omega.Ion', 1, 0],
  [['Ion', 'Lore', '0', 'aoe_attack'], 'Incarnate.Lore.Ion', 2, 1],
  [['Ion', 'Lore', '3', 'aoe_attack'], 'Incarnate.Lore.Ion', 3, 1],
] as const)('the answers %j lead to %s', ([name, slot, tier, template], powerPath, ownTier, mods) => {
  const power = buildIncarnateDraft(name, slot, tier, template)
  // The stored slot is the cleaned one, so it equals the middle part of the path: "Deep Omega"
  // becomes `Deep_Omega`, and no slot becomes `Slot`.
  expect(power).toMatchObject({ powerPath, displayName: name, slotKey: powerPath.split('.')[1], tier: ownTier })
  expect(power.attribMods).toHaveLength(mods)
  // A draft from the wizard has no `pathFollows`, so a new display name must leave its path alone.
  expect(withFollowingPath({ ...power, displayName: 'Other' }).powerPath).toBe(powerPath)
})

test('a preset fills what nobody has said yet, and leaves the rest', () => {
  const Odd = 'kept'
  const known = { ...newIncarnatePower(), slotKey: 'Lore', tier: 3, displayName: 'Mine', fields: { Odd, Range: 1 } }
  const named = applyIncarnateTemplate({ ...known, powerPath: 'Incarnate.Lore.Own' }, preset('aoe_attack'))
  expect(named).toMatchObject({ powerPath: 'Incarnate.Lore.Own', displayName: 'Mine', slotKey: 'Lore', tier: 3 })
  // Fields of the preset win over those of the power, so Range goes from 1 to 0. `Odd` is in no
  // preset and stays.
  expect(named.fields).toMatchObject({ Odd, Range: 0, EffectArea: 'kSphere' })

  // A new power starts with tier 1, which would be kept. Tier 0 counts as unsaid, so the preset's
  // 2 gets in.
  const empty = applyIncarnateTemplate({ ...newIncarnatePower(), tier: 0 }, preset('aoe_attack'))
  expect(empty).toMatchObject({ slotKey: 'Judgement', tier: 2, displayName: 'Void Radial Judgement' })
  // The path was empty before the preset, so it was made from the names and still follows them.
  expect(withFollowingPath({ ...empty, displayName: 'Ion' }).powerPath).toBe('Incarnate.Judgement.Ion')
  expect(startBlankIncarnatePower(named)).toMatchObject({
    powerPath: 'Incarnate.Lore.NewPower',
    displayName: '',
    tier: 1,
  })
})

test('what is laid over a power is its own from then on', () => {
  const power = applyIncarnateTemplate(newIncarnatePower(), preset('judgement_click'))
  // Writes into the modifiers on purpose. If they were shared with the preset, its Scale of 4
  // would turn into 99 for later powers too.
  for (const mod of power.attribMods) mod.fields.Scale = 99
  expect(preset('judgement_click').power.attribMods[0]?.fields.Scale).toBe(4)
})

// Outer spaces are ignored, but case counts and at least two parts must follow `Incarnate`. A dot
// at the end leaves an empty part, which is refused.
test.each([
  [' Incarnate.Alpha.Spiritual ', true],
  ['Incarnate.Judgement.Ion.Core', true],
  ["Incarnate.Judgement.X-Ray's_Core", true],
  ['incarnate.Alpha.Spiritual', false],
  ['Incarnate.Judgement', false],
  ['Incarnate.Judgement.Ion Core', false],
  ['Incarnate.Judgement.', false],
])('%j is a path: %s', (path, isPath) => {
  expect(isIncarnatePowerPath(path)).toBe(isPath)
})

test('names that say nothing still make a path and an archive', () => {
  expect(buildIncarnatePowerPath('', '!')).toBe('Incarnate.Slot.NewPower')
  // The word appears twice because the stem puts its own prefix before the whole path.
  expect(incarnateZipStem({ powerPath: 'Incarnate.Judgement.Ion' })).toBe('incarnate_incarnate_judgement_ion')
  expect(incarnateZipStem({})).toBe('incarnate_incarnate_power')
})

const ION = { powerPath: 'Incarnate.Judgement.Ion', displayName: 'Ion' }
/**
 * Differs from the expected copy of `ION` only in case, so the second row below shows that such
 * names count as taken.
 */
const COPY = { powerPath: 'Incarnate.Judgement.ION_copy', displayName: 'ion copy' }

// The last row has no path or name: the path falls back to `Incarnate.Lore.Power`, and the shown
// name is made from `Power_Copy`, hence the double "Copy".
test.each([
  [ION, [ION], 'Incarnate.Judgement.Ion_Copy', 'Ion Copy'],
  [ION, [ION, COPY], 'Incarnate.Judgement.Ion_Copy_2', 'Ion Copy 2'],
  [{ slotKey: 'Lore' }, [], 'Incarnate.Lore.Power_Copy', 'Power_Copy Copy'],
])('the copy of %j beside %j', (power, stored, name, displayName) => {
  expect(copyNames('IncarnatePower', power, stored)).toEqual({ name, displayName })
})

/**
 * Has names, a path, an icon and one modifier, but no help texts, so by itself it gives one
 * warning and no errors.
 */
const SOUND = applyIncarnateTemplate(newIncarnatePower(), preset('proc_style'))
const mod = (fields: object) => ({
  blockType: 'AttribMod' as const,
  fields: { ...fields },
  extras: { unknownFields: {} },
})

// A change replaces a whole property. A row with its own `fields` therefore also loses the icon,
// which brings warnings that the row doesn't list.
test.each<[change: Partial<IncarnatePower>, said: string[]]>([
  [{}, ['warning fields.DisplayShortHelp']],
  [{ slotKey: ' ', displayName: '', powerPath: ' ' }, ['error slotKey', 'error displayName', 'error powerPath']],
  [{ powerPath: 'Incarnate.Alpha' }, ['error powerPath']],
  [{ fields: { Range: -5, Accuracy: -1, Radius: 'wide', Arc: '' } }, ['error fields.Range', 'error fields.Radius']],
  [
    {
      attribMods: [
        mod({ Name: 'A', Attrib: 'kHeal', Type: 'kMagnitude', Scale: '' }),
        mod({ Name: 'B', Type: 'C', Scale: 'x' }),
      ],
    },
    ['error attribMods[1].fields.Attrib', 'error attribMods[1].fields.Scale'],
  ],
  [{ attribMods: [] }, ['warning attribMods']],
  [{ fields: { IconName: 'a', DisplayHelp: 'See https://example' } }, ['warning fields.DisplayHelp']],
])('of a power with %j the form says %j', (change, said) => {
  const issues = compileCheckIncarnatePower({ ...SOUND, ...change })
  // Warnings may be more than the listed ones, but the number of errors must match exactly, so an
  // unexpected error fails the test.
  expect(issues.map(({ severity, field }) => `${severity} ${field}`)).toEqual(expect.arrayContaining(said))
  expect(issues.filter(({ severity }) => severity === 'error')).toHaveLength(
    said.filter(line => line.startsWith('error')).length,
  )
})
