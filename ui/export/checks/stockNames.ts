import { definitionsOf } from '#ui/defs/definitions.ts'
import { findKind, inWords, wordOfType } from '#ui/kit/contentKinds.ts'
import { nameFieldsOf, namedRecord } from '#ui/records/recordNames.ts'
import { loadedStockNames } from '#ui/reference/stockNames.ts'
import { someOf } from '../write/describeBlocks.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

/** What a kind is called here, if not by its usual word. */
const WORDS: ReadonlyMap<string, string> = new Map([
  ['Archetype', 'class'],
  ['Salvage', 'salvage item'],
])

const lastOf = (path: string) => path.slice(path.lastIndexOf('.') + 1)

function messageFor(entityType: string, record: object): string {
  const stock = loadedStockNames().get(entityType)
  if (!stock) return ''
  const { name } = namedRecord(entityType, record)
  const paths = definitionsOf(entityType, record).map(({ path }) => path)
  const taken = (paths.length > 0 ? paths : [name]).filter(path => stock.has(path.toLowerCase()))
  if (taken.length === 0) return ''

  // Powers and their sets have paths, and texts of their own below.
  const word = WORDS.get(entityType) ?? (paths.length === 0 ? inWords(wordOfType(entityType)) : '')
  if (word) return `The game has a ${word} named "${name}" already. A deploy refuses yours where it differs: rename it.`
  const powers = taken.filter(path => path.split('.').length > 2).map(lastOf)
  const refused = `A deploy refuses yours where they differ: rename them.`
  if (entityType !== 'Powerset') return `The game has this already: ${someOf(powers)}. ${refused}`
  const joins = `The game has a powerset of this name. A deploy adds your powers to it`
  return powers.length > 0 ? `${joins}, but for those that it has already: ${someOf(powers)}. ${refused}` : `${joins}.`
}

/** Warns of a name that the game has too, and says what a deploy does then. The name stays the user's choice. */
export function checkStockNames(entityType: string, record: object): (ValidationIssue & { field: string })[] {
  const type = findKind(entityType)?.storedAs ?? ''
  const message = messageFor(type, record)
  return message ? [{ ...makeIssue('warning', 'Stock Names', message), field: nameFieldsOf(type).internal }] : []
}
