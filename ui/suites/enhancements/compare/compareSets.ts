import type { AnalyzedSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import type { ReferenceSet } from '#ui/records/enhancements/cloneBoostSet.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'

/** How a field is compared, and shown: as one value, as words in any order, or as a whole with its order. */
type FieldType = 'scalar' | 'array' | 'complex'

export interface FieldComparison {
  field: string
  type: FieldType
  reference: unknown
  current: unknown
  changed: boolean
}

const BOOST_SET_FIELDS: readonly (readonly [type: FieldType, fields: readonly string[]])[] = [
  ['scalar', ['Name', 'DisplayName', 'GroupName', 'MinLevel', 'MaxLevel', 'AllowedPowerCategories']],
  ['complex', ['RecipeLinkage', 'SchemaSupport', 'ArchetypeSpecialization', 'HamiSpecialization']],
  ['array', ['ConversionGroups']],
  ['complex', ['BoostLists', 'Bonuses']],
]

const ENHANCEMENT_FIELDS: readonly (readonly [type: FieldType, fields: readonly string[]])[] = [
  [
    'scalar',
    [
      'Name',
      'DisplayName',
      'Type',
      'Accuracy',
      'MinSlotLevel',
      'BoostBoostable',
      'BoostIgnoreEffectiveness',
      'BoostCombinable',
      'BoostLicenseLevel',
      'MaxBoostLevel',
      'BoostUsePlayerLevel',
      'BoostAccountBound',
      'DisplayShortHelp',
      'DisplayHelp',
      'IconName',
    ],
  ],
  ['complex', ['ProcSupport', 'RecipeLinkage', 'SchemaSupport', 'ArchetypeSupport', 'HamiSupport', 'AttribMods']],
  ['complex', ['extras.unknownTopLevelFields']],
]

const valueAt = (record: unknown, path: string) =>
  path.split('.').reduce<unknown>((value, key) => fieldsOf(value)[key], record)

const sorted = (value: unknown) => (Array.isArray(value) ? value.map(String).toSorted() : [])

function compareFields(fields: typeof BOOST_SET_FIELDS, reference: object, current: object): FieldComparison[] {
  return fields.flatMap(([type, names]) =>
    names.map(field => {
      const read = (record: object) => (type === 'array' ? sorted(valueAt(record, field)) : valueAt(record, field))
      const [before, now] = [read(reference), read(current)]
      // A number is no text: 1 and "1" differ.
      return { field, type, reference: before, current: now, changed: JSON.stringify(before) !== JSON.stringify(now) }
    }),
  )
}

const onlyChanged = (fields: readonly FieldComparison[]) => fields.filter(({ changed }) => changed)

export interface ModifiedEnhancement {
  name: string
  changes: FieldComparison[]
}

export interface SetComparison {
  changes: FieldComparison[]
  added: string[]
  removed: string[]
  modified: ModifiedEnhancement[]
}

/** What a set has in other ways than the stock set that it was copied from. Enhancements are told apart by name. */
export function compareEnhancementSets(reference: ReferenceSet, current: AnalyzedSet): SetComparison {
  const stock = new Map(reference.enhancements.toReversed().map(one => [one.Name, one]))
  const own = new Set(current.enhancements.map(({ Name }) => Name))
  const modified = current.enhancements.flatMap(enhancement => {
    const model = stock.get(enhancement.Name)
    const changes = model ? onlyChanged(compareFields(ENHANCEMENT_FIELDS, model, enhancement)) : []
    return changes.length > 0 ? [{ name: enhancement.Name, changes }] : []
  })
  return {
    changes: onlyChanged(compareFields(BOOST_SET_FIELDS, reference.boostSet, current.boostSet)),
    added: [...own].filter(name => !stock.has(name)),
    removed: reference.enhancements.map(({ Name }) => Name).filter(name => !own.has(name)),
    modified,
  }
}
