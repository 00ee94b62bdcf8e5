/*
 * Provides a small stock class, an archetype based on it and the files expected from the
 * archetype's export. The two are tied by `baseArchetypeId`: the lookup passed to the export must
 * return `SAMPLE_STOCK_CLASS` for `V_PC_Tinkerer`, or the class file becomes a standalone one with
 * a warning. The archetype fills some header fields and leaves others blank, so the result mixes
 * its own values with those of the class.
 */
import { type ArchetypeRecord, newArchetype } from '#ui/records/archetypes/archetype.ts'
import { buildLevelCurve } from '#ui/records/archetypes/levelCurves.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { fragmentOf, type Sample } from '../sample.ts'

const flat = (value: number) => buildLevelCurve(value, value)

/** A made-up class, far smaller than those of a game. */
export const SAMPLE_STOCK_CLASS: ArchetypeCatalogEntry = {
  id: 'V_PC_Tinkerer',
  displayName: 'Tinkerer',
  faction: 'Villain',
  header: {
    Name: 'Class_Tinkerer',
    DisplayName: 'P9000301',
    PrimaryCategory: 'Tinkerer_PETS',
    SecondaryCategory: 'Tinkerer_BUFF',
    DisplayHelp: 'P9000302',
    Icon: 'v_archetypeicon_tinkerer.tga',
    ProductCode: 'Tinker01',
    AllowedOrigins: 'Science, Magic',
    ConnectHpAndStatus: 'kFalse',
  },
  headerOrder: [
    'Name',
    'DisplayName',
    'PrimaryCategory',
    'SecondaryCategory',
    'DisplayHelp',
    'Icon',
    'ProductCode',
    'AllowedOrigins',
    'ConnectHpAndStatus',
  ],
  headerQuoted: {
    Name: true,
    DisplayName: true,
    PrimaryCategory: true,
    SecondaryCategory: true,
    DisplayHelp: true,
    Icon: true,
    ProductCode: true,
    AllowedOrigins: false,
    ConnectHpAndStatus: true,
  },
  attribTables: {
    AttribBase: { ToHit: [0.75], Regeneration: [0.25] },
    AttribMaxTable: { HitPoints: flat(80), Endurance: flat(100) },
  },
  attribTableOrder: ['AttribMaxTable', 'AttribBase'],
  modTables: [
    { name: 'Melee_Ones', values: flat(1) },
    { name: 'Melee_Damage', values: flat(-1.5) },
  ],
}

/**
 * The faction is empty, yet the expected files are those of a villain, so the side has to follow
 * from the other fields. The blank `allowedOrigins` keeps `Science, Magic` of the stock class.
 * Only the primary category has powersets, which is why one `.categories` fragment is expected.
 * The quotes in the display name have to be handled when the text is written to the `.ms` file.
 */
export const ARCHETYPE_SAMPLE: Sample<ArchetypeRecord> = {
  record: {
    ...newArchetype('Clock Mage'),
    displayName: 'Clock "Mage"',
    description: 'Winds up machines.',
    faction: '',
    baseArchetypeId: 'V_PC_Tinkerer',
    primaryCategory: 'Clock_Pets',
    allowedOrigins: '',
    specialRestrictions: 'Villain',
    primaryPowersets: ['Brass Birds', 'Brass_Birds', 'Gears'],
    statOverrides: { attribBase: { ToHit: 0.8 }, attribMaxTable: { HitPoints: buildLevelCurve(100, 590) } },
  },
  files: [
    { filename: 'V_PC_Clock_Mage.def' },
    {
      ...fragmentOf('data/defs/villain_classes.def', MERGE_INSTRUCTIONS.classIncludes('villain_classes.def')),
      filename: 'villain_classes_FRAGMENT.def',
    },
    fragmentOf('data/defs/powers/Player_Clock_Pets.categories', MERGE_INSTRUCTIONS.archetypeCategories),
    { filename: 'Class_Clock_Mage.ms' },
  ],
}
