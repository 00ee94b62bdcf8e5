/*
 * Runs runCompileCheck on a table of records and compares the issues, each flattened to "group /
 * field: message", with the expected list. Before each row the storage is filled with a temporary
 * power, an incarnate power and a powerset, which the rows about duplicates and paths collide
 * with. The comparison includes the order of the issues, so moving a check within runCompileCheck
 * can break rows here.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { newIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { runCompileCheck } from './runCompileCheck.ts'

beforeEach(() => {
  // Keeps console.warn quiet during the runs; no row looks at what is logged.
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  openTestStorage()
  const store = storageManager.localProvider
  // Has the same id as GLOVE, so the first row meets its own stored copy and must not be told that
  // its names are taken.
  store.create('TemporaryPower', { ...newTemporaryPower('Glove'), id: 'glove', displayName: 'EMP Glove' })
  // Compared by its path: 'Incarnate.Judgement.ION' clashes with this one because letter case is
  // ignored. The display name 'Boost' is shared with two rows on purpose of the rule that
  // incarnate powers get no warning for a repeated display name.
  store.create('IncarnatePower', { ...newIncarnatePower(), powerPath: 'Incarnate.Judgement.Ion', displayName: 'Boost' })
  // Its path comes out as Blaster_Ranged.Fire, the one that the row with the name 'Some.Fire' and
  // the style 'Ranged' runs into.
  store.create('Powerset', {
    ...newPowerset('Fire'),
    id: 'fire',
    displayName: 'Blaze',
    archetypeTarget: 'Blaster',
    type: 'Primary',
  })
})

const GLOVE = { ...newTemporaryPower('Glove'), id: 'glove', displayName: 'EMP Glove', icon: 'glove.tga' }
/**
 * A powerset that passes by itself. Rows spread it and override a few fields, so the issues they
 * expect come from those overrides.
 */
const SET = { id: 'new', name: 'Ice', displayName: 'Ice', archetypeTarget: 'Blaster', type: 'Primary', icon: 'i.tga' }

// Issues are expected in the order of required names, duplicates, content, values, files. One
// fault can show up twice: without an archetype, checkContent reports the failed naming rule with
// a prefix, and checkFiles then reports the same message without it. The Symbol row has an empty
// field because the failure names neither a file nor a field, and its group is the fallback of
// checkFiles.
test.each<[rule: string, type: string, record: object, issues: string[]]>([
  ['a sound power, stored under the same id', 'TemporaryPower', GLOVE, []],
  [
    'a power without an icon',
    'TemporaryPower',
    { ...GLOVE, icon: '' },
    ['Missing Assets / icon: No icon set for this power.'],
  ],
  [
    'names that another power has, whatever their letter case',
    'TemporaryPower',
    { ...GLOVE, id: 'new', name: 'glove', displayName: 'emp glove' },
    [
      'Duplicate Names / name: The name "glove" is already used by another entry. Please choose a unique name.',
      'Duplicate Names / displayName: Display name "emp glove" is already used by "Glove". This may confuse players.',
    ],
  ],
  [
    'no names at all, and a faulty value',
    'NPC',
    { model: 'm', level: 99 },
    [
      'Required Fields / name: Internal name (name) is missing.',
      'Required Fields / displayName: Display name is missing.',
      'Out-of-Range Values / name: Internal name is required.',
      'Out-of-Range Values / level: NPC level 99 is outside the typical range of 1–54.',
    ],
  ],
  [
    'a value that the writer cannot take',
    'TemporaryPower',
    { ...GLOVE, usageTime: Symbol('made up') },
    ['Structural Validation / : Cannot convert a Symbol value to a number'],
  ],
  [
    'an incarnate power has a path and no name',
    'IncarnatePower',
    { powerPath: 'Incarnate.Alpha.Boost', displayName: 'Boost' },
    [],
  ],
  ['an animation is named like its file', 'Animation', { name: 'Fire-Blast', displayName: 'Blast', fields: {} }, []],
  [
    'a path that another incarnate power has',
    'IncarnatePower',
    { powerPath: 'Incarnate.Judgement.ION', displayName: 'Boost' },
    [
      'Duplicate Names / powerPath: The name "Incarnate.Judgement.ION" is already used by another entry. Please choose a unique name.',
    ],
  ],
  [
    'a powerset whose only power has no animation',
    'Powerset',
    { ...SET, powers: [{ name: 'Flares', animation: '' }] },
    [],
  ],
  [
    'a powerset whose files would take the place of another',
    'Powerset',
    { ...SET, name: 'Some.Fire', style: 'Ranged', icon: '', powers: [{ name: 'Flares', animation: '   ' }] },
    [
      'Required Fields / name: Internal name can only use letters, numbers, and underscores.',
      'Naming & Path Rules / name: Powerset path collision: Blaster_Ranged.Fire already exists on "Blaze".',
      'Missing Assets / powers[0].animation: Power "1": Animation reference is blank.',
      'Missing Assets / icon: No icon set for this powerset.',
      'Out-of-Range Values / name: Powerset: Internal name can only use letters, numbers, and underscores.',
    ],
  ],
  [
    'a powerset that nobody can place',
    'Powerset',
    { ...SET, archetypeTarget: '' },
    [
      'Naming & Path Rules / archetypeTarget/style/name: Powerset naming rule failed: Choose a supported archetype for deterministic export naming.',
      'Naming & Path Rules / archetypeTarget/style/name: Choose a supported archetype for deterministic export naming.',
    ],
  ],
])('%s', async (_, type, record, issues) => {
  const found = await runCompileCheck(type, record)
  // Groups whose names end in "Structure" or "Linkage" are left out of the comparison; "Structural
  // Validation" does not match and stays. Severity is not compared, so a change from error to
  // warning would go unnoticed here.
  expect(
    found
      .filter(({ group }) => !/Structure$|Linkage$/.test(group))
      .map(({ group, field, message }) => `${group} / ${field}: ${message}`),
  ).toEqual(issues)
})
