import { expect, test } from 'vitest'
import { newInspiration } from '../inspirations/inspiration.ts'
import { splitIssuesBySeverity, validateEditorEntity } from './editorChecks.ts'
import { validateInternalName } from './internalName.ts'

const SPACES = 'Internal name cannot contain spaces — use underscores instead (e.g. Fire_Blast).'

test.each([
  ['   ', 'Internal name is required.'],
  [undefined, 'Internal name is required.'],
  ['Fire Blast', SPACES],
  ['Fire\tBlast', SPACES],
  ['fire-blast', 'Internal name can only use letters, numbers, and underscores.'],
  ['Fée', 'Internal name can only use letters, numbers, and underscores.'],
  ['1Fire', 'Internal name must start with a letter, not a number.'],
  ['_Fire', undefined],
  ['Fire_Blast2', undefined],
])('the name %j', (name, error) => {
  expect(validateInternalName(name)).toEqual(error ? { ok: false, error } : { ok: true })
})

const NAMED = { name: 'Fire' }
const HIT_POINTS = 'error hitPoints: Archetype: Hit points must be greater than 0.'
const LEVEL = 'error powers[0].unlockLevel: Power: Unlock level (Available) must be between -1 and 50.'
const power = (fields: object) => ({ ...NAMED, powers: [{ ...NAMED, ...fields }] })

test.each<[type: string, record: object, issues: string[]]>([
  [
    'Powerset',
    power({ rechargeTime: -1, accuracy: 5.01, available: 51, level: 3 }),
    [
      'error powers[0].rechargeTime: Power: Recharge time cannot be negative.',
      'warning powers[0].accuracy: Power: Accuracy of 5.01 is unusually high (typical range is 0.8–1.2).',
      LEVEL,
    ],
  ],
  ['Powerset', power({ accuracy: 5, rechargeTime: 3600, unlockLevel: -1, enduranceCost: null }), []],
  ['Powerset', power({ unlockLevel: -2 }), [LEVEL]],
  ['Powerset', power({ unlockLevel: 'later' }), []],
  [
    'Powerset',
    power({ displayVictimHit: 'Burnt! :}' }),
    [
      'warning powers[0].displayVictimHit: Power: A single brace in a text can end its block early in definition files.',
    ],
  ],
  [
    'Powerset',
    { powers: [{ name: 'a b', displayName: 'Blaze' }, {}] },
    [
      `error powers[0].name: Power "Blaze": ${SPACES}`,
      'error powers[1].name: Power "#2": Internal name is required.',
      'error name: Powerset: Internal name is required.',
    ],
  ],
  [
    'Powerset',
    { ...NAMED, powers: [NAMED, { name: 'Ice' }, { name: 'fire', displayName: 'Blaze' }] },
    ['error powers[2].name: Power "Blaze": The internal name is that of power 1 too. Give each power its own.'],
  ],
  [
    'Powerset',
    { ...NAMED, powers: [NAMED, { name: 'Fire_', displayName: 'Blaze' }] },
    ['error powers[1].name: Power "Blaze": The internal name is that of power 1 too. Give each power its own.'],
  ],
  [
    'Powerset',
    { ...NAMED, powers: [] },
    ['warning powers: This powerset has no powers. Consider adding at least one before exporting.'],
  ],
  ['Powerset', NAMED, []],
  ['Archetype', { ...NAMED, hitPoints: 100, maxHitPoints: 100, damageScale: 10 }, []],
  ['Archetype', { ...NAMED, hitPoints: '' }, [HIT_POINTS]],
  ['Archetype', { ...NAMED, hitPoints: NaN }, [HIT_POINTS]],
  [
    'Archetype',
    { ...NAMED, hitPoints: 100, maxHitPoints: 99, damageScale: '10.5' },
    [
      'error maxHitPoints: Archetype: Max hit points cannot be less than base hit points.',
      'warning damageScale: Archetype: Damage scale of 10.5 is very high. Typical range is 0.5–2.0.',
    ],
  ],
  ['TemporaryPower', { ...NAMED, rechargeTime: '', duration: -1 }, ['error duration: Duration cannot be negative.']],
  ['InherentPower', { ...NAMED, duration: -1 }, []],
  ['NPC', { ...NAMED, level: 54 }, []],
  ['NPC', { ...NAMED, level: 0 }, ['warning level: NPC level 0 is outside the typical range of 1–54.']],
  [
    'Salvage',
    { Name: 'S_Cog', SellAmount: '1,000', MaxInventoryAmount: '50' },
    ['warning SellAmount: The server reads "1,000" as a number: write digits only.'],
  ],
  ['IncarnatePower', {}, []],
  ['constructor', {}, []],
])('%s %j', (type, record, issues) => {
  expect(
    validateEditorEntity(type, record).map(({ severity, field, message }) => `${severity} ${field}: ${message}`),
  ).toEqual(issues)
})

const CANONICAL = /not one of the canonical dual combinations/
const SHARED = (keys: string) => expect.stringContaining(`modify the same attribute (${keys})`)
const toHit = { aspect: 'kCur', attrib: 'kToHit' }

test.each<[change: object, issues: unknown[]]>([
  [{ effectTypes: ['healing', 'endurance'] }, []],
  [{ effectTypes: undefined, effectType: 'healing' }, []],
  [{ effectTypes: [] }, ['Select at least one effect family.']],
  [{ tier: 'Huge' }, ['Tier must be Small, Medium, or Large.']],
  [
    { effectTypes: ['healing', 'damage', 'defense'] },
    ['Canonical dual inspirations combine exactly two effects — pick at most 2.'],
  ],
  [{ effectTypes: ['custom'] }, ['Custom effect type needs at least one AttribMod.']],
  [
    { effectTypes: ['custom', 'accuracy'], attribMods: [toHit] },
    [expect.stringMatching(CANONICAL), SHARED('kCur:kToHit')],
  ],
  [
    { effectTypes: ['breakFree', 'mezProtection'] },
    [expect.stringMatching(CANONICAL), expect.stringMatching(/\((kCur:k\w+, ){3}…\)/)],
  ],
  [
    { attribMods: [toHit, { attrib: ' ' }] },
    [
      'AttribMod #2: Attrib is required (e.g., kHeal, kToHit).',
      'AttribMod #2: Aspect is required (e.g., kAbs, kCur, kRes, kStr).',
    ],
  ],
])('an inspiration with %j', (change, issues) => {
  const found = validateEditorEntity('Inspiration', { ...newInspiration('Tonic'), ...change })
  expect(found.map(({ message }) => message)).toEqual(issues)
})

test('issues are split by severity', () => {
  const issues = validateEditorEntity('Archetype', { hitPoints: 0, damageScale: 11 })
  expect(splitIssuesBySeverity(issues)).toEqual({
    errors: issues.slice(0, 2),
    warnings: issues.slice(2),
    hasErrors: true,
    hasWarnings: true,
  })
})
