/*
 * Tests the checks of inherent mechanics, mostly by spoiling a mechanic that is known to be good.
 * The first test establishes that each template passes without a single remark. The cases after it
 * change copies of such mechanics and compare the complete list of issues, so an additional
 * message fails as surely as a missing one. The last two tests cover the expression check alone
 * and the comparison of a mechanic with its exported files.
 */
import { beforeAll, expect, test } from 'vitest'
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import { toInherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { createAttribModRecord } from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import { createPowerRecord, type PowerRecord } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import {
  createMechanicFromTemplate,
  MECHANIC_TEMPLATES,
} from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { loadStockPowerPaths } from '#ui/reference/stockPowerPaths.ts'
import { buildDeployabilityReport } from '../../report/buildDeployabilityReport.ts'
import { validateExportStructure } from '../validateExportStructure.ts'
import { validateDefExpression } from './validateDefExpression.ts'
import { validateInherentMechanic } from './validateInherentMechanic.ts'

// The gate checks look things up in these lists without waiting, so both must be loaded before a
// test runs. The mechanics below are built earlier still, while the file is being read, and so
// can't depend on the lists.
beforeAll(() => Promise.all([loadArchetypeCatalog(), loadStockPowerPaths()]))

/**
 * Both gates are passed whatever the template is, so one helper serves the scopes of archetype and
 * powerset alike.
 */
const fromTemplate = (templateId: string) =>
  createMechanicFromTemplate({
    templateId,
    name: 'Spark',
    displayName: 'Spark',
    classGate: 'Class_Brute',
    powerGate: 'Blaster_Ranged.Archery.Snap_Shot',
  })

// Even informational remarks are ruled out. This is the ground for the cases below: what they
// report must come from their own change.
test.each(MECHANIC_TEMPLATES.map(({ id }) => id))('%s as it comes has nothing wrong with it', id => {
  const report = buildDeployabilityReport('InherentMechanic', toInherentMechanicRecord(fromTemplate(id)))
  expect(report.issues).toEqual({ critical: [], warning: [], informational: [] })
  expect(report.missingCompanionFiles).toEqual([])
  expect(report.contract?.suiteKey).toBe('inherentPower')
})

const meter = fromTemplate('archetype-meter')
const stacks = fromTemplate('powerset-stacks')
const click = fromTemplate('mode-click')

/**
 * Returns a copy, because several cases share the same mechanics and a change in place would leak
 * from one to the next. A name that no power has changes nothing and raises no error, so a
 * misspelt one shows up only as issues that fail to appear.
 */
const changed = (mechanic: InherentMechanic, name: string, change: Partial<PowerRecord>) => ({
  ...mechanic,
  powers: mechanic.powers.map(power => (power.name === name ? { ...power, ...change } : power)),
})
/**
 * A universal mechanic needs no gate, and its chain is the single power "A". That leaves only the
 * issues of the changed fields.
 */
const passive = (change: Partial<PowerRecord>) =>
  changed(
    createMechanicFromTemplate({ templateId: 'simple-passive', scope: 'universal', name: 'A', displayName: 'A' }),
    'A',
    change,
  )
/**
 * Replaces all effects of the power with one, which is therefore "AttribMod #1" in the messages.
 */
const passiveMod = (change: Parameters<typeof createAttribModRecord>[0]) =>
  passive({ attribMods: [createAttribModRecord(change)] })

const COUNTER = 'Temporary_Powers.Temporary_Powers.Archery_Spark'

// The issues are listed in the order in which the checks run. Some changes set off two checks at
// once: "(a" is unbalanced and also no known token. The counter with "spark" in its path keeps its
// name, yet counts as missing, since the chain rule compares paths exactly; its lack of a cap is a
// second error. Duplicate paths, on the other hand, are found regardless of letter case. The meter
// cut down to its first power keeps its builder, so only the buff and the dampen are missed.
test.each<[what: string, mechanic: InherentMechanic, issues: string[]]>([
  [
    'names that no file can have',
    { ...meter, name: 'My Spark', displayName: '', powers: [] },
    [
      'error: Inherent power name "My Spark" must be a def-safe identifier (letters, digits, underscores).',
      'warning: Inherent power has no display name; .ms strings will fall back to the internal name.',
      'error: Inherent power has no component powers.',
    ],
  ],
  [
    "a class of one's own",
    { ...meter, classGate: 'Class_Night_Owl' },
    ['warning: "Class_Night_Owl" is neither a class of the game nor one of yours.'],
  ],
  [
    'a class in another form',
    { ...meter, classGate: 'class_Brute' },
    ['error: classGate "class_Brute" must be a canonical Class_<n> token.'],
  ],
  [
    'a gate of two parts',
    { ...stacks, powerGate: 'Kinetic_Assault.Kinetic_Bolt', parameters: { counterName: 'Archery_Spark' } },
    ['error: powerGate "Kinetic_Assault.Kinetic_Bolt" must be a full Category.Set.Power path.'],
  ],
  [
    'another scope than its template has',
    { ...meter, scope: 'universal' },
    ['error: Template "Archetype Meter" does not support scope "universal" (supports: archetype).'],
  ],
  [
    'a meter that has only its builder',
    { ...meter, powers: meter.powers.slice(0, 1) },
    [
      'error: Meter chain is missing the conversion buff "Spark_Buff".',
      'error: Meter chain requires a dampen power "Spark_Dampen" (meter needs builder + dampen).',
    ],
  ],
  [
    'a payoff that can be clicked at any time, and no mode that leads to it',
    changed(changed(click, 'Spark', { modesRequired: null }), 'Spark_Mode', { attribMods: [] }),
    [
      'error: Payoff power "Spark" must set ModesRequired (mode + click + threshold).',
      'error: Mode setter "Spark_Mode" needs a kSetMode mod gated by a meter threshold Requires.',
    ],
  ],
  [
    'a counter in another letter case, without a cap',
    changed(stacks, 'Archery_Spark', { path: COUNTER.replace('Spark', 'spark'), numAllowed: null }),
    [
      `error: Stacks chain is missing the stack counter power "${COUNTER}".`,
      'error: Stack counter "Temporary_Powers.Temporary_Powers.Archery_spark" must set NumAllowed (>= 1).',
    ],
  ],
  [
    'two powers under one path',
    { ...meter, powers: [...meter.powers, createPowerRecord({ name: 'x', path: 'inherent.inherent.spark_buff' })] },
    [
      'warning: Power "inherent.inherent.spark_buff" is neither Inherent.* nor Temporary_Powers.* — mechanic chains canonically live in those families.',
      'error: Duplicate power path "inherent.inherent.spark_buff" in chain.',
    ],
  ],
  [
    'a power with values that the game refuses',
    passive({ type: 'kBoost', numAllowed: 0, buyRequires: '(a', highlightEval: 'isPvPMap?' }),
    [
      'error: Power "Inherent.Inherent.A" has invalid Type "kBoost" (expected one of kAuto, kClick, kToggle).',
      'error: Power "Inherent.Inherent.A" NumAllowed must be >= 1 for stack counters (got "0").',
      'error: Power "Inherent.Inherent.A" buyRequires has unbalanced parentheses: "(a"',
      'warning: Power "Inherent.Inherent.A" buyRequires token #1 is not recognized def grammar: "(a"',
      'warning: Power "Inherent.Inherent.A" highlightEval token #1 is not recognized def grammar: "isPvPMap?"',
    ],
  ],
  [
    'an effect without what its kind needs',
    passiveMod({ aspect: '', type: 'kExpression', stackType: 'kPile', attrib: 'kGrantPower', suppress: [''] }),
    [
      'error: AttribMod #1 of "A" is missing required sub-field "aspect".',
      'warning: AttribMod #1 of "A" uses non-standard StackType "kPile".',
      'error: AttribMod #1 of "A" is Type kExpression but has no MagnitudeExpr.',
      'error: AttribMod #1 of "A" grants a power (kGrantPower) but has no Reward target.',
      'warning: AttribMod #1 of "A" Suppress expression is empty.',
    ],
  ],
])('%s', (_, mechanic, issues) => {
  // Severity and text are joined into one string, so that a change of either is noticed.
  expect(validateInherentMechanic(mechanic).map(({ severity, message }) => `${severity}: ${message}`)).toEqual(issues)
})

// Blank text gives one warning and no further checks. In ") (" the signs are as many of each kind
// but in the wrong order, and both are unknown tokens as well. In "( kRage )" the parentheses
// balance, but standing alone they are tokens #1 and #3 and not recognized, while kRage passes.
test.each([
  [' ', ['Requires expression is empty.']],
  [') (', ['Requires has unbalanced parentheses: ") ("', /#1/, /#2/]],
  ['( kRage )', [/#1/, /#3/]],
  ['"a', ['Requires has unbalanced quotes: ""a"', /#1/]],
])('the expression %j is judged', (expression, messages) => {
  const found = validateDefExpression(expression).map(({ message }) => message)
  // Plain strings must match in full. The patterns ask only for the token's number, which counts
  // from 1.
  expect(found).toEqual(
    messages.map(message => (typeof message === 'string' ? message : expect.stringMatching(message))),
  )
})

test('files that lack a power of the chain are found out', () => {
  // The space is the fault here: an entry in the powerset file is read as one path without spaces,
  // so the written line is not recognized as a registration.
  const broken = changed(stacks, 'Spark_Status', { path: 'Inherent.Inherent.Spark Status' })
  const { errors } = validateExportStructure('InherentMechanic', toInherentMechanicRecord(broken)).summary
  // Other errors may accompany this one, for instance about the path itself, so the test asks only
  // that it is among them.
  expect(errors.map(({ message }) => message)).toContain(
    'Inherent.powersets fragment does not register Inherent.Inherent.Spark Status.',
  )
})
