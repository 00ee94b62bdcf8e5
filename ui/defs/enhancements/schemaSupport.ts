/*
 * Decides how far an enhancement can be edited and exported, from its unknown fields and from the
 * results of earlier analyses. Separate checks for procs, recipes and families return lists of
 * findings, and classifySchemaSupport joins them, sorts their reasons by level and takes the
 * overall level from those reasons. An analysis that is absent adds no findings, but unknown
 * modifier fields are judged even without proc support. No state is kept between calls.
 */
import type { EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'
import { isImported } from '#ui/records/importedText.ts'
import { unknownModKeys, unknownPowerKeys } from './enhancementPowerText.ts'
import type { HamiSupport } from './hamiSupport.ts'
import type { ProcSupport } from './procSupport.ts'
import type { RecipeLinkage } from './recipeLinkage.ts'

/** Whether an enhancement belongs to an archetype's set, and which typical fields of such sets it has. */
export interface ArchetypeSupport {
  isArchetypeSet: boolean
  archetypeFamily: string | null
  slotRequiresArchetypeConstraint: boolean
  hasCatalystConversion: boolean
  hasAlwaysCountForSet: boolean
}

/**
 * The overall level is the first that has a reason, in the order blocking, read-only, preserved;
 * without reasons it is editable. A read-only finding thus hides a preserved one in the level,
 * though both stay in the classifications.
 */
export type SchemaSupportLevel =
  | 'supported_editable'
  | 'supported_read_only'
  | 'unsupported_preserved'
  | 'unsupported_blocking'

type Classification =
  | SchemaSupportLevel
  | 'unknown_field_set_present'
  | 'unknown_linkage_present'
  | 'unknown_proc_dsl_present'
  | 'unknown_recipe_schema_variant_present'

export interface SchemaSupport {
  level: SchemaSupportLevel
  classifications: Classification[]
  /**
   * The three lists below in one: the blocking reasons first, then read-only, then preserved.
   */
  reasons: string[]
  blockingReasons: string[]
  readOnlyReasons: string[]
  preservedReasons: string[]
  hasUnknownTopLevelFields: boolean
  hasUnknownProcFields: boolean
}

/** The results of earlier analyses, which stock enhancements don't have. */
export interface EnhancementFindings {
  ProcSupport: ProcSupport
  RecipeLinkage: RecipeLinkage
  HamiSupport: HamiSupport
  ArchetypeSupport: ArchetypeSupport
}

export type InspectedEnhancement = Pick<EnhancementDraft, 'Name' | 'FullName' | 'extras' | 'AttribMods'> &
  Partial<EnhancementFindings>

/** One result of a check. An editable part needs no reason. */
interface SchemaFinding {
  /** Another classification besides the level. */
  mark?: Classification
  level: SchemaSupportLevel
  reason?: string
}

const EDITABLE: SchemaFinding = { level: 'supported_editable' }
const readOnly = (reason: string): SchemaFinding => ({ level: 'supported_read_only', reason })
const preserved = (mark: Classification, reason: string): SchemaFinding => ({
  mark,
  level: 'unsupported_preserved',
  reason,
})
/**
 * The mark is left out, rather than set to undefined, when there is none.
 */
const blocking = (reason: string, mark?: Classification): SchemaFinding => ({
  ...(mark && { mark }),
  level: 'unsupported_blocking',
  reason,
})

/**
 * Gives a list of one or none, so that the checks can spread their findings into one array. The
 * finding is passed as a function, so its text is built only when the condition holds.
 */
const when = (holds: unknown, finding: () => SchemaFinding): SchemaFinding[] => (holds ? [finding()] : [])

const UNKNOWN_PROC = 'unknown_proc_dsl_present'

/**
 * The same unknown field has three outcomes: read-only where procs are editable, preserved where
 * the enhancement was imported, and blocking otherwise. Editable is asked first, so an imported
 * enhancement with editable procs is read-only, not preserved.
 */
function judgeUnknownFields(isEditable: boolean, wasImported: boolean): SchemaFinding {
  if (isEditable) {
    const reason =
      'Proc block includes unknown AttribMod fields; known fields may be editable but unknown fields remain read-only.'
    return { mark: UNKNOWN_PROC, ...readOnly(reason) }
  }
  return wasImported
    ? preserved(UNKNOWN_PROC, 'Unknown AttribMod fields were imported, and are exported as they were.')
    : blocking('Unsupported proc schema: unknown AttribMod fields are present.', UNKNOWN_PROC)
}

function checkProcs(enhancement: InspectedEnhancement, hasUnknownFields: boolean) {
  // Stock enhancements have no proc analysis, so both flags fall back to false, and unknown fields
  // then give preserved or blocking.
  const { hasProcSupport = false, editable = false } = enhancement.ProcSupport ?? {}
  return [
    ...when(hasUnknownFields, () => judgeUnknownFields(editable, isImported(enhancement))),
    ...when(hasProcSupport, () =>
      editable ? EDITABLE : readOnly('Proc-bearing structure detected as read-only by reference-derived profile.'),
    ),
  ]
}

const VARIANT = 'unknown_recipe_schema_variant_present'

/**
 * Several findings may hold at once. If recipes are enabled for an enhancement that isn't crafted
 * and has no templates, editable is false and two blocking findings follow: one with the
 * crafted-only reason, one with the variant mark.
 */
function checkRecipes(linkage: RecipeLinkage): SchemaFinding[] {
  const { hasRecipeLinkage, editable, enabled, templates, unsupportedReason, rewardPath, referenceRewardPath } = linkage
  // A key that several templates carry is named once in the reason.
  const extraKeys = new Set(templates.flatMap(({ extraFields }) => extraFields.map(({ key }) => key)))
  // Both paths must be there: an enhancement without a reference path has nothing to differ from.
  const isElsewhere = referenceRewardPath && rewardPath && referenceRewardPath !== rewardPath
  return [
    ...when(hasRecipeLinkage, () =>
      editable ? EDITABLE : readOnly(unsupportedReason ?? 'Recipe linkage exists but is read-only for this schema.'),
    ),
    ...when(enabled && !editable, () =>
      blocking(unsupportedReason ?? 'Recipe linkage editing is blocked for unsupported schema.'),
    ),
    ...when(enabled && templates.length === 0, () =>
      blocking('Recipe linkage enabled without reference-derived recipe template.', VARIANT),
    ),
    ...when(extraKeys.size > 0, () =>
      preserved(VARIANT, `Recipe template includes unsupported fields: ${[...extraKeys].join(', ')}`),
    ),
    ...when(extraKeys.size > 0 && enabled, () =>
      blocking('Recipe linkage auto-merge blocked due to unsupported recipe schema variant.'),
    ),
    ...when(!editable && isElsewhere, () =>
      preserved(
        'unknown_linkage_present',
        'Linkage path differs from reference and is preserved without editable rewrite support.',
      ),
    ),
  ]
}

const checkFamilies = ({ ArchetypeSupport, HamiSupport }: InspectedEnhancement): SchemaFinding[] => [
  ...when(ArchetypeSupport?.isArchetypeSet && !ArchetypeSupport.slotRequiresArchetypeConstraint, () =>
    readOnly(
      `Archetype family "${ArchetypeSupport?.archetypeFamily ?? 'Unknown'}" is missing explicit SlotRequires archetype constraint.`,
    ),
  ),
  ...when(HamiSupport?.isHamiSpecialized && !HamiSupport.hasHamidonBoostFlag, () =>
    readOnly(`Hami-O family "${HamiSupport?.family ?? 'Unknown'}" is missing kHamidon_Boost flag.`),
  ),
]

/** Says whether an enhancement can be edited, is only kept as it is, or can't be exported. */
export function classifySchemaSupport(enhancement: InspectedEnhancement): SchemaSupport {
  const hasUnknownTopLevelFields = unknownPowerKeys(enhancement).length > 0
  const hasUnknownProcFields = enhancement.AttribMods.some(mod => unknownModKeys(mod).length > 0)
  const own = [
    ...when(hasUnknownTopLevelFields, () =>
      preserved('unknown_field_set_present', 'Unknown top-level enhancement fields are preserved but not editable.'),
    ),
    ...checkProcs(enhancement, hasUnknownProcFields),
    ...(enhancement.RecipeLinkage ? checkRecipes(enhancement.RecipeLinkage) : []),
  ]
  // The editable fallback looks only at the findings so far, before the family checks. An
  // enhancement whose one problem is its family is therefore classified as both editable and
  // read-only, with read-only as its level.
  const findings = [...(own.length > 0 ? own : [EDITABLE]), ...checkFamilies(enhancement)]

  const reasonsOf = (wanted: SchemaSupportLevel) =>
    findings.flatMap(({ level, reason }) => (level === wanted && reason ? [reason] : []))
  const blockingReasons = reasonsOf('unsupported_blocking')
  const readOnlyReasons = reasonsOf('supported_read_only')
  const preservedReasons = reasonsOf('unsupported_preserved')
  return {
    level: levelOf(blockingReasons, readOnlyReasons, preservedReasons),
    classifications: [...new Set(findings.flatMap(({ mark, level }) => (mark ? [mark, level] : [level])))],
    reasons: [...blockingReasons, ...readOnlyReasons, ...preservedReasons],
    blockingReasons,
    readOnlyReasons,
    preservedReasons,
    hasUnknownTopLevelFields,
    hasUnknownProcFields,
  }
}

/** The most severe level that has a reason. */
function levelOf(blocked: readonly string[], readOnlyParts: readonly string[], kept: readonly string[]) {
  if (blocked.length > 0) return 'unsupported_blocking'
  if (readOnlyParts.length > 0) return 'supported_read_only'
  return kept.length > 0 ? 'unsupported_preserved' : 'supported_editable'
}
