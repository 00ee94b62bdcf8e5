/*
 * Compares an analysed set with the category that its include path selects. `checkCategory` looks
 * the category up once, reports on the set and then walks through the enhancements, so the issues
 * of each one stand together. Tables, procs and recipes are checked for every enhancement, the
 * archetype rules only in an archetype set, and the Hami rules only for a specialised enhancement.
 * The analyses arrive ready-made and are only read here, so they must be derived again after an
 * edit before this check can see it.
 */
import { type BoostSetCategory, findCategoryByIncludePath } from '#ui/records/enhancements/boostSetCategories.ts'
import type { AnalyzedEnhancement, AnalyzedSet } from '../deriveAnalyses.ts'
import { HAMI_PREFIXES } from '../hamiSupport.ts'
import { applyRules, type EnhancementValidationIssue } from './validationIssue.ts'

const FIELD = 'AllowedPowerCategories'
const startsWithAny = (text: string, starts: readonly string[]) => starts.some(start => text.startsWith(start))

/** Checks whether enhancements fit their set's category, and whether procs and recipes can be exported. */
export function checkCategory({ boostSet, enhancements }: AnalyzedSet): EnhancementValidationIssue[] {
  const { AllowedPowerCategories: path, MinLevel, MaxLevel } = boostSet
  // Without a match the set gets an error but the walk goes on: only the archetype rules and the
  // comparison of tables need a category.
  const category = findCategoryByIncludePath(path)
  const hamiCount = boostSet.HamiSpecialization.hamiEnhancementCount
  // Both levels must be exactly 1 in an archetype set, so 1 to 50 brings the warning.
  return [
    ...applyRules([
      [
        category?.supported === false,
        'error',
        FIELD,
        `Category "${category?.label}" is reference-discovered but intentionally unsupported for safe authoring.`,
      ],
      [!category, 'error', FIELD, `Selected include path "${path}" does not map to a supported category profile.`],
      [category?.isArchetypeSet, 'info', FIELD, `Archetype-specialized family detected: ${category?.archetypeFamily}.`],
      [
        category?.isArchetypeSet && (MinLevel !== 1 || MaxLevel !== 1),
        'warning',
        'MinLevel',
        'Archetype sets in reference data are typically fixed to MinLevel/MaxLevel = 1.',
      ],
      [hamiCount > 0, 'info', 'enhancements', `Detected ${hamiCount} Hami-O specialized enhancement(s).`],
      [
        hamiCount > 0,
        'info',
        FIELD,
        'No dedicated Hami-O include path was discovered in boostsets.def; include mapping stays on the selected supported category.',
      ],
    ]),
    ...enhancements.flatMap((enhancement, index) => [
      ...checkEnhancement(enhancement, `enhancements[${index}]`, category),
      ...checkRecipes(enhancement, `enhancements[${index}]`),
      ...(category?.isArchetypeSet ? checkArchetype(enhancement, `enhancements[${index}]`, category) : []),
      ...(enhancement.HamiSupport.isHamiSpecialized ? checkHami(enhancement, `enhancements[${index}]`) : []),
    ]),
  ]
}

/**
 * `at` is the place of the enhancement, such as `enhancements[2]`, and begins the field of each
 * issue so that it can be traced back.
 */
function checkEnhancement(
  enhancement: AnalyzedEnhancement,
  at: string,
  category?: BoostSetCategory,
): EnhancementValidationIssue[] {
  const { Name, AttribMods, ProcSupport } = enhancement
  const { hasProcSupport, categoryProcSupport, editable, unsupportedBlocks, linkedProcFields } = ProcSupport
  // An empty list matches no table at all, so the first rule below also asks for at least one
  // prefix. Otherwise each enhancement with modifiers would be warned about in a category without
  // expectations.
  const prefixes = category?.expectedTablePrefixes ?? []
  // One fitting table is enough: with the prefix `Melee_`, the tables `Melee_A` and `Other_B`
  // together bring no warning. Without modifiers there is nothing to compare.
  const isElsewhere = AttribMods.length > 0 && !AttribMods.some(({ Table }) => startsWithAny(Table, prefixes))
  // The two proc errors are independent, so an enhancement can get both. The last rule needs both
  // a `SlotRequires` text and a name, and looks for the name anywhere in that text.
  return applyRules([
    [
      prefixes.length > 0 && isElsewhere,
      'warning',
      `${at}.AttribMods`,
      `AttribMod tables do not match expected families (${prefixes.join(', ')}) for ${category?.label}.`,
    ],
    [
      hasProcSupport && !categoryProcSupport,
      'error',
      `${at}.ProcSupport`,
      `Proc-bearing data exists but category "${category?.label ?? 'Unknown'}" has no reference-derived proc support.`,
    ],
    [
      hasProcSupport && !editable && unsupportedBlocks.length > 0,
      'error',
      `${at}.ProcSupport`,
      'Unsupported proc schema detected; editing/export blocked until proc blocks are aligned with known reference fields.',
    ],
    [
      linkedProcFields.slotRequires && Name && !linkedProcFields.slotRequires.includes(Name),
      'error',
      `${at}.extras.unknownTopLevelFields.SlotRequires`,
      'SlotRequires does not reference the renamed enhancement identity.',
    ],
  ])
}

