import { type Definition, definitionsOf } from '#ui/defs/definitions.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { isSameName } from '#ui/records/sameName.ts'

/** A record before and after a change of its names. */
export interface Renamed<R extends object = object> {
  entityType: string
  before: object
  after: R
}

/** Each definition of a record before the change with its successor, which is undefined if the definition is gone. */
type Followed = readonly (readonly [before: Definition, after: Definition | undefined])[]

/** The content of a power or an enhancement without its names, as a text to compare. */
const contentOf = ({ content }: Definition) =>
  JSON.stringify(Object.entries(fieldsOf(content)).filter(([field]) => !/name|path|key$|raw$/i.test(field)))

/**
 * Finds the successor of each definition of a record. If a power is missing, and a new one differs from it only in its
 * name or has its position, the power was renamed; otherwise it was removed.
 */
export function followDefinitions({ entityType, before, after }: Renamed): Followed {
  const old = definitionsOf(entityType, before)
  const now = definitionsOf(entityType, after)
  const inside = (definitions: readonly Definition[], record: object) =>
    definitions.filter(({ content }) => content !== record)
  const [oldParts, parts] = [inside(old, before), inside(now, after)]

  const hasName = (definitions: readonly Definition[], name: string) =>
    definitions.some(other => isSameName(other.name, name))
  const free = new Set(parts.filter(({ name }) => !hasName(oldParts, name)))
  const take = (found: Definition | undefined) => (found && free.delete(found) ? found : undefined)
  const lacking = oldParts.filter(({ name }) => !hasName(parts, name))
  const alike = new Map(
    lacking.map(part => [part, take([...free].find(other => contentOf(other) === contentOf(part)))]),
  )
  const successor = (part: Definition) =>
    parts.find(({ name }) => isSameName(name, part.name)) ?? alike.get(part) ?? take(parts[oldParts.indexOf(part)])

  return old.map(definition => [
    definition,
    definition.content === before ? now.find(({ content }) => content === after) : successor(definition),
  ])
}
