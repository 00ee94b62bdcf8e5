/*
 * Builds a report on how well a set is supported: it classifies each enhancement, attaches the
 * issues that point at it, and counts the results by level. The flags for the whole set are
 * derived from these counts. Nothing is changed in the input, which is passed along under `raw`.
 */
import type { Finding } from '#ui/records/finding.ts'
import { classifySchemaSupport, type InspectedEnhancement, type SchemaSupport } from './schemaSupport.ts'

/** How far Tessmark supports an enhancement, and the issues that the checks found in it. */
export interface EnhancementSchemaReport {
  name: string
  schema: SchemaSupport
  validationContext: readonly Finding[]
  raw: InspectedEnhancement
  normalized: object
}

export interface SchemaInspectionReport<Set extends { Name: string } = { Name: string }> {
  boostSetName: string
  /**
   * An enhancement with unknown fields is counted in `withUnknownFields` in addition to its level,
   * so the numbers may add up to more than the enhancements.
   */
  counts: Record<
    'supportedEditable' | 'supportedReadOnly' | 'unsupportedPreserved' | 'unsupportedBlocking' | 'withUnknownFields',
    number
  >
  enhancementReports: EnhancementSchemaReport[]
  hasBlocking: boolean
  hasAdvanced: boolean
  raw: { boostSet: Set; enhancements: readonly InspectedEnhancement[] }
}

/**
 * Lifts the unknown fields out of `extras` to where a reader finds them at once. Modifiers keep
 * their index, since their names may be blank or repeated.
 */
const normalize = ({ extras, AttribMods, ...enhancement }: InspectedEnhancement) => ({
  Name: enhancement.Name,
  FullName: enhancement.FullName,
  ArchetypeSupport: enhancement.ArchetypeSupport,
  HamiSupport: enhancement.HamiSupport,
  ProcSupport: enhancement.ProcSupport,
  RecipeLinkage: enhancement.RecipeLinkage,
  unknownTopLevelFields: extras.unknownTopLevelFields,
  unknownAttribModFields: AttribMods.map((mod, index) => ({
    index,
    name: mod.Name,
    unknownFields: mod.extras.unknownFields,
  })),
})

/** Inspects a set that the user is editing, or one of the game's. */
export function inspectSchema<Set extends { Name: string }>(
  boostSet: Set,
  enhancements: readonly InspectedEnhancement[],
  issues: readonly Finding[] = [],
): SchemaInspectionReport<Set> {
  // Issue paths count from 0 and the substitute names from 1, so issues at `enhancements[0]`
  // belong to `Enhancement_1` if it has no name. Issues without a field, or about the set itself,
  // end up in no report.
  const enhancementReports = enhancements.map((raw, index) => ({
    name: raw.Name || `Enhancement_${index + 1}`,
    schema: classifySchemaSupport(raw),
    // The closing bracket keeps `enhancements[1]` apart from `enhancements[10]`.
    validationContext: issues.filter(({ field }) => field?.includes(`enhancements[${index}]`)),
    raw,
    normalized: normalize(raw),
  }))
  const count = (fits: (schema: SchemaSupport) => boolean) =>
    enhancementReports.filter(({ schema }) => fits(schema)).length
  const counts = {
    supportedEditable: count(({ level }) => level === 'supported_editable'),
    supportedReadOnly: count(({ level }) => level === 'supported_read_only'),
    unsupportedPreserved: count(({ level }) => level === 'unsupported_preserved'),
    unsupportedBlocking: count(({ level }) => level === 'unsupported_blocking'),
    withUnknownFields: count(schema => schema.hasUnknownTopLevelFields || schema.hasUnknownProcFields),
  }
  // With three enhancements of which two are fully editable, 2 < 3 makes `hasAdvanced` true. An
  // empty set has neither flag.
  return {
    boostSetName: boostSet.Name || 'BoostSet',
    counts,
    enhancementReports,
    hasBlocking: counts.unsupportedBlocking > 0,
    hasAdvanced: counts.supportedEditable < enhancements.length,
    raw: { boostSet, enhancements },
  }
}
