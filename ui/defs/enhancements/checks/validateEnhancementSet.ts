import { SET_ITSELF } from '#ui/records/enhancements/editEnhancementSet.ts'
import { isImported } from '#ui/records/importedText.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { hasImportedName } from '#ui/records/nameInFiles.ts'
import type { AnalyzedEnhancement, AnalyzedSet } from '../deriveAnalyses.ts'
import type { RecipeIndex } from '../recipeIndex.ts'
import { validateBoostSet, validateIncludePath } from './checkBoostSet.ts'
import { checkCategory } from './checkCategory.ts'
import { validateEnhancement, validateVariantPairing } from './checkEnhancements.ts'
import { checkRecipeFragments } from './checkRecipeFragments.ts'
import {
  checkReferenceNameCollisions,
  checkReferenceNameConflict,
  checkTakenEnhancements,
  type EnhancementOwners,
} from './checkReferences.ts'
import { checkStrings } from './checkStrings.ts'
import { applyRules, isBlank, type EnhancementValidationIssue } from './validationIssue.ts'

export interface EnhancementSetValidation {
  issues: readonly EnhancementValidationIssue[]
  errors: EnhancementValidationIssue[]
  warnings: EnhancementValidationIssue[]
  isReadyForExport: boolean
}

/** What the checks have to know about the game's own sets and recipes. */
export interface StockContent {
  setNames: readonly string[]
  /** In lower case. */
  enhancementNames: ReadonlySet<string>
  messageIds: ReadonlySet<string>
  recipeIndex: RecipeIndex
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

function findIssues(
  set: AnalyzedSet,
  { setNames, enhancementNames, messageIds, recipeIndex }: StockContent,
  owners: EnhancementOwners,
): EnhancementValidationIssue[] {
  const { boostSet, enhancements } = set
  // An imported set is the one that the game has under its name.
  const othersNames = hasImportedName(boostSet, 'Name') ? [] : setNames
  return [
    ...validateBoostSet(boostSet),
    ...enhancements.flatMap(validateEnhancement),
    ...validateVariantPairing(boostSet, enhancements),
    ...validateIncludePath(boostSet.AllowedPowerCategories),
    ...checkReferenceNameCollisions(boostSet, enhancements, othersNames),
    ...checkReferenceNameConflict(boostSet, enhancements, othersNames),
    ...checkTakenEnhancements(enhancements, enhancementNames, owners),
    ...checkCategory(set),
    ...checkStrings(set, messageIds),
    ...enhancements.flatMap(checkSchema),
    ...checkRecipeFragments(set, recipeIndex),
  ]
}

/** The index of the enhancement that an issue is about; -1 for the set itself. */
const placeOf = ({ field }: EnhancementValidationIssue) =>
  Number(/^enhancements\[(\d+)\]/.exec(field)?.[1] ?? SET_ITSELF)

/** What an error says of the export, which it doesn't hinder once it is only a warning. */
const HINDRANCE = /; editing\/export blocked .*/

const asWarning = (issue: EnhancementValidationIssue): EnhancementValidationIssue => ({
  ...issue,
  severity: 'warning',
  message: issue.message.replace(HINDRANCE, '. It is exported as it was imported.'),
})

/** The text or number in the field that an issue is about. Empty where that holds more than one value. */
const valueOf = ({ boostSet, enhancements }: AnalyzedSet, { field }: EnhancementValidationIssue) =>
  textOf(
    (field.match(/\w+/g) ?? []).reduce<unknown>(
      (value, step) => new Map<string, unknown>(Object.entries(value ?? {})).get(step),
      { ...boostSet, enhancements },
    ),
  )

const keysOf = (set: AnalyzedSet, issues: readonly EnhancementValidationIssue[]) =>
  issues.map(issue => `${placeOf(issue)} ${issue.message} ${valueOf(set, issue)}`)

/**
 * Turns errors that the set or an enhancement had at the import into warnings, since its server accepts them. The same
 * error with another value, or once more than at the import, is new. A name that another set of the user has stays an
 * error.
 */
function spareImported(
  issues: readonly EnhancementValidationIssue[],
  set: AnalyzedSet,
  stock: StockContent,
): readonly EnhancementValidationIssue[] {
  const { asImported } = set
  if (!asImported || issues.every(({ severity }) => severity !== 'error')) return issues
  const known = keysOf(asImported, findIssues(asImported, stock, new Map()))
  const keys = keysOf(set, issues)
  return issues.map((issue, index) => {
    const at = known.indexOf(keys[index] ?? '')
    const wasImported = isImported(set.enhancements[placeOf(issue)] ?? asImported.boostSet)
    if (issue.severity !== 'error' || at < 0 || !wasImported) return issue
    known.splice(at, 1)
    return asWarning(issue)
  })
}

/** What a set lacks for an export. */
const listMissing = ({ boostSet: { Name, DisplayName, AllowedPowerCategories }, enhancements }: AnalyzedSet) => [
  ...[Name, DisplayName, AllowedPowerCategories].map(isBlank),
  enhancements.length === 0,
]

/** Runs all checks of a set, and says whether it can be exported. `owners` are the user's other sets. */
export function buildEnhancementSetValidation(
  set: AnalyzedSet,
  stock: StockContent,
  owners: EnhancementOwners,
): EnhancementSetValidation {
  const issues = spareImported(findIssues(set, stock, owners), set, stock)
  const errors = issues.filter(({ severity }) => severity === 'error')
  const wasMissing = set.asImported ? listMissing(set.asImported) : []
  return {
    issues,
    errors,
    warnings: issues.filter(({ severity }) => severity === 'warning'),
    isReadyForExport:
      errors.length === 0 && listMissing(set).every((isMissing, index) => !isMissing || wasMissing[index]),
  }
}

/** The result for a form that the user has not touched yet. It shows no errors. */
export const NOTHING_TO_VALIDATE: EnhancementSetValidation = {
  issues: [],
  errors: [],
  warnings: [],
  isReadyForExport: false,
}
