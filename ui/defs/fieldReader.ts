import { readBody, type DefBody } from './defBody.ts'
import type { DefKeys } from './defKeys.ts'
import type { DefSpan } from './defSpan.ts'
import { leadingNumber, valueAfter } from './readValue.ts'

export interface FieldReader extends DefBody {
  /** The first of the keys with a text, else the empty text. */
  text: (...keys: string[]) => string
  /** The first of the keys with a number. A written 0 is one. */
  number: (...keys: string[]) => number | undefined
}

/** Reads a body once, and answers field lookups from that. `keys` names all that will be asked for. */
export function fieldReader(span: DefSpan, keys: DefKeys): FieldReader {
  const body = readBody(span, keys)
  const valueOf = (key: string) => {
    const at = body.firstLines[keys.numberOf(key)] ?? -1
    return at < 0 ? undefined : valueAfter(span.text, at, span.end)
  }
  return {
    ...body,
    text: (...names) => {
      for (const name of names) {
        const value = valueOf(name)
        if (value) return value
      }
      return ''
    },
    number: (...names) => {
      for (const name of names) {
        const value = valueOf(name)
        const number = value === undefined ? Number.NaN : leadingNumber(value)
        if (!Number.isNaN(number)) return number
      }
      return undefined
    },
  }
}
