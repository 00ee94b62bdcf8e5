/*
 * Checks the way from the wizard's answers to an open editor: the address that the answers
 * produce, the mechanic that is built from such a query, and the list of classes offered as gates.
 */
import { beforeAll, expect, test } from 'vitest'
import { completionRoute } from '#ui/kit/wizard/wizardConfig.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { listClassGates } from './classGates.ts'
import { startMechanic } from './mechanicEditor.tsx'
import { INHERENT_POWER_WIZARD } from './wizard.ts'

// The stock classes must be there before the tests run, since a custom class is left out when its
// name matches one of them.
beforeAll(loadArchetypeCatalog)

/**
 * The keys are both the wizard's answer keys and the query names that startMechanic reads, so one
 * object serves both tests.
 */
const FRENZY = {
  displayName: 'Battle Frenzy',
  scope: 'archetype',
  classGate: 'Class_Brute',
  template: 'archetype-meter',
  tuning: 'buffScale:0.03',
}

// The second case still holds a class gate, which the powerset scope must drop, and its empty
// tuning must not appear. In the third no scope was answered: the address gets the default
// "archetype", but the class gate is left out.
test.each([
  [
    FRENZY,
    'displayName=Battle+Frenzy&internalName=Battle_Frenzy&scope=archetype&classGate=Class_Brute&template=archetype-meter&tuning=buffScale%3A0.03',
  ],
  [
    { ...FRENZY, scope: 'powerset', powerGate: 'A.B.C', tuning: '' },
    'displayName=Battle+Frenzy&internalName=Battle_Frenzy&scope=powerset&powerGate=A.B.C&template=archetype-meter',
  ],
  [{ classGate: 'Class_Brute' }, 'displayName=&internalName=&scope=archetype'],
])('the answers %j open the editor with %s', (answers, query) => {
  expect(completionRoute(INHERENT_POWER_WIZARD, answers)).toBe(`/CreateInherentPower?tab=mechanics&${query}`)
})

test('the editor opens with the chain that was asked for', () => {
  const { mechanic } = startMechanic(new URLSearchParams(FRENZY))
  expect(mechanic).toMatchObject({ name: 'Battle_Frenzy', nameFollows: true, parameters: { buffScale: 0.03 } })
  // The tuned 0.03 has to reach the generated expression, not just the stored parameters.
  expect(mechanic.powers[1]?.attribMods[0]?.magnitudeExpr).toBe('kRage source> 0.03 *')
  expect(startMechanic(new URLSearchParams({ scope: 'everyone', template: 'none' }))).toMatchObject({
    scope: '',
    templateId: 'none',
    mechanic: { powers: [] },
  })
})

test("one's own classes go by the names of their files, unless a stock class has that name", () => {
  // Only the first name should survive: "brute" clashes with the stock Class_Brute, and a single
  // space gives no usable name. The heading directly before the one entry shows that the others
  // are gone.
  const own = ['Night Owl!', 'brute', ' '].map(name => ({ ...newArchetype(name), displayName: name }))
  expect(listClassGates(own).slice(-2)).toEqual([
    { value: 'own', label: 'Your archetypes', disabled: true },
    { value: 'Class_Night_Owl', label: 'Night Owl! (custom)' },
  ])
})
