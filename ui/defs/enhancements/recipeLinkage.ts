import type { RecipeRecord } from '#ui/records/crafting/recipe.ts'
import type { BoostSetDraft } from '#ui/records/enhancements/boostSetDraft.ts'
import { type EnhancementDraft, enhancementRewardPath } from '#ui/records/enhancements/enhancementDraft.ts'
import type { RecipeIndex } from './recipeIndex.ts'

/** Where the procs or recipes of an enhancement come from: a stock enhancement, Tessmark itself, or nowhere. */
export type SupportSource = 'reference_derived' | 'generated' | 'unsupported'

export interface MergeSupport {
  mode: 'merge_ready' | 'fragment_only_manual_required'
  reason: string
}

/** The stock recipes that make an enhancement, and whether copies of them are exported with its set. */
export interface RecipeLinkage {
  hasRecipeLinkage: boolean
  /** The game has recipes for the enhancement itself, which need no copies. */
  isMade: boolean
  linkageSource: SupportSource
  craftedOnly: boolean
  rewardPath: string
  referenceRewardPath: string | null
  templates: readonly RecipeRecord[]
  editable: boolean
  enabled: boolean
  unsupportedReason: string | null
  mergeSupport: MergeSupport
}

export function assessRecipeTemplateSupport({ extraFields }: RecipeRecord) {
  const unsupportedFields = extraFields.map(({ key }) => key)
  const supported = unsupportedFields.length === 0
  const reason = `Template contains unsupported recipe fields: ${unsupportedFields.join(', ')}`
  return { supported, unsupportedFields, reason: supported ? null : reason }
}

function assessMerge(templates: readonly RecipeRecord[], editable: boolean): MergeSupport {
  const obstacle = templates.map(template => assessRecipeTemplateSupport(template).reason).find(Boolean)
  if (!obstacle && editable) {
    return {
      mode: 'merge_ready',
      reason: 'Reference-derived DetailRecipe structure is supported for structural merge.',
    }
  }
  const reason = obstacle ?? 'Recipe linkage merge has not been evaluated.'
  return { mode: 'fragment_only_manual_required', reason }
}

/** The recipes of one enhancement: its own, or else those of the stock enhancement that it was made from. */
export function buildRecipeLinkage(enhancement: EnhancementDraft, { byReward }: RecipeIndex): RecipeLinkage {
  const rewardPath = enhancementRewardPath(enhancement)
  const referenceRewardPath = enhancement.referenceRewardPath ?? null
  const own = byReward.get(rewardPath) ?? []
  const reference = byReward.get(referenceRewardPath ?? '') ?? []
  const isMade = own.length > 0
  const templates = isMade ? own : reference
  const craftedOnly = enhancement.Name.startsWith('Crafted_')
  const hasRecipeLinkage = templates.length > 0
  const editable = craftedOnly && hasRecipeLinkage
  return {
    hasRecipeLinkage,
    isMade,
    linkageSource: reference.length > 0 ? 'reference_derived' : isMade ? 'generated' : 'unsupported',
    craftedOnly,
    rewardPath,
    referenceRewardPath,
    templates,
    editable,
    // If the recipes that the user asked for no longer exist, the export stops instead of silently leaving them out.
    enabled: !isMade && (craftedOnly || !hasRecipeLinkage) && (enhancement.wantsRecipes ?? editable),
    unsupportedReason: craftedOnly ? null : 'Recipe linkage is crafted-only in discovered reference schema.',
    mergeSupport: assessMerge(templates, editable),
  }
}

export interface RecipeLinkageSummary {
  hasRecipeLinkage: boolean
  linkedEnhancements: number
  totalEnhancements: number
}

/** How many of the enhancements that a set lists have stock recipes. */
export function summarizeRecipeLinkage(
  { BoostLists }: Pick<BoostSetDraft, 'BoostLists'>,
  { byReward }: RecipeIndex,
): RecipeLinkageSummary {
  const boosts = BoostLists.flatMap(({ Boosts }) => Boosts)
  const linkedEnhancements = boosts.filter(path => byReward.has(path)).length
  return { hasRecipeLinkage: linkedEnhancements > 0, linkedEnhancements, totalEnhancements: boosts.length }
}
