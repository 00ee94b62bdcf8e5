import type { DefFields, DefValue } from '#ui/records/defValue.ts'

interface Sample {
  keys: readonly string[]
  fields: DefFields
}

/** Empty maps by their number of keys, to be copied for the next block with the same keys. */
const samples = new Map<number, Sample>()
const LONGEST_SAMPLE = 200

const sameKeys = (some: readonly string[], others: readonly string[]) =>
  some.length === others.length && some.every((key, index) => key === others[index])

/**
 * Keys and values as one map; the last value of a key wins, and `__proto__` is a key like any other.
 *
 * The blocks of a file repeat the same keys in the same order. To copy such a map and set its values takes a tenth of
 * the time of adding thirty properties one by one.
 */
export function fieldMap(keys: readonly string[], values: readonly DefValue[]): DefFields {
  let sample = samples.get(keys.length)
  if (!sample || !sameKeys(sample.keys, keys)) {
    sample = { keys, fields: Object.fromEntries(keys.map(key => [key, ''])) }
    if (keys.length <= LONGEST_SAMPLE) samples.set(keys.length, sample)
  }
  const fields = { ...sample.fields }
  for (let index = 0; index < keys.length; index++) fields[keys[index] ?? ''] = values[index] ?? ''
  return fields
}
