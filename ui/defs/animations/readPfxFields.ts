import {
  type AnimationFields,
  PFX_BIT_FIELDS,
  PFX_FX_FIELDS,
  PFX_NUMBER_FIELDS,
} from '#ui/records/animations/animationFields.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import { stripLineComments } from '../text/defComments.ts'
import { splitCommaList } from '../text/defText.ts'
import { unquote } from '../text/scanLines.ts'

type ReadValue = (value: string) => unknown

const known = (fields: readonly string[], read: ReadValue) =>
  fields.map(field => [field.toLowerCase(), { field, read }] as const)

const READERS: ReadonlyMap<string, { field: string; read: ReadValue }> = new Map([
  ...known(PFX_BIT_FIELDS, splitCommaList),
  ...known(PFX_NUMBER_FIELDS, value => toNumberOr(value, null)),
  ...known(PFX_FX_FIELDS, unquote),
])

/**
 * Reads the fields of an effect file, in text order. If a key has two lines, the first one counts. Keys that Tessmark
 * doesn't know are kept too.
 */
export function readPfxFields(text: string): Partial<AnimationFields> {
  const fields = new Map<string, unknown>()
  for (const [, key = '', value = ''] of stripLineComments(text).matchAll(
    /^[^\S\r\n]*([a-z]\w*)[^\S\n]+(\S.*?)\s*$/gim,
  )) {
    const { field, read } = READERS.get(key.toLowerCase()) ?? { field: key, read: unquote }
    if (!fields.has(field)) fields.set(field, read(value))
  }
  return Object.fromEntries(fields)
}
