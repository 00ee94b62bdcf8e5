/*
 * Tests how a new class is made from a stock class, how its file is previewed, and what a change
 * of base, faction or restrictions does to it. The stock class comes from the real catalog, loaded
 * once before the tests. It is shared, so a test that needs a different header makes a copy of it.
 */
import { beforeAll, expect, test } from 'vitest'
import { type ArchetypeRecord, newArchetype } from '#ui/records/archetypes/archetype.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { toArchetypeInternalName, toPowersetInternalName } from '#ui/records/identifier.ts'
import { getArchetypeById, loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { applyBaseArchetype, chooseFaction } from '../builder/chooseBase.ts'
import { createArchetypeWorkspace, orderRestrictions, previewDef } from './archetypeWorkspace.ts'

let blaster: ArchetypeCatalogEntry
// The catalog has to be loaded before the lookup. If it lacks this id, blaster stays unset and the
// tests that read it fail.
beforeAll(async () => {
  await loadArchetypeCatalog()
  const found = getArchetypeById('PC_Blaster')
  if (found) blaster = found
})

/**
 * The factor 0 means no stat overrides, so tests that are not about hit points start without them.
 * The constant type keeps mode as 'template' and not just any string.
 */
const START = {
  displayName: 'Psi Eye',
  internalName: 'Psi_Eye',
  faction: 'Villain',
  mode: 'template',
  hpScale: 0,
} as const

// For an archetype the apostrophe becomes an underscore, and neighbouring separators become one.
// For a powerset the apostrophe is dropped and each separator counts, so the three characters of '
// _ ' give three underscores.
test.each([
  ["Storm's Eye", 'Storm_s_Eye', 'Storms_Eye'],
  [' Fire _ Blast! ', 'Fire_Blast', 'Fire___Blast'],
  ['!?', '', ''],
])('%j is %j for an archetype and %j for a powerset', (name, archetype, powerset) => {
  expect([toArchetypeInternalName(name), toPowersetInternalName(name)]).toEqual([archetype, powerset])
})

test.each([
  [1.25, 1.25],
  [1, undefined],
  [0, undefined],
  [-2, undefined],
  [NaN, undefined],
])('hit points times %d', (hpScale, factor) => {
  const { statOverrides } = createArchetypeWorkspace({ ...START, hpScale }, blaster)
  const inherited = blaster.attribTables.AttribMaxTable?.HitPoints ?? []
  // Without a factor the expected value is undefined, which is also what the optional chain gives
  // for null overrides.
  expect(statOverrides?.attribMaxTable?.HitPoints).toEqual(factor && inherited.map(value => value * factor))
})

test.each([
  ['Kheldian, Hero, Custom', 'Kheldian, Hero, Custom', 'Hero, Kheldian, Custom'],
  ['Kheldian, Custom, Villain', 'Kheldian, Custom', 'Villain, Kheldian, Custom'],
  ['Hero', 'Hero, Custom', 'Hero, Custom'],
])('the restrictions %j, chosen over %j', (chosen, before, restrictions) => {
  expect(orderRestrictions(chosen, before)).toBe(restrictions)
})

test('the preview has an emptied field empty, and no field that neither the form nor the reference has', () => {
  // Takes the category out of the reference. The workspace then has it as '', so neither side has
  // the field and the preview leaves it out.
  const { SecondaryCategory: _, ...header } = blaster.header
  const base = { ...blaster, header: { ...header, ProductCode: 'Blast01' } }
  const workspace = { ...createArchetypeWorkspace(START, base), powerPoolCategory: '' }
  const lines = previewDef(workspace, base).split('\n')
  const typed = previewDef({ ...workspace, secondaryCategory: 'Psi_WARDS' }, base).split('\n')
  // The emptied power pool category still has its line, because the reference has that key. The
  // lines follow the order of the written file, which differs from the order in which previewDef
  // puts the header together.
  expect(lines.slice(4, 14)).toEqual([
    '\tName\t"Class_Psi_Eye"',
    '\tDisplayName\t"P_Class_Psi_Eye_Name"',
    '\tPrimaryCategory\t"Blaster_RANGED"',
    '\tPowerPoolCategory\t""',
    '\tDisplayShortHelp\t"P_Class_Psi_Eye_ShortHelp"',
    '\tDisplayHelp\t"P_Class_Psi_Eye_Help"',
    '\tIcon\t"archetypeicon_Blaster.tga"',
    '\tAllowedOrigins\tScience, Magic, Natural, Mutation, Technology',
    '\tSpecialRestrictions\tVillain',
    '\tConnectHpAndStatus\tkFalse',
  ])
  // A typed value is enough to bring the field in, even though the reference lacks it. No other
  // line changes.
  expect(typed.filter(line => !lines.includes(line))).toEqual(['\tSecondaryCategory\t"Psi_WARDS"'])
})

test('another base brings its own categories where none were typed, and ends what was changed of the last', () => {
  const statOverrides = { attribBase: { ToHit: 1 } }
  // Sets the new id first, then lays the resulting changes over the record. applyBaseArchetype
  // gets both states, so it can compare the new base with the last one.
  const basedOn = (before: ArchetypeRecord, baseArchetypeId: string) => {
    const now = { ...before, baseArchetypeId }
    return { ...now, ...applyBaseArchetype(now, before) }
  }
  // The overrides are added after the base is set, since a change of base would clear them.
  const tanker = { ...basedOn({ ...newArchetype('Mage'), primaryCategory: 'Mage_Bolts' }, 'PC_Tanker'), statOverrides }
  expect(tanker.secondaryCategory).toBe('Tanker_MELEE')
  // Choosing the same base again changes nothing, and the overrides stay.
  expect(basedOn(tanker, 'PC_Tanker')).toEqual(tanker)
  // Mage_Bolts was typed and stays. Tanker_MELEE came from the last base, so the new base replaces
  // it.
  expect(basedOn(tanker, 'PC_Blaster')).toMatchObject({
    primaryCategory: 'Mage_Bolts',
    secondaryCategory: 'Blaster_SUPPORT',
    statOverrides: null,
  })
  // A new faction leaves the class without a base. The category that came from the base is emptied
  // with it, while the typed one stays.
  expect(chooseFaction(tanker, 'Hero')).toMatchObject({
    baseArchetypeId: '',
    primaryCategory: 'Mage_Bolts',
    secondaryCategory: '',
    specialRestrictions: 'Hero',
  })
})
