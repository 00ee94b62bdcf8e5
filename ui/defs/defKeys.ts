/** A key as it stands in a file. */
export interface DefKey {
  readonly text: string
  /** Letters, digits and underscores only. */
  readonly plain: boolean
  /** Which of the wanted keys it is in any letter case; -1 for none. */
  readonly wanted: number
}

const SIZE = 1024
const NO_KEY: DefKey = { text: '', plain: false, wanted: -1 }

/** The same text as the name of a property: a mere cut would keep the whole file in memory. */
const detached = (key: string): string => Object.keys({ [key]: true })[0] ?? key

/**
 * Recognises the keys of lines without cutting each one out of its text: files repeat the same few dozen.
 * Remembers a bounded number, whatever it is given to read.
 */
export class DefKeys {
  readonly #numbers: ReadonlyMap<string, number>
  readonly #known: DefKey[] = Array.from({ length: SIZE }, () => NO_KEY)

  constructor(wanted: readonly string[]) {
    this.#numbers = new Map(wanted.map((key, number) => [key.toLowerCase(), number]))
  }

  get count(): number {
    return this.#numbers.size
  }

  numberOf(key: string): number {
    return this.#numbers.get(key.toLowerCase()) ?? -1
  }

  /** The key between two places of a text; `hash` is a number made of its characters. */
  find(text: string, start: number, end: number, hash: number): DefKey {
    const place = (hash ^ (hash >>> 10)) & (SIZE - 1)
    const known = this.#known[place]
    if (known && known.text.length === end - start && text.startsWith(known.text, start)) return known
    const key = detached(text.slice(start, end))
    return (this.#known[place] = { text: key, plain: /^\w+$/.test(key), wanted: this.numberOf(key) })
  }
}
