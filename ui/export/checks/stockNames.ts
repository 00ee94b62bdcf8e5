import { definitionsOf } from '#ui/defs/definitions.ts'
import { findKind, inWords, wordOfType } from '#ui/kit/contentKinds.ts'
import { importedTextOf } from '#ui/records/importedText.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { nameFieldsOf, namedRecord } from '#ui/records/recordNames.ts'
import { isCopySeed } from '#ui/records/referenceSeed.ts'
import { loadedStockNames } from '#ui/reference/stockNames.ts'
import { someOf } from '../write/describeBlocks.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

/** What a kind is called here, if not by its usual word. */
const WORDS: ReadonlyMap<string, string> = new Map([
  ['Archetype', 'class'],
  ['Salvage', 'salvage item'],
])

const lastOf = (path: string) => path.slice(path.lastIndexOf('.') + 1)

const WHO = 'Your server or the game'

/**
 * Whether a record, or a power of a set, was imported under this name. Its owner wants to change what the server has. A
 * copy of an example has the text that it was made from too, but is something new.
 */
function wasImportedAs(name: string, content: object, record: object): boolean {
  const text = importedTextOf(content)?.text.toLowerCase() ?? ''
  const { referenceSeed } = fieldsOf(fieldsOf(record).extras)
  return !isCopySeed(fieldsOf(referenceSeed)) && text.split(/[\s"{}]+/).includes(name.toLowerCase())
}

function findTaken(entityType: string, record: object): string | undefined {
  const stock = loadedStockNames().get(entityType)
  if (!stock) return undefined
  const { name } = namedRecord(entityType, record)
  const definitions = definitionsOf(entityType, record)
  const named = definitions.length > 0 ? definitions : [{ path: name, content: record }]
  const taken = named
    .filter(({ path, content }) => stock.has(path.toLowerCase()) && !wasImportedAs(path, content, record))
    .map(({ path }) => path)
  if (taken.length === 0) return undefined

  // Powers and their sets have paths, and texts of their own below.
  const word = WORDS.get(entityType) ?? (definitions.length === 0 ? inWords(wordOfType(entityType)) : '')
  if (word)
    return `${WHO} has a ${word} named "${name}" already. Where yours differs, a deploy asks before it replaces it.`
  const powers = taken.filter(path => path.split('.').length > 2).map(lastOf)
  const asks = `has this already: ${someOf(powers)}. Where yours differ, a deploy asks before it replaces them.`
  if (entityType !== 'Powerset') return `${WHO} ${asks}`
  const isSetTaken = taken.length > powers.length
  const joins = `${WHO} has a powerset of this name. A deploy adds your powers to it.`
  if (powers.length === 0) return joins
  return isSetTaken ? `${joins} It ${asks}` : `${WHO} ${asks}`
}

/** Warns of a name that the game has too, and says what a deploy does then. The name stays the user's choice. */
export function checkStockNames(entityType: string, record: object): (ValidationIssue & { field: string })[] {
  const type = findKind(entityType)?.storedAs ?? ''
  const message = findTaken(type, record)
  return message ? [{ ...makeIssue('warning', 'Stock Names', message), field: nameFieldsOf(type).internal }] : []
}
