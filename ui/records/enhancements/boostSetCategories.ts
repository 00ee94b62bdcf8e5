/** The kind of powers that take a set of enhancements. Each has one include file of the game's `boostsets.def`. */
export interface BoostSetCategory {
  /**
   * Identifies the category in code too: addEnhancement looks up the attribute of a first modifier
   * by it.
   */
  readonly id: string
  readonly label: string
  /** The name of the include file, and the path that a set's `include` line gives. */
  readonly powerincFile: string
  /**
   * findChosenCategory compares this whole path, letter case included, while
   * findCategoryByIncludePath looks only for the file name.
   */
  readonly includePath: string
  /** The table of a new enhancement's first modifier. */
  readonly defaultTable: string
  /**
   * The broader group of the category. All archetype sets share the group 'Archetype'.
   */
  readonly family: string
  /** Whether sets of this category can be authored. The others occur in the game's own data. */
  readonly supported: boolean
  /**
   * True exactly when archetypeFamily is not null. New enhancements of such a set are attuned and
   * get the prefix 'Attuned_' in their names.
   */
  readonly isArchetypeSet: boolean
  readonly archetypeFamily: string | null
  /** How the table of at least one modifier is expected to begin. */
  readonly expectedTablePrefixes: readonly string[]
}

/**
 * The order must match the destructuring in category(). Four neighbouring elements are plain
 * strings, so the compiler does not notice when two of them are swapped. The file is given without
 * folder and extension.
 */
type Row = readonly [id: string, label: string, file: string, table: string, family: string, prefixes: string[]]

/**
 * An id that changes here must change in DEFAULT_ATTRIB_BY_CATEGORY as well, or new enhancements
 * of that category silently start with an empty attribute. Some, such as MELEE_DAMAGE and HOLD,
 * have no entry there and start with an empty one anyway.
 */
const SUPPORTED: readonly Row[] = [
  ['MELEE_DAMAGE', 'Melee Damage', 'Melee_Damage_Powers', 'Melee_Boosts_33', 'Damage', ['Melee']],
  ['RANGED_DAMAGE', 'Ranged Damage', 'Ranged_Damage_Powers', 'Ranged_Boosts_33', 'Damage', ['Ranged']],
  ['DEFENSE', 'Defense', 'Defense_Powers', 'Defense_Boosts_33', 'Defense', ['Defense', 'Melee']],
  ['HEALING', 'Healing', 'Healing_Powers', 'Healing_Boosts_33', 'Support', ['Healing', 'Melee', 'Ranged']],
  ['HOLD', 'Hold', 'Hold_Powers', 'Melee_Boosts_33', 'Control', ['Melee', 'Ranged']],
  ['IMMOBILIZE', 'Immobilize', 'Immobilize_Powers', 'Melee_Boosts_33', 'Control', ['Melee', 'Ranged']],
  ['END_MOD', 'Endurance Modification', 'EndMod_Powers', 'Melee_Boosts_33', 'Support', ['Melee', 'Ranged']],
  ['MOVEMENT_SLOW', 'Movement Slow', 'Movement_Slow_Powers', 'Melee_Boosts_33', 'Debuff', ['Melee', 'Ranged']],
  ['TO_HIT_BUFF', 'ToHit Buff', 'ToHit_Buff_Powers', 'Melee_Boosts_33', 'Support', ['Melee', 'Ranged']],
  ['TO_HIT_DEBUFF', 'ToHit Debuff', 'ToHit_Debuff_Powers', 'Melee_Boosts_33', 'Debuff', ['Melee', 'Ranged']],
  [
    'DEFENSE_DEBUFF',
    'Defense Debuff',
    'Defense_Debuff_Powers',
    'Melee_Boosts_33',
    'Debuff',
    ['Melee', 'Ranged', 'Defense'],
  ],
  ['DISORIENT', 'Disorient', 'Disorient_Powers', 'Melee_Boosts_33', 'Control', ['Melee', 'Ranged']],
  ['SLEEP', 'Sleep', 'Sleep_Powers', 'Melee_Boosts_33', 'Control', ['Melee', 'Ranged']],
  ['CONFUSE', 'Confuse', 'Confuse_Powers', 'Melee_Boosts_33', 'Control', ['Melee', 'Ranged']],
  ['FEAR', 'Fear', 'Fear_Powers', 'Melee_Boosts_33', 'Control', ['Melee', 'Ranged']],
  [
    'DAMAGE_RESISTANCE',
    'Damage Resistance',
    'Damage_Resistance_Powers',
    'Defense_Boosts_33',
    'Defense',
    ['Defense', 'Melee'],
  ],
  ['PET', 'Pet', 'Pet_Powers', 'Melee_Boosts_33', 'Pet', ['Melee', 'Ranged']],
  ['RECHARGE_PETS', 'Recharge Pets', 'Recharge_Pets_Powers', 'Melee_Boosts_33', 'Pet', ['Melee', 'Ranged']],
  ['FLIGHT', 'Flight', 'Flight_Powers', 'Melee_Boosts_33', 'Travel', ['Melee', 'Ranged']],
  ['JUMP', 'Jump', 'Jump_Powers', 'Melee_Boosts_33', 'Travel', ['Melee', 'Ranged']],
  ['RUNNING', 'Running', 'Running_Powers', 'Melee_Boosts_33', 'Travel', ['Melee', 'Ranged']],
  ['TELEPORTATION', 'Teleportation', 'Teleportation_Powers', 'Melee_Boosts_33', 'Travel', ['Melee', 'Ranged']],
  ['UNIVERSAL_TRAVEL', 'Universal Travel', 'Universal_Travel_Powers', 'Melee_Boosts_33', 'Travel', ['Melee', 'Ranged']],
]

