/*
 * Checks a boost set draft and returns what it finds as a flat list of issues. `validateBoostSet`
 * goes through the set's own fields and then each bonus, while `validateIncludePath` judges the
 * category path alone and has to be called separately. Both give `applyRules` rows that start with
 * the condition for a problem, so several rows can apply at once.
 */
import { findCategoryByIncludePath } from '#ui/records/enhancements/boostSetCategories.ts'
import type { BoostSetDraft, DraftBonus } from '#ui/records/enhancements/boostSetDraft.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import { applyRules, isBlank, isInvalidLevel, isValidName, type EnhancementValidationIssue } from './validationIssue.ts'

function checkBonus({ MinBoosts, MaxBoosts, AutoPowers }: DraftBonus, index: number, listCount: number) {
  const at = `Bonuses[${index}]`
  // A missing `MinBoosts` counts as 0 and so brings the first error. In a set of five
  // enhancements, a `MinBoosts` of 6 only brings a warning.
  return applyRules([
    [toNumberOr(MinBoosts, 0) < 1, 'error', `${at}.MinBoosts`, 'MinBoosts must be at least 1'],
    [
      toNumberOr(MinBoosts, 0) > listCount,
      'warning',
      `${at}.MinBoosts`,
      'MinBoosts exceeds number of enhancements in set: nobody can have this bonus',
    ],
    [toNumberOr(MaxBoosts, null) === null, 'error', `${at}.MaxBoosts`, 'MaxBoosts must be at least 1'],
    [
      toNumberOr(MaxBoosts, 0) > listCount,
      'warning',
      `${at}.MaxBoosts`,
      'MaxBoosts exceeds number of enhancements in set',
    ],
    [AutoPowers.length === 0, 'error', `${at}.AutoPowers`, 'Set bonus must specify at least one AutoPower'],
  ])
}

/** Checks the fields of the set itself. */
export function validateBoostSet(set: BoostSetDraft): EnhancementValidationIssue[] {
  const { Name, DisplayName, MinLevel, MaxLevel, BoostLists, Bonuses } = set
  // An empty name gives one issue, because the pattern is tested only on a name that has text. A
  // missing level takes the widest bound in the comparison: no `MinLevel` with a `MaxLevel` of 20
  // compares 1 with 20 and adds no second issue.
  return [
    ...applyRules([
      [isBlank(Name), 'error', 'Name', 'BoostSet Name is required'],
      [
        Name && !isValidName(Name),
        'error',
        'Name',
        'BoostSet Name must contain only letters, numbers, and underscores',
      ],
      [isBlank(DisplayName), 'error', 'DisplayName', 'DisplayName is required'],
      [isInvalidLevel(MinLevel, 'required'), 'error', 'MinLevel', 'MinLevel must be between 1 and 50'],
      [isInvalidLevel(MaxLevel, 'required'), 'error', 'MaxLevel', 'MaxLevel must be between 1 and 50'],
      [(MinLevel ?? 1) > (MaxLevel ?? 50), 'error', 'MinLevel', 'MinLevel must not exceed MaxLevel'],
      [BoostLists.length === 0, 'warning', 'BoostLists', 'BoostSet has no enhancement entries'],
    ]),
    ...Bonuses.flatMap((bonus, index) => checkBonus(bonus, index, BoostLists.length)),
  ]
}

const FIELD = 'AllowedPowerCategories'

export function validateIncludePath(path: string): EnhancementValidationIssue[] {
  const category = findCategoryByIncludePath(path)
  const isPowerinc = path.endsWith('.powerinc')
  // The comparison with `false` keeps an unknown category out of the last row, since the row
  // before it already reports that case.
  return applyRules([
    [!path, 'warning', FIELD, 'No power category include path specified. Enhancement set may not slot correctly.'],
    [
      isPowerinc && !path.startsWith('defs/boostsets/'),
      'warning',
      FIELD,
      'Include path should typically start with "defs/boostsets/".',
    ],
    [path && !isPowerinc, 'error', FIELD, 'Include path must reference a .powerinc file.'],
    [!category, 'error', FIELD, 'Include path does not map to any reference-derived category mapping.'],
    [
      category?.supported === false,
      'error',
      FIELD,
      `Category "${category?.label}" is reference-discovered but currently unsupported for safe export.`,
    ],
  ])
}
