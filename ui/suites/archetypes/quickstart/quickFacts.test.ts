/*
 * Checks quickFactsOf against small made-up classes: the ratio to the Blaster, and the gaps that
 * must give undefined and not NaN or Infinity.
 */
import { expect, test } from 'vitest'
import { SAMPLE_STOCK_CLASS } from '#ui/defs/archetypes/archetypeSample.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { quickFactsOf } from './quickFacts.ts'

/**
 * Replaces both kinds of tables of the sample, so a case holds just the numbers that it names.
 */
const classWith = (damage: Record<string, number[]>, hitPoints: number[] = []): ArchetypeCatalogEntry => ({
  ...SAMPLE_STOCK_CLASS,
  attribTables: { AttribMaxTable: { HitPoints: hitPoints } },
  modTables: Object.entries(damage).map(([name, values]) => ({ name, values })),
})

/**
 * The two values differ so that only the last one gives the expected ratios: 75 / 50 = 1.5 and 25
 * / 50 = 0.5.
 */
const BLASTER = classWith({ Melee_Damage: [-1, -50] })

test.each<[what: string, entry: ArchetypeCatalogEntry, blaster: ArchetypeCatalogEntry | undefined, facts: object]>([
  [
    'damage is negative in the tables, and measured against a Blaster',
    classWith({ Melee_Damage: [-75], Ranged_Damage: [-60, -25] }, [100, 130]),
    BLASTER,
    { firstHp: 100, lastHp: 130, meleeDamage: 1.5, rangedDamage: 0.5 },
  ],
  ['a table may be missing', classWith({ Melee_Damage: [-50] }), BLASTER, { meleeDamage: 1, rangedDamage: undefined }],
  ['so may the Blaster', BLASTER, undefined, { meleeDamage: undefined }],
  ['or its damage', BLASTER, classWith({ Melee_Damage: [0] }), { meleeDamage: undefined }],
  ['a level without a number', classWith({}, [100, NaN]), BLASTER, { firstHp: 100, lastHp: undefined }],
])('%s', (_, entry, blaster, facts) => {
  // Compares only the facts that a case lists, including those listed as undefined.
  expect(quickFactsOf(entry, blaster)).toMatchObject(facts)
})
