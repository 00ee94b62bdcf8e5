/*
 * Checks the text and records that inherent mechanics and inherent powers are turned into. The
 * cases cover modifier and power blocks, the spec for changed attacks, the list of exported files,
 * the message table and the conversion of an inherent power. Several of them feed in blank,
 * repeated or odd values to pin down which lines are then left out.
 */
import { expect, test } from 'vitest'
import { newInherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { createAttribModRecord } from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import { createPowerRecord } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { buildInherentMechanicExports } from './inherentMechanicFiles.ts'
import { inherentPowerRecord } from './inherentPowerRecord.ts'
import { serializeAttribModBlock, serializeInherentPowerBlock } from './mechanicBlocks.ts'
import { collectInherentMessages } from './mechanicMessages.ts'
import { buildStackInjectionForPowerset } from './stackInjection.ts'

/**
 * The extra fields include a `Suppress` that clashes with the list above it and a `Blank` of one
 * space. Neither may show up as a line of its own.
 */
const mod = createAttribModRecord({
  suppress: ['Attacked 5 Always', 'Held 5 Always'],
  continuingFX: 'Glow\n.fx',
  extraFields: { Zeta: true, Alpha: 1, Suppress: 'twice', Blank: ' ' },
})

test('each silencing event has a line, and carried fields follow in order', () => {
  // The expected text runs up to the closing brace, so nothing may follow `Zeta`. It also shows
  // the line break in `Glow` turned into a space, `true` written as `kTrue`, and `Alpha` sorted
  // before `Zeta`.
  expect(serializeAttribModBlock(mod)).toContain(`		StackType            kReplace
		Suppress             Attacked 5 Always
		Suppress             Held 5 Always
		ContinuingFX         Glow .fx
		Alpha                1
		Zeta                 kTrue
	}
`)
})

test('an emptied number box leaves its line out', () => {
  expect(serializeAttribModBlock(createAttribModRecord({ scale: Number.NaN }))).not.toContain('Scale')
})

test('a path keeps its backslashes and is included as it is', () => {
  // The outer spaces are trimmed. `VisualFX` is quoted and has its inner quotes escaped, while
  // `include` takes the bare path.
  const block = serializeInherentPowerBlock(createPowerRecord({ name: 'A', visualFX: ' menu\\FX\\a "Glow".pfx ' }))
  expect(block).toContain(String.raw`	VisualFX             "menu\FX\a \"Glow\".pfx"
	include              menu\FX\a "Glow".pfx
`)
})

test('what is added to the attacks of a powerset names only what it has', () => {
  const injection = {
    counterPath: '',
    attribMod: createAttribModRecord({ ...mod, name: '', applicationType: '' }),
    highlightEval: null,
    mode: 'fragment',
    targetPowerNames: ['Blast'],
  } as const
  // The powerset is the gate without its last part, so `A.B.C` gives `A.B`.
  const spec = buildStackInjectionForPowerset({ powerGate: 'A.B.C', injection })
  expect(spec).toMatchObject({ targetPowerset: 'A.B', targetPowerNames: ['Blast'], highlightRing: null })
  // The name is blank here, so no key for it may come before `Table`.
  expect(Object.keys(spec?.attribModFields ?? {}).slice(0, 3)).toEqual(['Table', 'Aspect', 'Attrib'])
  // In a spec the events share one value, joined by a bar, whereas a written block has one line
  // for each.
  expect(spec?.attribModFields.Suppress).toBe('Attacked 5 Always | Held 5 Always')
  expect(buildStackInjectionForPowerset({ injection: null })).toBeNull()
})

test('a mechanic without powers still makes its four files', () => {
  const files = buildInherentMechanicExports({ name: 'Empty' })
  expect(files.map(({ filename }) => filename)).toEqual([
    'Inherent_Inherent.powers',
    'Inherent.powersets',
    'Player_Inherent.categories',
    'Player_Inherent.ms',
  ])
  // With no powers there are no messages, so the table ends right after its language heading.
  expect(files[3]?.content).toMatch(/\[en-us\]\n$/)
})

test('a key that comes up again keeps its first text', () => {
  // Both powers use the key `Shared`, the first for a help text and the second for its name. The
  // first one read wins, so the key holds `Help`.
  const powers = [
    createPowerRecord({ name: 'One', displayTargetHelpKey: 'Shared' }),
    createPowerRecord({ name: 'Two', displayNameKey: 'Shared' }),
  ]
  expect(collectInherentMessages(powers, 'Name', 'Help').get('Shared')).toBe('Help')
})

// Each row has a change to a new power and the part of the record it must lead to. Without an area
// a radius of 5 becomes 0, while a cone keeps its radius and its target limit. An unknown type is
// kept only if it begins with `k`, so `Boost` falls back to `kAuto`.
test.each([
  [{ effectType: 'Passive' }, { type: 'kAuto', activatePeriod: 100, radius: 0, maxTargetsHit: null }],
  [
    { effectType: 'Click', radius: 5 },
    { type: 'kClick', activatePeriod: 0, effectArea: 'kCharacter', radius: 0 },
  ],
  [{ effectType: 'kBoost' }, { type: 'kBoost' }],
  [{ effectType: 'Boost' }, { type: 'kAuto' }],
  [
    { targetType: 'Cone', radius: 5, maxTargets: 3 },
    { effectArea: 'kCone', radius: 5, maxTargetsHit: 3, target: 'kFoe' },
  ],
  [{ targetType: 'kRobot' }, { target: 'kCaster' }],
])('an inherent power with %j becomes %j', (change, expected) => {
  expect(inherentPowerRecord({ ...newInherentPower('Rust'), ...change })).toMatchObject(expected)
})
