/*
 * Turns the fields of enhancement drafts into a flat list of issues, each with a severity, a field
 * path and a message. One function looks at an enhancement by itself. The other looks across the
 * list, where names may clash, belong together as crafted and attuned, or be missing although the
 * set refers to them. Both write their conditions as rows for `applyRules`, and a row whose
 * condition doesn't hold leaves no issue.
 */
import type { BoostSetDraft } from '#ui/records/enhancements/boostSetDraft.ts'
import type { EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'
import { applyRules, isBlank, isInvalidLevel, isValidName, type EnhancementValidationIssue } from './validationIssue.ts'

/** Checks the fields of one enhancement. */
export function validateEnhancement(enhancement: EnhancementDraft, index: number): EnhancementValidationIssue[] {
  const { Name, DisplayName, MaxBoostLevel, MinSlotLevel, BoostsAllowed, AttribMods } = enhancement
  // validateEnhancementSet.ts reads the index back out of this prefix to tell which enhancement an
  // issue belongs to, so its form has to stay the same in both places.
  const at = `enhancements[${index}]`
  // The format rule starts with `Name &&`, so an empty name is reported as required and not as
  // badly spelled too.
  return [
    ...applyRules([
      [isBlank(Name), 'error', `${at}.Name`, 'Enhancement Name is required'],
      [isBlank(DisplayName), 'error', `${at}.DisplayName`, 'DisplayName is required'],
      [
        Name && !isValidName(Name),
        'error',
        `${at}.Name`,
        'Enhancement Name must contain only letters, numbers, and underscores',
      ],
      [
        isInvalidLevel(MaxBoostLevel, 'optional'),
        'error',
        `${at}.MaxBoostLevel`,
        'MaxBoostLevel must be between 1 and 50',
      ],
      [
        isInvalidLevel(MinSlotLevel, 'optional'),
        'error',
        `${at}.MinSlotLevel`,
        'MinSlotLevel must be between 1 and 50',
      ],
      [BoostsAllowed.length === 0, 'warning', `${at}.BoostsAllowed`, 'No boost categories specified'],
      [AttribMods.length === 0, 'warning', `${at}.AttribMods`, 'Enhancement has no attribute modifiers (no effects)'],
    ]),
    ...AttribMods.flatMap(({ Attrib, Table }, position) =>
      applyRules([
        [isBlank(Attrib), 'error', `${at}.AttribMods[${position}].Attrib`, 'AttribMod must specify an Attrib'],
        [isBlank(Table), 'error', `${at}.AttribMods[${position}].Table`, 'AttribMod must specify a Table'],
      ]),
    ),
  ]
}

/**
 * These words are at once the prefixes of the names and the keys of `Pair`, which lets the code
 * below write `pair[variant]`.
 */
type Variant = 'Crafted' | 'Attuned'

/** The indexes of the crafted and the attuned enhancements that share a base name. */
interface Pair {
  /**
   * What follows the prefix, or the whole name where there is no prefix.
   */
  base: string
  Crafted: number[]
  Attuned: number[]
}

/**
 * Crafted [0, 2] with Attuned [] gives two errors, one at each index, and no hint about a lone
 * variant. Crafted [0] with Attuned [1] gives nothing.
 */
function checkPair({ base, Crafted, Attuned }: Pair): EnhancementValidationIssue[] {
  const tell = (indexes: readonly number[], severity: EnhancementValidationIssue['severity'], message: string) =>
    indexes.map(index => ({ severity, field: `enhancements[${index}].Name`, message }))
  const repeated = (indexes: readonly number[], variant: Variant) =>
    indexes.length > 1 ? tell(indexes, 'error', `Multiple ${variant} variants for base name "${base}"`) : []
  // Holds the one index when the pair has a single member. It is empty for a base name without any
  // variant, so plain names get no hint.
  const single = Crafted.length + Attuned.length === 1 ? [...Crafted, ...Attuned] : []
  return [
    ...repeated(Crafted, 'Crafted'),
    ...repeated(Attuned, 'Attuned'),
    ...tell(
      single,
      'info',
      `Only one variant exists for "${base}". Confirm this is intentional for crafted/attuned pairing.`,
    ),
  ]
}

/** Checks the names of the enhancements against each other, and against those that the set lists. */
export function validateVariantPairing(
  { BoostLists }: BoostSetDraft,
  enhancements: readonly EnhancementDraft[],
): EnhancementValidationIssue[] {
  const names = new Set<string>()
  const duplicates = enhancements.flatMap(({ Name }, index) => {
    // Has to be read before the name is added, or an enhancement would count as its own duplicate.
    // The first holder of a name stays unmarked and later ones get the error, whatever their case.
    const isTaken = names.has(Name.toLowerCase())
    names.add(Name.toLowerCase())
    return applyRules([[isTaken, 'error', `enhancements[${index}].Name`, `Duplicate enhancement name: ${Name}`]])
  })

  const pairs = new Map<string, Pair>()
  const single = enhancements.flatMap(({ Name, FullName, isAttuned }, index) => {
    const at = `enhancements[${index}]`
    // `Crafted_Rust_A` gives the variant `Crafted` and the base `Rust_A`. `Rust_A` doesn't match,
    // so the variant is undefined and the base falls back to the whole name.
    const [, variant, base = Name] = /^(Crafted|Attuned)_(.*)$/.exec(Name) ?? []
    const pair = pairs.get(base) ?? { base, Crafted: [], Attuned: [] }
    pairs.set(base, pair)
    if (variant === 'Crafted' || variant === 'Attuned') pair[variant].push(index)
    // An empty FullName passes. A prefix that disagrees with `isAttuned` is a warning, so it
    // doesn't block an export.
    return applyRules([
      [
        FullName && !FullName.includes(`.${Name}`),
        'error',
        `${at}.FullName`,
        `FullName "${FullName}" does not match enhancement Name "${Name}"`,
      ],
      [
        variant === 'Attuned' && !isAttuned,
        'warning',
        `${at}.isAttuned`,
        'Name indicates Attuned variant but isAttuned is false.',
      ],
      [
        variant === 'Crafted' && isAttuned,
        'warning',
        `${at}.isAttuned`,
        'Name indicates Crafted variant but isAttuned is true.',
      ],
    ])
  })

  const present = new Set(enhancements.map(({ Name }) => Name))
  const references = BoostLists.flatMap(({ Boosts }, list) =>
    Boosts.flatMap((path, position) => {
      // The last part of the path is the enhancement's name: `Boosts.Mako_A.Mako_A` gives
      // `Mako_A`.
      const name = path.split('.').at(-1) ?? ''
      const message = `Referenced enhancement "${name}" not found in enhancements list`
      return applyRules([[!present.has(name), 'warning', `BoostLists[${list}].Boosts[${position}]`, message]])
    }),
  )
  return [...duplicates, ...single, ...[...pairs.values()].flatMap(checkPair), ...references]
}
