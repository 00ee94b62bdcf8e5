import { fieldsOf } from '#ui/records/looseValue.ts'

/**
 * A field path names one value inside a power or powerset: `rechargeTime`, `attribMods[0].Scale`, `powers[2].name`.
 * Whatever sets a value by its path answers a new model and leaves the old one as it is.
 */

type Key = string | number

export const parseFieldPath = (path: string): Key[] =>
  path
    .split('.')
    .flatMap(piece => [...piece.matchAll(/\[(\d+)\]|[^[\]]+/g)])
    .map(([text, index]) => (index === undefined ? text : Number(index)))

/** The lines of one effect as one map, wherever a reader has filed them. */
export const flattenAttribModFields = (effect: unknown): Readonly<Record<string, unknown>> => {
  const { fields, extras } = fieldsOf(effect)
  return { ...fieldsOf(fieldsOf(extras).unknownFields), ...fieldsOf(fields) }
}

/** The member of a list or map. Keys come from files, and `constructor` is none that a map has by itself. */
export const memberOf = (value: unknown, key: Key): unknown =>
  typeof value === 'object' && value !== null && Object.hasOwn(value, key) ? Reflect.get(value, key) : undefined

const isEffect = (key: Key | undefined, parent: Key | undefined) => typeof key === 'number' && parent === 'attribMods'

export function readFieldPath(model: unknown, path: string): unknown {
  return parseFieldPath(path).reduce<unknown>((value, key, index, keys) => {
    const member = memberOf(value, key)
    return isEffect(key, keys[index - 1]) ? flattenAttribModFields(member) : member
  }, model)
}

/** Undefined takes the value away: an item out of a list, a key out of a map. */
function setWithin(value: unknown, [key, ...rest]: readonly Key[], next: unknown, parent?: Key): unknown {
  if (key === undefined) return next
  const isLast = rest.length === 0
  if (typeof key === 'number') {
    const list: unknown[] = Array.isArray(value) ? [...value] : []
    if (isLast && next === undefined) return list.toSpliced(key, 1)
    const item = list[key]
    list[key] =
      !isLast && isEffect(key, parent)
        ? { ...fieldsOf(item), fields: setWithin(fieldsOf(item).fields, rest, next) }
        : setWithin(item, rest, next, key)
    return list
  }
  const { [key]: _removed, ...others } = fieldsOf(value)
  if (isLast && next === undefined) return others
  return { ...fieldsOf(value), [key]: setWithin(memberOf(value, key), rest, next, key) }
}

export type Model = Readonly<Record<string, unknown>>

export const setFieldPath = (model: Model, path: string, value: unknown): Model =>
  fieldsOf(setWithin(model, parseFieldPath(path), value))

export const resetFieldToCanonical = (canonical: Model, override: Model, path: string): Model =>
  setFieldPath(override, path, readFieldPath(canonical, path))

export const withField = (model: unknown, key: string, value: unknown): Model => ({ ...fieldsOf(model), [key]: value })
