/** The values that the server's files accept, with their labels in forms. */

export const SALVAGE_TYPES: readonly string[] = ['Invention', 'Base', 'Token']

/**
 * SALVAGE_RARITIES is built from this list, so a rarity added here becomes a choice for salvage
 * too.
 */
export const RECIPE_RARITIES: readonly string[] = ['Common', 'Uncommon', 'Rare', 'VeryRare']
/**
 * The recipe rarities keep their order between the two that only salvage has.
 */
export const SALVAGE_RARITIES: readonly string[] = ['Ubiquitous', ...RECIPE_RARITIES, 'Unique']

/**
 * The value stays as the files spell it and only the label changes: 'VeryRare' is shown as 'Very
 * Rare', 'Rare' as it is.
 */
const withLabel = (rarity: string) => ({ value: rarity, label: rarity === 'VeryRare' ? 'Very Rare' : rarity })

export const RECIPE_RARITY_OPTIONS = RECIPE_RARITIES.map(withLabel)
export const SALVAGE_RARITY_OPTIONS = SALVAGE_RARITIES.map(withLabel)

export const SALVAGE_FLAGS: readonly string[] = ['NoTrade', 'NoDelete', 'ImmediateUse', 'AutoOpen', 'NoAuction']

/**
 * The values are those that recipeFamilyOf returns. Its fourth result, 'other', has no option
 * here.
 */
export const RECIPE_FAMILY_OPTIONS = [
  { value: 'enhancement', label: 'Enhancement Recipe' },
  { value: 'recipe_purchase', label: 'Recipe Purchase' },
  { value: 'table_reward', label: 'Table Reward (manual review required)' },
]

export const RECIPE_TYPE_OPTIONS: readonly string[] = ['Drop', 'Workshop', 'Memorized']

export const RECIPE_WORKSHOP_OPTIONS = [
  { value: 'Worktable_Invention', label: 'Invention Worktable' },
  { value: 'Worktable_Alt', label: 'Alt Worktable' },
  { value: 'Worktable_Incarnate', label: 'Incarnate Worktable' },
  { value: 'Worktable_Merit', label: 'Merit Worktable' },
  { value: 'Worktable_AstralMerit', label: 'Astral Merit Worktable' },
  { value: 'Worktable_EmpyreanMerit', label: 'Empyrean Merit Worktable' },
]