/**
 * Only what differs between archetypes is given here. The table, the family and the prefixes are
 * the same for all and are added where the categories are built.
 */
const ARCHETYPE_SETS: readonly (readonly [id: string, archetype: string, file: string])[] = [
  ['AT_BLASTER', 'Blaster', 'Blaster_Archetype_Sets'],
  ['AT_CONTROLLER', 'Controller', 'Controller_Archetype_Sets'],
  ['AT_DEFENDER', 'Defender', 'Defender_Archetype_Sets'],
  ['AT_SCRAPPER', 'Scrapper', 'Scrapper_Archetype_Sets'],
  ['AT_TANKER', 'Tanker', 'Tanker_Archetype_Sets'],
  ['AT_KHELDIAN', 'Kheldian', 'Kheldian_Archetype_Sets'],
  ['AT_BRUTE', 'Brute', 'Brute_Archetype_Sets'],
  ['AT_CORRUPTOR', 'Corruptor', 'Corruptor_Archetype_Sets'],
  ['AT_DOMINATOR', 'Dominator', 'Dominator_Archetype_Sets'],
  ['AT_MASTERMIND', 'Mastermind', 'Mastermind_Archetype_Sets'],
  ['AT_STALKER', 'Stalker', 'Stalker_Archetype_Sets'],
  ['AT_SOLDIERS_ARACHNOS', 'Soldiers of Arachnos', 'SoldiersofArachnos_Archetype_Sets'],
]

/**
 * These stay in the catalogue so that sets with such a path are still recognised and labelled, but
 * marked as not supported.
 */
const UNSUPPORTED: readonly Row[] = [
  ['RANGED_AOE', 'Ranged AoE', 'Ranged_AoE_Powers', 'Ranged_Boosts_33', 'Damage', ['Ranged']],
  ['MELEE_AOE', 'Melee AoE', 'Melee_AoE_Powers', 'Melee_Boosts_33', 'Damage', ['Melee']],
  ['SNIPER', 'Sniper', 'Sniper_Powers', 'Ranged_Boosts_33', 'Damage', ['Ranged']],
  ['TAUNT', 'Taunt', 'Taunt_Powers', 'Melee_Boosts_33', 'Control', ['Melee', 'Ranged']],
  ['KNOCKBACK', 'Knockback', 'Knockback_Powers', 'Melee_Boosts_33', 'Control', ['Melee', 'Ranged']],
  ['UNIVERSAL_DAMAGE', 'Universal Damage', 'Universal_Damage_Powers', 'Melee_Boosts_33', 'Damage', ['Melee', 'Ranged']],
]

/**
 * Builds a category from its row. Both forms of the file come from one name: 'Flight_Powers' gives
 * 'Flight_Powers.powerinc' and 'defs/boostsets/Flight_Powers.powerinc'. Passing an archetype is
 * what makes the category an archetype set.
 */
