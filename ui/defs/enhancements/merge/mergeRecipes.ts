/*
 * Merges generated DetailRecipe blocks into a stock recipe file in three stages: the fragment is
 * checked on its own, then a plan is made against the stock text, and only then is the file
 * replaced. The plan sorts the recipes into new, updated and skipped and remembers the names to
 * replace. A single refusal leaves the file untouched. Refusals come back as outcomes, but a
 * missing target is thrown and left to the caller.
 */
import type { RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { mergeIntoFile } from '../../merge/mergeIntoFile.ts'
import { parseDetailRecipes, recipeCompareForm, serializeDetailRecipe } from '../recipeIndex.ts'
import type { InMemoryFileSystem } from './inMemoryFileSystem.ts'
import {
  type ActionSummary,
  failedOutcome,
  MergeFailure,
  type MergeOutcome,
  type MergeResultType,
} from './mergeOutcome.ts'

/**
 * The first sight of a name adds it to seen and yields nothing, later ones yield the name, and the
 * outer Set lists it once: A, B, A, A gives just A.
 */
function repeatedNames(recipes: readonly RecipeRecord[]): string[] {
  const seen = new Set<string>()
  return [...new Set(recipes.flatMap(({ Name }) => (seen.has(Name) ? Name : (seen.add(Name), []))))]
}

export interface FragmentSafety {
  safe: boolean
  resultType: MergeResultType
  reason: string
  recipes: readonly RecipeRecord[]
}

/** Checks whether the recipes of a file can be merged automatically. */
export function assessRecipeFragmentSafety(content: string, filename: string): FragmentSafety {
  const recipes = parseDetailRecipes(content, filename)
  const unsafe = (resultType: MergeResultType, reason: string) => ({ safe: false, resultType, reason, recipes })

  // Has to be tested on its own, since an empty list would pass both checks below.
  if (recipes.length === 0) {
    return unsafe('error_parse_failure', 'Generated recipe fragment has no parseable DetailRecipe blocks.')
  }
  const repeated = repeatedNames(recipes)
  if (repeated.length > 0) {
    return unsafe('conflict_duplicate_name', `Fragment contains duplicate recipe names: ${repeated.join(', ')}`)
  }
  // One such recipe holds back the whole fragment, even if the others could be merged.
  const odd = recipes.find(({ extraFields }) => extraFields.length > 0)
  if (odd) {
    const reason = `Unsupported recipe schema variant in "${odd.Name}" due to extra fields.`
    return unsafe('fragment_only_manual_required', reason)
  }
  const reason = 'Recipe fragment structure matches supported DetailRecipe schema.'
  return { safe: true, resultType: 'merged_new', reason, recipes }
}

/** Throws if a block lacks a brace, because it would swallow the recipes that are added after it. */
function checkBraces(text: string, recipes: readonly RecipeRecord[], path: string): void {
  const closed = new Set(recipes.map(({ Name }) => Name))
  // The second group matches a brace on a line below the header, which marks the block as opened.
  // Whether it is also closed is told by the parser's result: an opened block whose name isn't
  // among the recipes is taken to lack its closing brace.
  for (const [, header = '', opened] of text.matchAll(/^[ \t]*DetailRecipe (.*)(\s*\{[ \t\r]*$)?/gm)) {
    const name = header.trim()
    if (opened && closed.has(name)) continue
    const missing = opened ? 'closing' : 'opening'
    const message = `Malformed DetailRecipe block "${name}" in ${path}: missing ${missing} brace.`
    throw new MergeFailure('error_parse_failure', message)
  }
}

/** Reads the stock recipes by name. Throws if the file is damaged, because a merge would make it worse. */
function readRecipeTarget(text: string, path: string): Map<string, RecipeRecord> {
  const recipes = parseDetailRecipes(text, path)
  // Runs before the test for duplicates, so a damaged block is reported first.
  checkBraces(text, recipes, path)
  const repeated = repeatedNames(recipes)
  if (repeated.length > 0) {
    const message = `Canonical recipe contains duplicate DetailRecipe names: ${repeated.join(', ')}`
    throw new MergeFailure('conflict_duplicate_name', message)
  }
  // The keys are in lower case, so a lookup has to convert the name in the same way, as planMerge
  // does.
  return new Map(recipes.map(recipe => [recipe.Name.toLowerCase(), recipe]))
}

type Action = keyof ActionSummary

function decideAction(recipe: RecipeRecord, stock: RecipeRecord | undefined): Action {
  if (!stock) return 'new'
  if (stock.extraFields.length > 0) {
    const message = `Existing recipe "${recipe.Name}" contains unsupported schema; manual merge required.`
    throw new MergeFailure('fragment_only_manual_required', message)
  }
  // Two different rewards under one name are never overwritten automatically. If only one side has
  // a reward, this test passes and the comparison below decides.
  if (recipe.EnhancementReward && stock.EnhancementReward && recipe.EnhancementReward !== stock.EnhancementReward) {
    const message = `Recipe "${recipe.Name}" has conflicting EnhancementReward path.`
    throw new MergeFailure('conflict_structural_mismatch', message)
  }
  // The compare form contains the name as it is written, so a recipe that differs from the stock
  // one only in the letter case of its name is an update.
  return recipeCompareForm(recipe) === recipeCompareForm(stock) ? 'skipped' : 'updated'
}

function outcomeOf(actionSummary: ActionSummary, dryRun: boolean): MergeOutcome {
  const { updated, new: added } = actionSummary
  const common = { success: true, safety: true, idempotent: true, actionSummary }
  // Skipped recipes decide the result only if there is nothing else: 2 new, 1 updated and 4
  // skipped give merged_update, while 4 skipped alone give skipped_identical.
  if (updated + added === 0) {
    const message = 'Recipe content is already identical; merge is idempotent.'
    return { ...common, resultType: 'skipped_identical', message }
  }
  const message = dryRun ? 'Dry run indicates structural recipe merge is safe.' : 'Recipe structural merge completed.'
  return { ...common, resultType: updated > 0 ? 'merged_update' : 'merged_new', message }
}

/** Decides for each recipe whether it is added, updated or skipped, and stops at the first one that can't be merged. */
function planMerge(recipes: readonly RecipeRecord[], theirs: string, path: string) {
  // Declared outside the try, so that a refusal can report the decisions made before it. After 2
  // new recipes and a conflict the summary says 2 new although nothing is written; countRecipes
  // ignores these numbers for a refusal.
  const actionSummary: ActionSummary = { new: 0, updated: 0, skipped: 0 }
  const replaced = new Set<string>()
  try {
    const stock = readRecipeTarget(theirs, path)
    for (const recipe of recipes) {
      const name = recipe.Name.toLowerCase()
      const action = decideAction(recipe, stock.get(name))
      actionSummary[action]++
      if (action === 'updated') replaced.add(name)
    }
    return { actionSummary, replaced }
  } catch (cause) {
    return { actionSummary, replaced, refusal: refuse(failedOutcome(cause), actionSummary) }
  }
}

/** The outcome if no recipe is merged. Recipes that have to be merged by hand don't count as a failure. */
const refuse = (outcome: Pick<MergeOutcome, 'resultType' | 'message'>, actionSummary: ActionSummary): MergeOutcome => ({
  ...outcome,
  success: outcome.resultType === 'fragment_only_manual_required',
  safety: false,
  idempotent: true,
  actionSummary,
})

/** Merges the recipes of one file into the game's own: either all of them or none. */
export async function mergeRecipeFragment(
  { filename, content }: { filename: string; content: string },
  path: string,
  files: InMemoryFileSystem,
  dryRun: boolean,
): Promise<MergeOutcome> {
  const { safe, resultType, reason, recipes } = assessRecipeFragmentSafety(content, filename)
  if (!safe) return refuse({ resultType, message: reason }, { new: 0, updated: 0, skipped: 0 })

  const theirs = await files.read(path)
  // The caller has to catch this. Through failedOutcome it becomes an outcome without safety or
  // actionSummary, unlike the refusals.
  if (theirs === undefined) throw new MergeFailure('error_target_missing', `Recipe target is missing: ${path}`)
  const { actionSummary, replaced, refusal } = planMerge(recipes, theirs, path)
  if (refusal) return refusal

  const ours = recipes.map(serializeDetailRecipe).join('\n')
  // The new text holds the skipped recipes too, and the callback tells which names are to be
  // replaced. The set holds names in lower case, so the callback has to be given them that way.
  const merged = mergeIntoFile(path.split('/').at(-1) ?? path, theirs, ours, name => replaced.has(name))
  const outcome = outcomeOf(actionSummary, dryRun)
  // The merged text is built before this test, so an error from mergeIntoFile shows up in a dry
  // run as well.
  if (dryRun || outcome.resultType === 'skipped_identical') return outcome
  return { ...outcome, backupPath: files.replace(path, theirs, merged) }
}
