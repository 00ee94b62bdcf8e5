/*
 * Runs each draft through the same steps: deriveEnhancementAnalyses works out the findings for a
 * set, inspectSchema turns them into a report, and the test compares the level, the
 * classifications and the validation issues of that report. The recipe index is empty and just one
 * category is known to have procs, so the cases differ only in their draft fields and their
 * category.
 */
import { expect, test } from 'vitest'
import { createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import type { EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'
import { newEnhancementMod, newEnhancementPower } from '#ui/records/enhancements/enhancementPower.ts'
import { deriveEnhancementAnalyses } from './deriveAnalyses.ts'
import { inspectSchema } from './inspectSchema.ts'
import { EMPTY_RECIPE_INDEX } from './recipeIndex.ts'

const BLASTER = 'defs/boostsets/Blaster_Archetype_Sets.powerinc'

/**
 * Makes the draft count as imported, which turns the same unknown modifier field from blocking
 * into preserved.
 */
const IMPORTED = { importedText: { text: '', reading: {} } }

const unknownField = (key: string) => [{ ...newEnhancementMod(), extras: { unknownFields: { [key]: '1' } } }]

// The classifications are compared in order, with a finding's mark ahead of its level, and a level
// that comes up twice is listed once.
test.each<[string, Partial<EnhancementDraft>, path: string, level: string, classifications: string[]]>([
  ['nothing unusual', {}, '', 'supported_editable', ['supported_editable']],
  [
    'what our own files always say',
    { AttribMods: unknownField('NearGround') },
    '',
    'supported_editable',
    ['supported_editable'],
  ],
  [
    'an odd modifier where nothing has procs',
    { AttribMods: unknownField('Odd') },
    '',
    'unsupported_blocking',
    ['unknown_proc_dsl_present', 'unsupported_blocking'],
  ],
  [
    'an odd modifier of its own server',
    { AttribMods: unknownField('Odd'), ...IMPORTED },
    '',
    'unsupported_preserved',
    ['unknown_proc_dsl_present', 'unsupported_preserved'],
  ],
  [
    'an odd modifier where stock sets have procs, and no class',
    { AttribMods: unknownField('Odd') },
    BLASTER,
    'supported_read_only',
    ['unknown_proc_dsl_present', 'supported_read_only'],
  ],
  ['no class in a set for one', {}, BLASTER, 'supported_read_only', ['supported_editable', 'supported_read_only']],
  [
    'a condition for a class',
    { extras: { unknownTopLevelFields: { SlotRequires: 'arch char> Class_Blaster eq' } } },
    BLASTER,
    'unsupported_preserved',
    ['unknown_field_set_present', 'unsupported_preserved'],
  ],
  [
    'the name of a raid',
    { Name: 'HAMIDON_X' },
    '',
    'supported_read_only',
    ['supported_editable', 'supported_read_only'],
  ],
])('an enhancement with %s', (_, fields, AllowedPowerCategories, level, classifications) => {
  // The fields of the case are spread last, so they replace the defaults.
  const enhancement = { ...newEnhancementPower(), StringFields: {}, ...fields }
  const { boostSet, enhancements } = deriveEnhancementAnalyses(
    { boostSet: { ...createDefaultBoostSet(), AllowedPowerCategories }, enhancements: [enhancement] },
    { recipeIndex: EMPTY_RECIPE_INDEX, procDiscovery: new Set([BLASTER]) },
  )
  // The second issue belongs to index 10, so it must not land in the report of the enhancement at
  // index 0.
  const issue = { severity: 'error', field: 'enhancements[0].Name', message: '' } as const
  const { enhancementReports } = inspectSchema(boostSet, enhancements, [
    issue,
    { ...issue, field: 'enhancements[10].Name' },
  ])
  expect(enhancementReports).toMatchObject([{ schema: { level, classifications }, validationContext: [issue] }])
})