function checkRecipes({ RecipeLinkage }: AnalyzedEnhancement, at: string): EnhancementValidationIssue[] {
  const { enabled, editable, templates, craftedOnly, unsupportedReason, referenceRewardPath, rewardPath } =
    RecipeLinkage
  // Null means there is no reference to differ from, so such an enhancement never counts as a
  // copy.
  const isCopy = referenceRewardPath !== null && referenceRewardPath !== rewardPath
  // A copy loses its recipes when its reference had some and they are neither switched on nor made
  // already.
  const losesRecipes = isCopy && !enabled && RecipeLinkage.hasRecipeLinkage && !RecipeLinkage.isMade
  // The first three rules need `enabled` and the last two need it off, so errors and warnings
  // never mix here. The errors can add up: a linkage that is not editable and has no templates
  // gives two. For a copy that loses recipes, `craftedOnly` decides which one of the two warnings
  // fits.
  return applyRules([
    [
      enabled && !editable,
      'error',
      `${at}.RecipeLinkage`,
      unsupportedReason ?? 'Recipe linkage editing is not supported for this enhancement schema.',
    ],
    [
      enabled && templates.length === 0,
      'error',
      `${at}.RecipeLinkage.templates`,
      'Recipe linkage is enabled but no reference-derived templates were discovered.',
    ],
    [
      enabled && !craftedOnly,
      'error',
      `${at}.RecipeLinkage`,
      'Recipe linkage is crafted-only in local schema and cannot be enabled for this enhancement.',
    ],
    [
      losesRecipes && craftedOnly,
      'warning',
      `${at}.RecipeLinkage`,
      'Cloned enhancement reward path diverged from inherited recipe linkage. Enable linkage fragments to preserve recipe relationships.',
    ],
    [
      losesRecipes && !craftedOnly,
      'warning',
      `${at}.Name`,
      'The recipes of the original stay behind: only an enhancement whose name begins with "Crafted_" can take copies of them along.',
    ],
  ])
}

/**
 * Takes the category as a required argument, since the caller comes here only after finding an
 * archetype set.
 */
const checkArchetype = (
  { Name, ArchetypeSupport, RecipeLinkage }: AnalyzedEnhancement,
  at: string,
  { archetypeFamily }: BoostSetCategory,
): EnhancementValidationIssue[] =>
  applyRules([
    [
      !ArchetypeSupport.slotRequiresArchetypeConstraint,
      'warning',
      `${at}.extras.unknownTopLevelFields.SlotRequires`,
      `Archetype enhancement is missing explicit archetype SlotRequires constraint for ${archetypeFamily}.`,
    ],
    [
      !startsWithAny(Name, ['Attuned_', 'Superior_Attuned_']),
      'warning',
      `${at}.Name`,
      'Archetype enhancement naming usually uses Attuned_/Superior_Attuned_ prefix.',
    ],
    [
      RecipeLinkage.enabled,
      'info',
      `${at}.RecipeLinkage`,
      'Archetype recipe linkage enabled; verify ATO recipe templates were reference-derived.',
    ],
  ])

/**
 * These rules bring warnings and hints but no errors. The underscore is added to each prefix so
 * that it must end there: with `Hydra`, the name `Hydra_Ore` fits and `Hydras` does not.
 */
const checkHami = ({ Name, HamiSupport }: AnalyzedEnhancement, at: string): EnhancementValidationIssue[] =>
  applyRules([
    [
      !HamiSupport.hasHamidonBoostFlag,
      'warning',
      `${at}.BoostsAllowed`,
      'Hami-O style enhancement should include kHamidon_Boost in BoostsAllowed.',
    ],
    [
      !HamiSupport.hasBoostModAllowedAttrib,
      'info',
      `${at}.AttribMods`,
      'Hami-O reference powers commonly include BoostModAllowed markers inside AttribMods.',
    ],
    [
      !startsWithAny(
        Name,
        Object.values(HAMI_PREFIXES).map(prefix => `${prefix}_`),
      ),
      'warning',
      `${at}.Name`,
      'Hami-O naming convention usually uses Hamidon_/Synthetic_Hamidon_/Hydra_ prefixes.',
    ],
  ])
