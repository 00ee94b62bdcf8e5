/*
 * Brings the first word of each line in a definition to one agreed spelling, whatever letter case
 * the file used. The known keys are gathered once, on loading, from the field lists of the records
 * and a short extra list, and mapped from lower case to their spelling. `withOurKeys` looks each
 * first word up there and leaves unknown words as they are.
 */
import { CLASS_DEF_ATTRIBUTE_TABLES } from '#ui/records/archetypes/stockClass.ts'
import { capitalized } from '#ui/records/capitalized.ts'
import { RECIPE_KNOWN_FIELDS } from '#ui/records/crafting/recipe.ts'
import { SALVAGE_KNOWN_FIELDS } from '#ui/records/crafting/salvage.ts'
import { newEnhancementMod, newEnhancementPower } from '#ui/records/enhancements/enhancementPower.ts'
import { DEFAULT_INCARNATE_POWER } from '#ui/records/incarnates/incarnatePower.ts'
import { ATTRIB_MOD_FIELD_ORDER } from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import { POWER_FIELD_ORDER } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { INSPIRATION_MOD_DEFAULTS } from '#ui/records/inspirations/inspirationMod.ts'
import { POWERSET_ENTRY_KEYS } from './sortedFields.ts'

/** Keys and keywords that no other list has. */
const MORE_KEYS = [
  ['Power', 'AttribMod', 'DisplayVictimHit', 'PowerRedirector', 'RangeSecondary', 'TravelSuppression'],
  ['Salvage', 'DetailRecipe', 'SalvageComponent'],
  ['BoostSet', 'GroupName', 'ConversionGroups', 'MinLevel', 'MaxLevel', 'BoostLists', 'Boosts'],
  ['Bonuses', 'MinBoosts', 'MaxBoosts', 'AutoPowers'],
  ['PrimaryCategory', 'SecondaryCategory', 'PowerPoolCategory'],
  ['AllowedOrigins', 'SpecialRestrictions', 'ConnectHpAndStatus', 'HitPoints', 'Endurance'],
].flat()

/**
 * Only names that begin with a capital pass, plus the exact word `include`, so a lower-case
 * property of a default object can't become a spelling.
 */
const KEYS = [
  ...POWER_FIELD_ORDER.map(([key]) => key),
  ...ATTRIB_MOD_FIELD_ORDER.map(([key]) => key),
  ...Object.keys(INSPIRATION_MOD_DEFAULTS).map(capitalized),
  ...Object.keys({ ...DEFAULT_INCARNATE_POWER.fields, ...newEnhancementPower(), ...newEnhancementMod() }),
  ...SALVAGE_KNOWN_FIELDS,
  ...RECIPE_KNOWN_FIELDS,
  ...POWERSET_ENTRY_KEYS,
  ...CLASS_DEF_ATTRIBUTE_TABLES,
  ...MORE_KEYS,
].filter(key => /^(?:[A-Z]|include$)/.test(key))

/**
 * If two lists spell a key differently, the later one wins.
 */
const spellings: ReadonlyMap<string, string> = new Map(KEYS.map(key => [key.toLowerCase(), key]))

/** Changes the keys of a definition to Tessmark's spelling, since most readers expect it. */
export const withOurKeys = (text: string): string =>
  text.replace(/^([^\S\r\n]*)(\w+)(?=[\s{]|$)/gm, (line, indent: string, key: string) => {
    const ours = spellings.get(key.toLowerCase())
    // For `\tminlevel 10` the match is only `\tminlevel`, which becomes `\tMinLevel`; the
    // lookahead leaves the value untouched.
    return ours === undefined || ours === key ? line : indent + ours
  })
