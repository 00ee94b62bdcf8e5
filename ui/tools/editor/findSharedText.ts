import { definitionsOf } from '#ui/defs/definitions.ts'
import type { Finding } from '#ui/records/finding.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'

/** The record of a form as it is now and as it was stored. Without an id it is a new one. */
export interface EditedNames {
  id: string | null
  record: object
  stored: object
}

interface Named {
  /** Without its category: `Fire.Blast`. */
  name: string
  content: object
}

const known = new WeakMap<object, ReadonlyMap<string, Named>>()

/**
 * Maps the string-table key of the powerset and of each of its powers to their names. The map is remembered for each
 * record, since stored records are never changed in place.
 */
function namesByKey(powerset: object): ReadonlyMap<string, Named> {
  const names =
    known.get(powerset) ??
    new Map(
      definitionsOf('Powerset', powerset).map(({ path, content }) => [
        sanitizeIdentifier(path).toLowerCase(),
        { name: path.slice(path.indexOf('.') + 1), content },
      ]),
    )
  known.set(powerset, names)
  return names
}

const wordsFor = ({ name }: Named) => `the ${name.includes('.') ? 'power' : 'powerset'} "${name}"`

/**
 * Finds names whose texts would have the same key in the game's string tables, such as the power `Fire.Blast` and the
 * powerset `Fire_Blast`. The later one of such a pair is refused like a name that is taken.
 */
export function findSharedText(
  { id, record, stored }: EditedNames,
  powersets: readonly { id: string }[],
): readonly Finding[] {
  const before = id ? namesByKey(stored) : undefined
  const added = [...namesByKey(record)].filter(([key]) => !before?.has(key))
  for (const other of powersets.filter(powerset => powerset.id !== id)) {
    const theirs = namesByKey(other)
    for (const [key, own] of added) {
      const same = theirs.get(key)
      if (!same) continue
      const { powers } = fieldsOf(record)
      const power = Array.isArray(powers) ? powers.indexOf(own.content) : -1
      const message = `Players would read one text for ${wordsFor(own)} and ${wordsFor(same)}. Please choose another name.`
      return [{ severity: 'error', message, field: power < 0 ? 'name' : `powers[${power}].name` }]
    }
  }
  return []
}
