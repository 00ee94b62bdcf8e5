import type { AttribModBlock } from '#ui/records/attribMod.ts'
import type { DefFields } from '#ui/records/defValue.ts'
import { readBody } from './defBody.ts'
import type { DefSpan } from './defSpan.ts'
import type { LineKeys } from './lineKeys.ts'
import { leadingNumber, valueAfter } from './readValue.ts'

/** Reads a body once, for many fast lookups. `keys` must have every key that will be looked up. */
export class FieldReader {
  readonly fields: DefFields
  readonly attribMods: AttribModBlock[]
  readonly #span: DefSpan
  readonly #keys: LineKeys
  readonly #firstLines: readonly number[]

  constructor(span: DefSpan, keys: LineKeys) {
    const { fields, attribMods, firstLines } = readBody(span, keys)
    this.fields = fields
    this.attribMods = attribMods
    this.#span = span
    this.#keys = keys
    this.#firstLines = firstLines
  }

  #value(key: string | undefined): string | undefined {
    const at = key === undefined ? -1 : (this.#firstLines[this.#keys.numberOf(key)] ?? -1)
    return at < 0 ? undefined : valueAfter(this.#span.text, at, this.#span.end)
  }

  /** The text of the first key that has one, else an empty text. */
  text(key: string, second?: string, third?: string): string {
    return this.#value(key) || this.#value(second) || this.#value(third) || ''
  }

  /** The number of the first key that has one. 0 counts as a number. */
  number(key: string, second?: string): number | undefined {
    const value = this.#value(key)
    const number = value === undefined ? Number.NaN : leadingNumber(value)
    if (!Number.isNaN(number)) return number
    return second === undefined ? undefined : this.number(second)
  }
}
