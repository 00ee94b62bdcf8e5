import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isPStringKey, resolveDisplayText } from '#ui/records/messageKeys.ts'

const NAME = /^displayName$/i
const HELP = /^(?:display(?:Target)?(?:Short)?Help|description)$/i

/** Fields with further lines of the record: some kinds have their names there. */
const INNER: readonly string[] = ['fields', 'boostSet']

/**
 * Replaces the stock message keys in a copy with readable texts. The keys belong to its source, and nobody could read
 * them in a form.
 */
export function withOwnTexts(record: object, names: object = record): object {
  const { name, Name, powerPath } = fieldsOf(names)
  const internalName = textOf(name) || textOf(Name) || textOf(powerPath)
  const own = ([key, value]: [string, unknown]): [string, unknown] => {
    if (INNER.includes(key)) return [key, withOwnTexts(fieldsOf(value), names)]
    if (!isPStringKey(value)) return [key, value]
    if (NAME.test(key)) return [key, resolveDisplayText({ internalName })]
    return [key, HELP.test(key) ? '' : value]
  }
  return Object.fromEntries(Object.entries(record).map(own))
}
