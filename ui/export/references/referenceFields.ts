import { isFields } from '#ui/records/looseValue.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { mayHaveNames } from './namesInText.ts'

type Fields = Readonly<Record<string, unknown>>

/** A text in a record, and its position. */
export interface Place {
  text: string
  /** `powers[0].animation` */
  at: string
  /** The last field in `at`. */
  field: string
  /** The name of the power or enhancement inside the record that the text belongs to; empty when there is none. */
  part: string
}

const PARTS: readonly string[] = ['powers', 'enhancements']

const splitPaths = new Map<string, readonly string[]>()

/** Splits a path and remembers the result, because the same few dozen paths are looked up in thousands of records. */
function stepsOf(path: string): readonly string[] {
  const steps = splitPaths.get(path) ?? path.replaceAll('[]', '').split('.')
  splitPaths.set(path, steps)
  return steps
}

/** The position in a record during the search. The part's name is read only when a text is found. */
interface Standing {
  at: string
  field: string
  part?: object
}

type IsWanted = (text: string) => boolean

function textsIn(
  value: unknown,
  steps: readonly string[],
  { at, field, part }: Standing,
  isWanted: IsWanted,
): readonly Place[] {
  if (Array.isArray(value)) {
    const partOf = (item: unknown) => (PARTS.includes(field) && isFields(item) ? item : part)
    return value.flatMap((item, index) =>
      textsIn(item, steps, { at: `${at}[${index}]`, field, part: partOf(item) }, isWanted),
    )
  }
  const [step, ...rest] = steps
  if (step === undefined)
    return typeof value === 'string' && value && isWanted(value)
      ? [{ text: value, at, field, part: part ? nameOf(part) : '' }]
      : []
  if (!isFields(value)) return []
  const fields = step === '*' ? Object.keys(value) : [step]
  return fields.flatMap(name => {
    const inner = value[name]
    // Unwanted texts are skipped before their position is built: a large record has thousands of them.
    if (inner === undefined || (typeof inner === 'string' && !isWanted(inner))) return []
    return textsIn(inner, rest, { at: at ? `${at}.${name}` : name, field: name, part }, isWanted)
  })
}

/** Every text at a path such as `powers[].animation`. All items of a list are searched; a star stands for any field. */
export const textsAt = (record: object, path: string, isWanted: IsWanted = () => true): readonly Place[] =>
  textsIn(record, stepsOf(path), { at: '', field: '' }, isWanted)

const knownParts = new WeakMap<object, Map<string, readonly Place[]>>()

/** What stands in one power or enhancement, as seen from there. */
function namesInPart(part: object, path: string): readonly Place[] {
  const known = knownParts.get(part) ?? new Map<string, readonly Place[]>()
  knownParts.set(part, known)
  const places = known.get(path) ?? textsAt(part, path, mayHaveNames)
  known.set(path, places)
  return places
}

/**
 * The texts at a path that may have names as files do. A form asks at each keystroke, and one power of forty has changed:
 * records are never changed in place, so the others are not gone through again.
 */
export function fileNamesAt(record: object, path: string): readonly Place[] {
  const list = PARTS.find(field => path.startsWith(`${field}[].`))
  const parts = list && isFields(record) && record[list]
  if (!Array.isArray(parts)) return textsAt(record, path, mayHaveNames)
  const inside = path.slice(`${list}[].`.length)
  return parts.flatMap((part: unknown, index) =>
    isFields(part)
      ? namesInPart(part, inside).map(place => ({ ...place, at: `${list}[${index}].${place.at}`, part: nameOf(part) }))
      : [],
  )
}

function changeIn(value: unknown, steps: readonly string[], change: (text: string) => string): unknown {
  if (Array.isArray(value)) return value.map(item => changeIn(item, steps, change))
  const [step, ...rest] = steps
  if (step === undefined) return typeof value === 'string' ? change(value) : value
  if (!isFields(value)) return value
  const changed = Object.keys(value)
    .filter(name => step === '*' || step === name)
    .map(name => [name, changeIn(value[name], rest, change)])
  return changed.length > 0 ? { ...value, ...Object.fromEntries(changed) } : value
}

/** Returns only the top field of the path, with its texts changed. */
export function changeAt(record: object, path: string, change: (text: string) => string): Fields {
  const [top = '', ...rest] = stepsOf(path)
  return isFields(record) && top in record ? { [top]: changeIn(record[top], rest, change) } : {}
}
