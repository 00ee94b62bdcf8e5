/*
 * Compares the names in a set with names that are already in use, and looks at its texts, lists
 * and bonus order on the way. The caller decides which names count as taken: for a set that still
 * has its imported name, it passes an empty list of reference names. Enhancement names are looked
 * up in lower case, so the stock names and the owners must be given in lower case. The two checks
 * of the set's name overlap, so a taken name yields two errors on different field paths.
 */
import type { BoostSetDraft } from '#ui/records/enhancements/boostSetDraft.ts'
import type { EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'
import { isPString } from '#ui/records/enhancements/stringField.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import { hasImportedName } from '#ui/records/nameInFiles.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { applyRules, type EnhancementValidationIssue } from './validationIssue.ts'

/** Maps the names of enhancements, in lower case, to the set that has them, such as `Your set "Rust"`. */
export type EnhancementOwners = ReadonlyMap<string, string>

/**
 * Returns the name that was found, which serves as the condition of a rule. A set without a name
 * has no namesake.
 */
const findNamesake = ({ Name }: BoostSetDraft, referenceNames: readonly string[]) =>
  referenceNames.find(name => Name !== '' && isSameName(name, Name))

/**
 * An empty text is let through here, because a missing text is a different finding from a literal
 * one. `Power Surge` is reported, `P_Rust` is not.
 */
const isNoKey = (text: string) => text !== '' && !isPString(text)

/** Checks that the set's name is free, that its texts are message keys, and that its lists are complete. */
export function checkReferenceNameCollisions(
  set: BoostSetDraft,
  enhancements: readonly EnhancementDraft[],
  referenceNames: readonly string[],
): EnhancementValidationIssue[] {
  const { Name, DisplayName, GroupName, BoostLists, Bonuses } = set
  // The order of these blocks is the order in which the issues are listed, and the tests compare
  // whole lists.
  return [
    ...applyRules([
      [
        findNamesake(set, referenceNames),
        'error',
        'Name',
        `BoostSet name "${Name}" already exists in reference data. Choose a different name or intentionally override.`,
      ],
      [
        isNoKey(DisplayName),
        'warning',
        'DisplayName',
        `DisplayName "${DisplayName}" is not a P-string format. Consider using "P" followed by digits for i18n compatibility.`,
      ],
      [
        isNoKey(GroupName),
        'warning',
        'GroupName',
        `GroupName "${GroupName}" is not a P-string format. Consider using "P" followed by digits for i18n compatibility.`,
      ],
    ]),
    ...enhancements.flatMap((enhancement, index) =>
      applyRules([
        [
          isNoKey(enhancement.DisplayName),
          'warning',
          `enhancements[${index}].DisplayName`,
          `Enhancement DisplayName "${enhancement.DisplayName}" is not a P-string format.`,
        ],
        [
          isNoKey(enhancement.DisplayShortHelp),
          'warning',
          `enhancements[${index}].DisplayShortHelp`,
          'Enhancement DisplayShortHelp should use P-string format.',
        ],
        [
          isNoKey(enhancement.DisplayHelp),
          'warning',
          `enhancements[${index}].DisplayHelp`,
          'Enhancement DisplayHelp should use P-string format.',
        ],
      ]),
    ),
    ...applyRules([
      [BoostLists.length === 0, 'error', 'BoostLists', 'BoostSet must have at least one BoostLists entry.'],
      ...BoostLists.map(
        ({ Boosts }, index) =>
          [
            Boosts.length === 0,
            'error',
            `BoostLists[${index}]`,
            'BoostLists entry must contain at least one Boosts reference.',
          ] as const,
      ),
    ]),
    ...Bonuses.slice(1).flatMap(({ MinBoosts }, index) => {
      // `slice(1)` shifts the positions by one, so `Bonuses[index]` is the bonus before this one,
      // and this one's own place is `index + 1`.
      const previous = Bonuses[index]?.MinBoosts
      // Equal numbers count as no rise: 1 after 1 is reported, 2 after 1 is not. The fallbacks
      // keep an emptied field quiet: as the current value it becomes Infinity, which is above any
      // finite number, and as the previous value it becomes 0, which any positive number exceeds.
      const isNoRise = toNumberOr(MinBoosts, Infinity) <= toNumberOr(previous, 0)
      const message = `Set bonus MinBoosts should increase sequentially. Current: ${MinBoosts}, Previous: ${previous}`
      return applyRules([[isNoRise, 'warning', `Bonuses[${index + 1}].MinBoosts`, message]])
    }),
  ]
}

/** Finds names that are taken, or so short that others may use them too. */
export const checkReferenceNameConflict = (
  set: BoostSetDraft,
  enhancements: readonly EnhancementDraft[],
  referenceNames: readonly string[],
): EnhancementValidationIssue[] =>
  applyRules([
    [
      findNamesake(set, referenceNames),
      'error',
      'BoostSet.Name',
      `BoostSet name "${set.Name}" conflicts with existing reference data`,
    ],
    ...enhancements.map(
      ({ Name }, index) =>
        [
          Name.length < 5,
          'warning',
          `enhancements[${index}].Name`,
          `Enhancement name "${Name}" is very short and may collide with existing content`,
        ] as const,
    ),
  ])

/**
 * Finds enhancements whose name another set already uses. The server would keep only the later one. An imported
 * enhancement has the name of one of the game's, since it is that one.
 */
export const checkTakenEnhancements = (
  enhancements: readonly EnhancementDraft[],
  stockNames: ReadonlySet<string>,
  owners: EnhancementOwners,
): EnhancementValidationIssue[] =>
  enhancements.flatMap((enhancement, index) => {
    const { Name } = enhancement
    // An enhancement that still has its imported name is the game's own, so it doesn't clash with
    // itself. Once renamed to another stock name, it does.
    const isGames = stockNames.has(Name.toLowerCase()) && !hasImportedName(enhancement, 'Name')
    // Another set of the user takes precedence over the game, and it counts for imported names
    // too. With neither, this is false or undefined and the rule below yields nothing, so the
    // message built from it is not shown.
    const owner = owners.get(Name.toLowerCase()) ?? (isGames && 'The game')
    const message = `${owner} has an enhancement named "${Name}" already. Choose another name.`
    return applyRules([[owner, 'error', `enhancements[${index}].Name`, message]])
  })
