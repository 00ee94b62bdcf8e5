import { FieldStack } from './fieldStack.ts'

/** A key as it stands in a file. */
export interface LineKey {
  readonly text: string
  /** Whether it has only letters, digits and underscores, as the key of a field does. */
  readonly isField: boolean
  /** Its index among the wanted keys, in any letter case; -1 if it isn't one of them. */
  readonly wanted: number
}

const SIZE = 1024
const NONE_KNOWN: readonly (LineKey | undefined)[] = Array.from({ length: SIZE }, () => undefined)

/** Remembers the keys of a file. Lines repeat the same few dozen, so each is cut out of the text only once. */
export class LineKeys {
  readonly stack = new FieldStack()
  readonly #unseen: readonly number[]
  readonly #numbers: ReadonlyMap<string, number>
  readonly #known = [...NONE_KNOWN]

  constructor(wanted: readonly string[]) {
    this.#unseen = wanted.map(() => -1)
    this.#numbers = new Map(wanted.flatMap((key, number) => [key, key.toLowerCase()].map(name => [name, number])))
  }

  /** A new list with -1, for "not found yet", for each wanted key. */
  noPlaces(): number[] {
    return [...this.#unseen]
  }

  /** The index of a wanted key, by its exact name; -1 if it isn't wanted. */
  numberOf(key: string): number {
    return this.#numbers.get(key) ?? -1
  }

  /** The key between two positions of the text; `hash` is a number made of its characters. */
  find(text: string, start: number, end: number, hash: number): LineKey {
    const place = (hash ^ (hash >>> 10)) & (SIZE - 1)
    const known = this.#known[place]
    if (known && known.text.length === end - start && text.startsWith(known.text, start)) return known
    const key = text.slice(start, end)
    return (this.#known[place] = {
      text: key,
      isField: /^\w+$/.test(key),
      wanted: this.#numbers.get(key.toLowerCase()) ?? -1,
    })
  }
}
