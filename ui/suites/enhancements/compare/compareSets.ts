import type { AnalyzedSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import type { ReferenceSet } from '#ui/records/enhancements/cloneBoostSet.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'

/** How a field is compared and shown: as one value, as words in any order, or as a whole in which the order counts. */
type FieldType = 'scalar' | 'array' | 'complex'

export interface FieldComparison {
  field: string
  type: FieldType
  reference: unknown
  current: unknown
}

const valueAt = (record: unknown, path: string) =>
  path.split('.').reduce<unknown>((value, key) => fieldsOf(value)[key], record)

const READ: Readonly<Record<FieldType, (value: unknown) => unknown>> = {
  // A stock set has no category of ours, and the category of a copy is empty until the user picks one: both count as
  // equal.
  scalar: value => value ?? '',
  array: value => (Array.isArray(value) ? value.map(String).toSorted() : []),
  complex: value => value,
}

/** Finds the fields in which two records differ. */
const compareFields =
  (...fields: readonly (readonly [type: FieldType, names: readonly string[]])[]) =>
  (reference: object, current: object): FieldComparison[] =>
    fields.flatMap(([type, names]) =>
      names.flatMap(field => {
        const [before, now] = [reference, current].map(record => READ[type](valueAt(record, field)))
        // Compares the JSON text, in which the number 1 and the text "1" differ.
        return JSON.stringify(before) === JSON.stringify(now) ? [] : { field, type, reference: before, current: now }
      }),
    )

const compareBoostSetFields = compareFields(
  ['scalar', ['Name', 'DisplayName', 'GroupName', 'MinLevel', 'MaxLevel', 'AllowedPowerCategories']],
  ['complex', ['RecipeLinkage', 'SchemaSupport', 'ArchetypeSpecialization', 'HamiSpecialization']],
  ['array', ['ConversionGroups']],
  ['complex', ['BoostLists', 'Bonuses']],
)

const compareEnhancementFields = compareFields(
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
)

export interface ModifiedEnhancement {
  name: string
  changes: FieldComparison[]
}

/** The names of added and removed enhancements, and the changes in the others. */
interface EnhancementListComparison {
  added: string[]
  removed: string[]
  modified: ModifiedEnhancement[]
}

export interface SetComparison extends EnhancementListComparison {
  /** The changes in the fields of the set itself. */
  changes: FieldComparison[]
}

/** Compares enhancements by name. If two stock ones share a name, the first counts. */
function compareEnhancementLists(
  reference: ReferenceSet['enhancements'],
  current: AnalyzedSet['enhancements'],
): EnhancementListComparison {
  const stock = new Map(reference.toReversed().map(one => [one.Name, one]))
  const own = new Set(current.map(({ Name }) => Name))
  const modified = current.flatMap(enhancement => {
    const model = stock.get(enhancement.Name)
    const changes = model ? compareEnhancementFields(model, enhancement) : []
    return changes.length > 0 ? [{ name: enhancement.Name, changes }] : []
  })
  return {
    added: current.map(({ Name }) => Name).filter(name => !stock.has(name)),
    removed: reference.map(({ Name }) => Name).filter(name => !own.has(name)),
    modified,
  }
}

/** Returns the differences between a set and the stock set that it was copied from. */
export const compareEnhancementSets = (reference: ReferenceSet, current: AnalyzedSet): SetComparison => ({
  changes: compareBoostSetFields(reference.boostSet, current.boostSet),
  ...compareEnhancementLists(reference.enhancements, current.enhancements),
})
