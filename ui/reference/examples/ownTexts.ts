import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isPStringKey, resolveDisplayText } from '#ui/records/messageKeys.ts'

const NAME = /^displayName$/i
const HELP = /^(?:display(?:Target)?(?:Short)?Help|description)$/i

/** Some kinds keep their lines one floor down. */
const INNER: readonly string[] = ['fields', 'boostSet']

/**
 * A copy says what it is called in words of its own: the stock keys in its texts belong to its source, and in a form
 * nobody could read them.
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