const category = (
  [id, label, file, defaultTable, family, expectedTablePrefixes]: Row,
  supported: boolean,
  archetypeFamily: string | null = null,
): BoostSetCategory => ({
  id,
  label,
  powerincFile: `${file}.powerinc`,
  includePath: `defs/boostsets/${file}.powerinc`,
  defaultTable,
  family,
  supported,
  isArchetypeSet: archetypeFamily !== null,
  archetypeFamily,
  expectedTablePrefixes,
})

export const SUPPORTED_NON_ARCHETYPE_CATEGORIES = SUPPORTED.map(row => category(row, true))

/**
 * The row of AT_BLASTER becomes a category with the label 'Blaster Archetype Sets' and the
 * archetype family 'Blaster'.
 */
export const SUPPORTED_ARCHETYPE_SET_CATEGORIES = ARCHETYPE_SETS.map(([id, archetype, file]) =>
  category(
    [id, `${archetype} Archetype Sets`, file, 'Melee_Boosts_33', 'Archetype', ['Melee', 'Ranged']],
    true,
    archetype,
  ),
)

/**
 * The general categories come before the archetype sets, and BOOST_SET_CATEGORIES keeps this order
 * for its searches.
 */
export const SUPPORTED_BOOST_SET_CATEGORIES: readonly BoostSetCategory[] = [
  ...SUPPORTED_NON_ARCHETYPE_CATEGORIES,
  ...SUPPORTED_ARCHETYPE_SET_CATEGORIES,
]

export const UNSUPPORTED_BOOST_SET_CATEGORIES = UNSUPPORTED.map(row => category(row, false))

/** All categories. The first that matches a path counts. */
export const BOOST_SET_CATEGORIES: readonly BoostSetCategory[] = [
  ...SUPPORTED_BOOST_SET_CATEGORIES,
  ...UNSUPPORTED_BOOST_SET_CATEGORIES,
]

/** Returns the category whose file is named in a path, in any folder and letter case. */
export function findCategoryByIncludePath(path: string | null | undefined): BoostSetCategory | undefined {
  // A missing path becomes an empty text, which contains no file name, so the result is undefined.
  const wanted = (path ?? '').toLowerCase()
  // The file name may stand anywhere in the path, so the folder and the kind of slash don't
  // matter: 'DEFS\BoostSets\flight_powers.POWERINC' finds FLIGHT.
  return BOOST_SET_CATEGORIES.find(({ powerincFile }) => wanted.includes(powerincFile.toLowerCase()))
}

/**
 * Categories that can't be authored get their label too. 'Unknown' means that no file of the
 * catalogue is named in the path.
 */
export const getCategoryLabel = (path: string | null | undefined): string =>
  findCategoryByIncludePath(path)?.label ?? 'Unknown'

/** Returns a label for an unknown category, from the name of its file. */
export const labelFromPowerincPath = (path: string | null | undefined): string =>
  /\/([^/]+)\.powerinc$/.exec(path ?? '')?.[1]?.replaceAll('_', ' ') ?? 'Unknown'

/** Returns the category that was chosen in the editor. The path must be exactly the one in the catalogue. */
export const findChosenCategory = (path: string): BoostSetCategory | undefined =>
  BOOST_SET_CATEGORIES.find(({ includePath }) => includePath === path)

/**
 * What a set's path says about its archetype. Except for supported, the fields describe archetype
 * sets only, even if the path belongs to another known category.
 */
export interface ArchetypeSpecialization {
  isArchetypeSet: boolean
  archetypeFamily: string | null
  /**
   * Null for a general category as well, so null does not mean that the path is unknown.
   */
  categoryId: string | null
  /**
   * The catalogue's spelling for an archetype set. Any other path is passed on as it was given,
   * and a missing one as an empty text.
   */
  includePath: string
  /**
   * Holds for every category, not just archetype sets: the path of FLIGHT gives true here and
   * false for isArchetypeSet. An unknown path gives false for both.
   */
  supported: boolean
}

/** Whether a set is for one archetype alone. */
export function getArchetypeSpecialization(path: string | null | undefined): ArchetypeSpecialization {
  // This is the tolerant search, so a path in another folder or letter case is recognised, and
  // includePath then returns it in the form that findChosenCategory accepts.
  const found = findCategoryByIncludePath(path)
  const isArchetypeSet = found?.isArchetypeSet ?? false
  return {
    isArchetypeSet,
    archetypeFamily: found?.archetypeFamily ?? null,
    categoryId: isArchetypeSet && found ? found.id : null,
    includePath: isArchetypeSet && found ? found.includePath : (path ?? ''),
    supported: found?.supported ?? false,
  }
}
