import { classMessages, classNameOf, classStemOf } from '#ui/defs/archetypes/archetypeNames.ts'
import { writeClassDef } from '#ui/defs/archetypes/classFile.ts'
import { buildClassFromReference } from '#ui/defs/archetypes/classFromReference.ts'
import { splitCommaList } from '#ui/defs/text/defText.ts'
import {
  type ArchetypeRecord,
  ARCHETYPE_ORIGINS,
  newArchetype,
  type StatOverrides,
} from '#ui/records/archetypes/archetype.ts'
import { setCurve } from '#ui/records/archetypes/editStatOverrides.ts'
import { isLevelCurve, scaleTable } from '#ui/records/archetypes/levelCurves.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import type { CreationStart } from '#ui/records/referenceSeed.ts'

/** The answers of the wizard. */
export interface WorkspaceStart {
  displayName: string
  internalName: string
  faction: string
  mode: CreationStart
  /** The factor for the hit points of the reference class. With 1 or 0 they stay as they are. */
  hpScale: number
}

/**
 * Returns stat overrides with the hit points of the base at each level times a factor; null if that changes nothing.
 */
export function archetypeHpScaleOverride(base: ArchetypeCatalogEntry, hpScale: number): StatOverrides | null {
  const curve = base.attribTables.AttribMaxTable?.HitPoints
  if (!Number.isFinite(hpScale) || hpScale <= 0 || hpScale === 1 || !isLevelCurve(curve)) return null
  return setCurve(null, 'HitPoints', scaleTable(curve, hpScale))
}

/** Makes a new class with the header of its reference class, under its own name. */
export function createArchetypeWorkspace(
  { displayName, internalName, faction, mode, hpScale }: WorkspaceStart,
  base: ArchetypeCatalogEntry,
): ArchetypeRecord {
  const { header } = base
  return {
    ...newArchetype(internalName),
    displayName,
    displayNameRaw: displayName,
    displayShortHelp: '',
    displayHelp: '',
    faction,
    baseArchetypeId: base.id,
    primaryCategory: header.PrimaryCategory ?? '',
    secondaryCategory: header.SecondaryCategory ?? '',
    powerPoolCategory: header.PowerPoolCategory || 'Pool',
    icon: header.Icon || `archetypeicon_${internalName.toLowerCase()}.tga`,
    allowedOrigins: header.AllowedOrigins || ARCHETYPE_ORIGINS.join(', '),
    specialRestrictions: faction === 'Villain' ? 'Villain' : 'Hero',
    connectHpAndStatus: header.ConnectHpAndStatus || 'kFalse',
    statOverrides: archetypeHpScaleOverride(base, hpScale),
    extras: {
      referenceSeed: {
        workflow: mode === 'template' ? 'createFromTemplate' : 'createFromScratch',
        sourceInternalName: header.Name ?? '',
        sourceArchetypeId: base.id,
        sourceFaction: base.faction,
        targetFaction: faction,
      },
    },
  }
}

/**
 * Returns the class file with the header exactly as in the form, with empty fields empty. An export fills those from
 * the reference class.
 */
export function previewDef(archetype: ArchetypeRecord, base: ArchetypeCatalogEntry): string {
  const { name, shortHelp, help } = classMessages(archetype)
  const asTyped = {
    PrimaryCategory: archetype.primaryCategory,
    SecondaryCategory: archetype.secondaryCategory,
    PowerPoolCategory: archetype.powerPoolCategory,
    Icon: archetype.icon,
    AllowedOrigins: archetype.allowedOrigins,
    SpecialRestrictions: archetype.specialRestrictions,
    ConnectHpAndStatus: archetype.connectHpAndStatus,
  }
  const given = Object.entries(asTyped).filter(([key, value]) => value || Object.hasOwn(base.header, key))
  const header = {
    Name: `Class_${classNameOf(archetype)}`,
    DisplayName: name.key,
    DisplayShortHelp: shortHelp.key,
    DisplayHelp: help.key,
    ...Object.fromEntries(given),
  }
  try {
    return writeClassDef(buildClassFromReference(base, header, classStemOf(archetype), archetype.statOverrides))
  } catch (reason) {
    return `// Serialization error: ${messageOf(reason)}`
  }
}

/** The words that restrict who may pick a class. */
export const SPECIAL_RESTRICTION_TOKENS: readonly string[] = [
  'Hero',
  'Villain',
  'Kheldian',
  'ArachnosSoldier',
  'ArachnosWidow',
]

const isKnown = (token: string) => SPECIAL_RESTRICTION_TOKENS.includes(token)

/** Joins the chosen words in their usual order. Unknown words that the class came with stay, after the others. */
export function orderRestrictions(chosen: string, before: string): string {
  const tokens = splitCommaList(chosen)
  const unknown = splitCommaList(before).filter(token => !isKnown(token))
  return [...SPECIAL_RESTRICTION_TOKENS.filter(token => tokens.includes(token)), ...unknown].join(', ')
}
