import { isUntouched } from '../../imported/intoOwnText.ts'
import { writeBoostSet } from '../boostSetText.ts'
import type { AnalyzedEnhancement, AnalyzedSet } from '../deriveAnalyses.ts'
import { writeEnhancementPower } from '../enhancementPowerText.ts'
import type { RecipeIndex } from '../recipeIndex.ts'
import { validateBoostSet, validateIncludePath } from './checkBoostSet.ts'
import { checkCategory } from './checkCategory.ts'
import { validateEnhancement, validateVariantPairing } from './checkEnhancements.ts'
import { checkRecipeFragments } from './checkRecipeFragments.ts'
import { checkReferenceNameCollisions, checkReferenceNameConflict, checkTakenEnhancements } from './checkReferences.ts'
import { checkStrings } from './checkStrings.ts'
import { applyRules, isBlank, type EnhancementValidationIssue } from './validationIssue.ts'

export interface EnhancementSetValidation {
  issues: EnhancementValidationIssue[]
  errors: EnhancementValidationIssue[]
  warnings: EnhancementValidationIssue[]
  isReadyForExport: boolean
}

/** What the checks have to know about other sets. */
export interface ReferenceNames {
  /** The names of the game's own sets. */
  setNames: readonly string[]
  /** Who has an enhancement of that name, such as "The game". The names are in lower case. */
  enhancementOwners: ReadonlyMap<string, string>
  messageIds: ReadonlySet<string>
}

const checkSchema = ({ SchemaSupport }: AnalyzedEnhancement, index: number): EnhancementValidationIssue[] => {
  const { classifications, blockingReasons, readOnlyReasons, preservedReasons } = SchemaSupport
  const at = `enhancements[${index}].SchemaSupport`
  return applyRules([
    [classifications.includes('unsupported_blocking'), 'error', at, blockingReasons[0] ?? ''],
    [classifications.includes('supported_read_only'), 'info', at, readOnlyReasons[0] ?? ''],
    [classifications.includes('unsupported_preserved'), 'warning', at, preservedReasons[0] ?? ''],
  ])
}

/** Turns errors about an imported set or enhancement into warnings, as long as it has not changed. */
function warnOfUntouched({ boostSet, enhancements }: AnalyzedSet) {
  const isSetUnchanged = isUntouched(boostSet, writeBoostSet)
  const unchanged = enhancements.map(enhancement => isUntouched(enhancement, writeEnhancementPower))
  return (issues: readonly EnhancementValidationIssue[]) =>
    issues.map((issue): EnhancementValidationIssue => {
      const [, index] = /^enhancements\[(\d+)\]/.exec(issue.field) ?? []
      const isUnchanged = index === undefined ? isSetUnchanged : unchanged[Number(index)]
      return isUnchanged && issue.severity === 'error' ? { ...issue, severity: 'warning' } : issue
    })
}

/** Runs all checks of a set, and says whether it can be exported. */
export function buildEnhancementSetValidation(
  set: AnalyzedSet,
  { setNames, enhancementOwners, messageIds }: ReferenceNames,
  recipeIndex: RecipeIndex,
): EnhancementSetValidation {
  const { boostSet, enhancements } = set
  const soften = warnOfUntouched(set)
  const issues = [
    ...soften([...validateBoostSet(boostSet), ...enhancements.flatMap(validateEnhancement)]),
    ...validateVariantPairing(boostSet, enhancements),
    ...validateIncludePath(boostSet.AllowedPowerCategories),
    ...checkReferenceNameCollisions(boostSet, enhancements, setNames),
    ...checkReferenceNameConflict(boostSet, enhancements, setNames),
    ...checkTakenEnhancements(enhancements, enhancementOwners),
    ...checkCategory(set),
    ...checkStrings(set, messageIds),
    ...soften(enhancements.flatMap(checkSchema)),
    ...checkRecipeFragments(set, recipeIndex),
  ]
  const errors = issues.filter(({ severity }) => severity === 'error')
  const isFilled = ![boostSet.Name, boostSet.DisplayName, boostSet.AllowedPowerCategories].some(isBlank)
  return {
    issues,
    errors,
    warnings: issues.filter(({ severity }) => severity === 'warning'),
    isReadyForExport: isFilled && enhancements.length > 0 && errors.length === 0,
  }
}

/** The result for a form that the user has not touched yet. It shows no errors. */
export const NOTHING_TO_VALIDATE: EnhancementSetValidation = {
  issues: [],
  errors: [],
  warnings: [],
  isReadyForExport: false,
}
