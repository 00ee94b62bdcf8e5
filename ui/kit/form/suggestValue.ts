/**
 * Finds a value to suggest for a form field. A label is first translated into a path, which is
 * then followed through each earlier record; the first usable value that differs from the current
 * one is shaped to the field's type. When no record has such a value, a placeholder is made from
 * the current value or from the path.
 */
export type SuggestedType = 'string' | 'number' | 'array'

export interface SuggestionRequest {
  /** A path into the record (`stats`), or the label that a form gives the field. */
  fieldName: string
  fieldType?: SuggestedType
  currentValue?: unknown
}

const FIELD_LABEL_PATHS: ReadonlyMap<string, string> = new Map([
  ['NPC Name', 'name'],
  ['NPCDef Name', 'name'],
  ['Display Name', 'displayName'],
  ['Model Reference', 'model'],
  ['Contact File Path', 'contactFile'],
  ['Vision Phases', 'visionPhases'],
  ['Location', 'location'],
  ['Faction', 'faction'],
  ['Script Tag', 'scriptTag'],
  ['Costume File', 'costume'],
  ['Dialog / Greeting', 'dialog'],
  ['Description', 'description'],
])

const SUGGESTION_DEFAULTS: ReadonlyMap<string, string> = new Map([
  ['name', 'New_Entry'],
  ['displayName', 'New Entry'],
  ['description', 'Describe this entry.'],
  ['icon', 'icons/default.png'],
  ['category', 'General'],
  ['style', 'Standard'],
  ['damageType', 'Energy'],
  ['effectType', 'Click'],
])

/** The most values of earlier records that are considered. */
const CONSIDERED = 8

/**
 * A name that isn't a known label is taken as a path itself, so "Display Name" becomes
 * "displayName" and "stats.level" stays as it is.
 */
const pathOf = (fieldName: string) => FIELD_LABEL_PATHS.get(fieldName) ?? fieldName.trim()

/**
 * Follows the path one step at a time through own properties only, so an inherited name such as
 * "constructor" gives undefined. A step into null or a plain value also gives undefined instead of
 * throwing.
 */
export const valueAt = (record: unknown, fieldName: string): unknown =>
  pathOf(fieldName)
    .split('.')
    .filter(Boolean)
    .reduce<unknown>(
      (value, step) =>
        typeof value === 'object' && value !== null
          ? new Map<string, unknown>(Object.entries(value)).get(step)
          : undefined,
      record,
    )

/** Suggests a value for a field: the first one in earlier records that differs from the current value. */
export function suggestValue(records: readonly unknown[], request: SuggestionRequest): unknown {
  const { fieldName, fieldType = 'string', currentValue } = request
  // Empty values are dropped before the cut, so records without the field don't use up the places.
  const kept = records
    .map(record => valueAt(record, fieldName))
    .filter(value => value !== undefined && value !== null && value !== '')
    .slice(0, CONSIDERED)
  if (kept.length === 0) return placeholderFor(request)

  // If every kept value equals the current one, the first is suggested again. Arrays are compared
  // by identity, not by content.
  const picked = kept.find(value => value !== currentValue) ?? kept[0]
  switch (fieldType) {
    case 'string':
      return picked
    case 'number':
      // Text that isn't a number gives NaN, which becomes 1, as does 0.
      return Number(picked) || 1
    case 'array':
      return Array.isArray(picked) ? picked : [String(picked)]
  }
}

/** The value suggested when no earlier record has one. */
export function placeholderFor({ fieldName, fieldType = 'string', currentValue }: SuggestionRequest): unknown {
  switch (fieldType) {
    case 'number':
      return Number(currentValue) || 1
    case 'array':
      return Array.isArray(currentValue) ? currentValue : []
    case 'string': {
      const path = pathOf(fieldName)
      // Exact paths go first: "displayName" gives "New Entry", though it also contains "name".
      const known = SUGGESTION_DEFAULTS.get(path)
      if (known) return known
      if (path.toLowerCase().includes('name')) return 'New_Entry'
      return path.toLowerCase().includes('path') ? 'New/Path' : 'Update this value'
    }
  }
}
