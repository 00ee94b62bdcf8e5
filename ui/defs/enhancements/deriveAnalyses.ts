/*
 * Runs the proc, recipe, Hamidon and archetype analyses over a set and returns copies of the set
 * and its enhancements with the findings added. An enhancement is examined first and then
 * classified from those findings; the summaries for the whole set are made after that. An imported
 * set goes through the same steps a second time in the state it had at the import, so that later
 * code can compare the two results.
 */
import {
  type ArchetypeSpecialization,
  getArchetypeSpecialization,
} from '#ui/records/enhancements/boostSetCategories.ts'
import type { BoostSetDraft } from '#ui/records/enhancements/boostSetDraft.ts'
import type { EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'
import type { EnhancementSetContent } from '#ui/records/enhancements/enhancementSet.ts'
import { setAsImported } from '#ui/records/enhancements/setAsImported.ts'
import { detectHamiSupport, type HamiSpecialization, summarizeHamiSupport } from './hamiSupport.ts'
import { analyzeProcSupport, hasProcs, type ProcDiscovery } from './procSupport.ts'
import type { RecipeIndex } from './recipeIndex.ts'
import { buildRecipeLinkage, type RecipeLinkageSummary, summarizeRecipeLinkage } from './recipeLinkage.ts'
import {
  type ArchetypeSupport,
  classifySchemaSupport,
  type EnhancementFindings,
  type SchemaSupport,
} from './schemaSupport.ts'

export interface AnalyzedEnhancement extends EnhancementDraft, EnhancementFindings {
  SchemaSupport: SchemaSupport
}

export interface AnalyzedBoostSet extends BoostSetDraft {
  RecipeLinkage: RecipeLinkageSummary
  ArchetypeSpecialization: ArchetypeSpecialization
  HamiSpecialization: HamiSpecialization
}

export interface AnalyzedSet {
  boostSet: AnalyzedBoostSet
  enhancements: AnalyzedEnhancement[]
  /** An imported set as it was at the import. Its server accepts what is unusual in it. */
  asImported?: AnalyzedSet
}

/** What the analyses have to know about the stock data. */
export interface StockFindings {
  procDiscovery: ProcDiscovery
  recipeIndex: RecipeIndex
}

function describeArchetype(
  { extras }: EnhancementDraft,
  { isArchetypeSet, archetypeFamily }: ArchetypeSpecialization,
): ArchetypeSupport {
  // An absent field counts as empty text, so an enhancement without these lines gets false for all
  // three flags. BoostAlwaysCountForSet is compared without regard to case but as a whole word:
  // `TRUE` holds, `kTrue` doesn't.
  const { SlotRequires = '', BoostCatalystConversion = '', BoostAlwaysCountForSet = '' } = extras.unknownTopLevelFields
  return {
    isArchetypeSet,
    archetypeFamily,
    slotRequiresArchetypeConstraint: SlotRequires.includes('arch char> Class_'),
    hasCatalystConversion: BoostCatalystConversion !== '',
    hasAlwaysCountForSet: BoostAlwaysCountForSet.toLowerCase() === 'true',
  }
}

/** Finds out what the editor, the checks and the export need to know about a set, besides its own fields. */
export function deriveEnhancementAnalyses(content: EnhancementSetContent, stock: StockFindings): AnalyzedSet {
  // Both states are analyzed against the same stock data, so a difference between the results
  // comes from the set alone. Without an imported state the key `asImported` is left out of the
  // result.
  const before = setAsImported(content)
  return { ...analyze(content, stock), ...(before && { asImported: analyze(before, stock) }) }
}

function analyze(
  { boostSet, enhancements }: EnhancementSetContent,
  { procDiscovery, recipeIndex }: StockFindings,
): AnalyzedSet {
  // The include path stands in if the set has no power categories. The answer is the same for the
  // whole set, so it is looked up once, before the loop.
  const categoryHasProcs = hasProcs(procDiscovery, boostSet.AllowedPowerCategories || boostSet.IncludePath)
  const specialization = getArchetypeSpecialization(boostSet.AllowedPowerCategories)
  const analyzed = enhancements.map(enhancement => {
    const found = {
      ...enhancement,
      ProcSupport: analyzeProcSupport(enhancement, categoryHasProcs),
      RecipeLinkage: buildRecipeLinkage(enhancement, recipeIndex),
      HamiSupport: detectHamiSupport(enhancement),
      ArchetypeSupport: describeArchetype(enhancement, specialization),
    }
    // Has to come after `found`, because the classification is given the findings along with the
    // enhancement's own fields.
    return { ...found, SchemaSupport: classifySchemaSupport(found) }
  })
  return {
    boostSet: {
      ...boostSet,
      RecipeLinkage: summarizeRecipeLinkage(boostSet, recipeIndex),
      ArchetypeSpecialization: specialization,
      HamiSpecialization: summarizeHamiSupport(analyzed.map(({ HamiSupport }) => HamiSupport)),
    },
    enhancements: analyzed,
  }
}
