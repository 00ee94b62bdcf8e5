import type { DefFields, DefValue } from '#ui/records/defValue.ts'

/** More fields than any body of a real file has. Memory that a damaged file has taken beyond this is freed. */
const MOST = 1000

interface Sample {
  keys: readonly string[]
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
   * Removes all fields above `from` and returns them as a map. The last value of a key wins, and `__proto__` is a key
   * like any other.
   *
   * The blocks of a file repeat the same keys in the same order. Copying a map that has them and setting its values
   * takes a tenth of the time of adding thirty properties one by one.
   */
  take(from: number): DefFields {
    const fields = { ...this.#sample(from) }
    for (let index = from; index < this.size; index++) fields[this.#keys[index] ?? ''] = this.#values[index] ?? ''
    this.size = from
    if (from === 0 && this.#values.length > MOST) this.#forget()
    return fields
  }

  #forget(): void {
    this.#keys.length = 0
    this.#values.length = 0
    this.#samples.clear()
  }

  /** A map with the same keys and empty values. The last one of the same size is used again if its keys fit. */
  #sample(from: number): DefFields {
    const count = this.size - from
    const known = this.#samples.get(count)
    let same = 0
    while (known && same < count && known.keys[same] === this.#keys[from + same]) same++
    if (known && same === count) return known.fields

    const keys = this.#keys.slice(from, this.size)
    const fields = Object.fromEntries(keys.map(key => [key, '']))
    this.#samples.set(count, { keys, fields })
    return fields
  }
}
