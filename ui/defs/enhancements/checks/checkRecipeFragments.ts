/*
 * Builds the recipe fragments that belong to a set and turns what could go wrong when they are
 * merged into issues. A fragment is first assessed as a whole, then its recipes are looked up by
 * name in the stock index and their rewards compared.
 */
import type { AnalyzedSet } from '../deriveAnalyses.ts'
import { assessRecipeFragmentSafety } from '../merge/mergeRecipes.ts'
import { buildRecipeLinkageFragments } from '../recipeFragments.ts'
import type { RecipeIndex } from '../recipeIndex.ts'
import { applyRules, type EnhancementValidationIssue } from './validationIssue.ts'

/** Checks the recipes that are exported with the set, and compares them with the stock recipes. */
export const checkRecipeFragments = (
  { boostSet, enhancements }: AnalyzedSet,
  recipeIndex: RecipeIndex,
): EnhancementValidationIssue[] =>
  buildRecipeLinkageFragments(boostSet, enhancements, recipeIndex).flatMap(({ filename, content }) => {
    const { safe, reason, recipes } = assessRecipeFragmentSafety(content, filename)
    const at = `recipeFragments.${filename}`
    return [
      ...applyRules([[!safe, 'warning', at, `Recipe fragment remains manual-only: ${reason}`]]),
      ...recipes.flatMap(({ Name, EnhancementReward = '' }) => {
        const stock = recipeIndex.byName.get(Name)
        // A conflict needs a reward on both sides. If either is empty or absent, the stock recipe
        // counts as the same one and gets the info below.
        const isOther = EnhancementReward && stock?.EnhancementReward && stock.EnhancementReward !== EnhancementReward
        // A recipe without a reward can get two issues: the info, if a stock recipe has its name,
        // and the error, since an empty text doesn't start with `Boosts.`.
        return applyRules([
          [
            isOther,
            'error',
            `${at}.${Name}`,
            `Canonical recipe "${Name}" exists with different EnhancementReward and will conflict structurally.`,
          ],
          [
            stock && !isOther,
            'info',
            `${at}.${Name}`,
            `Canonical recipe "${Name}" already exists and is expected to update or skip identically.`,
          ],
          [
            !EnhancementReward.startsWith('Boosts.'),
            'error',
            `${at}.${Name}`,
            'Recipe EnhancementReward is missing or invalid for enhancement linkage merge.',
          ],
        ])
      }),
    ]
  })
