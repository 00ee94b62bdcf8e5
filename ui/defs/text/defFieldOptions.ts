import {
  ATTACK_TYPES,
  BOOST_TYPES,
  DAMAGE_TYPES,
  EFFECT_AREAS,
  ENTITY_TARGETS,
  POWER_MODES,
  POWER_TYPES,
} from '#ui/records/powersets/powerEnumerations.ts'

export interface DefFieldOptions {
  options: readonly string[]
  /** Whether the field holds a comma-separated list of the options rather than one. */
  isList: boolean
}

/** The first row whose pattern fits a field's name decides. */
const OPTIONS_BY_NAME: readonly (readonly [name: RegExp, options: readonly string[], isList: boolean])[] = [
  [/modesdisallowed|modesrequired/i, POWER_MODES, true],
  [/boostsallowed/i, BOOST_TYPES, true],
  [/attacktypes/i, ATTACK_TYPES, true],
  [/entsaffected|entsautohit/i, ENTITY_TARGETS, true],
  [/effecttype|^type$/i, POWER_TYPES, false],
  [/effectarea/i, EFFECT_AREAS, false],
  [/damagetype/i, DAMAGE_TYPES, false],
  [/target/i, ENTITY_TARGETS, false],
]

/** The values that a definition field offers; undefined for a field with free text. */
export function getDefFieldOptions(fieldName: string): DefFieldOptions | undefined {
  const row = OPTIONS_BY_NAME.find(([name]) => name.test(fieldName))
  return row && { options: row[1], isList: row[2] }
}
