import type { DefFields, DefValue } from '#ui/records/defValue.ts'

/** The last block with so many fields. */
interface Sample {
  keys: readonly string[]
  values: DefValue[]
  fields: DefFields
}

/** The fields of blocks that are still being read, those of an inner block on top of those around it. */
export class FieldStack {
  readonly #keys: string[] = []
  readonly #values: DefValue[] = []
  readonly #samples = new Map<number, Sample>()
  size = 0

  push(key: string, value: DefValue): void {
    this.#keys[this.size] = key
    this.#values[this.size++] = value
  }

  /** Joins a value to the one that the key already has above `from`. */
  join(key: string, value: DefValue, from: number): void {
    const known = this.#keys.indexOf(key, from)
    if (known < 0 || known >= this.size) this.push(key, value)
    else this.#values[known] = `${this.#values[known]} | ${value}`
  }

  /**
   * Takes off all fields above `from`, as a map: the last value of a key wins, and `__proto__` is a key like any other.
   *
   * The blocks of a file repeat the same keys in the same order, and most of the values. To copy the last such map and
   * set what differs takes a tenth of the time of adding thirty properties one by one, and a third of the memory.
   */
  take(from: number): DefFields {
    const count = this.size - from
    const sample = this.#samples.get(count)
    const fields = sample && this.#hasKeysOf(sample, from) ? this.#changed(sample, from) : this.#made(from)
    this.size = from
    return fields
  }

  #hasKeysOf({ keys }: Sample, from: number): boolean {
    let index = 0
    while (index < keys.length && keys[index] === this.#keys[from + index]) index++
    return index === keys.length
  }

  #changed(sample: Sample, from: number): DefFields {
    const { keys, values } = sample
    const fields = { ...sample.fields }
    for (let index = 0; index < keys.length; index++) {
      const value = this.#values[from + index] ?? ''
      if (value === values[index]) continue
      values[index] = value
      fields[keys[index] ?? ''] = value
    }
    sample.fields = fields
    return fields
  }

  #made(from: number): DefFields {
    const keys = this.#keys.slice(from, this.size)
    const values = this.#values.slice(from, this.size)
    const fields = Object.fromEntries(keys.map((key, index) => [key, values[index] ?? '']))
    // A map in which a key replaced an earlier one is no sample: the next block may change the earlier one only.
    if (Object.keys(fields).length === keys.length) this.#samples.set(keys.length, { keys, values, fields })
    return fields
  }
}
