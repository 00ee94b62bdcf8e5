import { fieldsOf } from '#ui/records/looseValue.ts'

/**
 * A field path names one value inside a power or powerset: `rechargeTime`, `attribMods[0].Scale`, `powers[2].name`. The
 * functions that set a value return a new model and leave the old one unchanged.
 */

type Key = string | number

export const parseFieldPath = (path: string): Key[] =>
  path
    .split('.')
    .flatMap(piece => [...piece.matchAll(/\[(\d+)\]|[^[\]]+/g)])
    .map(([text, index]) => (index === undefined ? text : Number(index)))

/** All lines of an effect in one map. Its reader puts lines that it doesn't know into `extras.unknownFields`. */
export const flattenAttribModFields = (effect: unknown): Readonly<Record<string, unknown>> => {
  const { fields, extras } = fieldsOf(effect)
  return { ...fieldsOf(fieldsOf(extras).unknownFields), ...fieldsOf(fields) }
}

/** Reads a member of a list or object. Keys come from files, so inherited members such as `constructor` don't count. */
export const memberOf = (value: unknown, key: Key): unknown =>
  typeof value === 'object' && value !== null && Object.hasOwn(value, key) ? Reflect.get(value, key) : undefined

const isEffect = (key: Key | undefined, parent: Key | undefined) => typeof key === 'number' && parent === 'attribMods'

export function readFieldPath(model: unknown, path: string): unknown {
  return parseFieldPath(path).reduce<unknown>((value, key, index, keys) => {
    const member = memberOf(value, key)
    return isEffect(key, keys[index - 1]) ? flattenAttribModFields(member) : member
  }, model)
}

/** Returns a copy with the value set. Undefined removes the value from its list or object. */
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
