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

const refused = (message: string) => ({ message, stopsDeploy: true })

function findTaken(entityType: string, record: object) {
  const stock = loadedStockNames().get(entityType)
  if (!stock) return undefined
  const { name } = namedRecord(entityType, record)
  const paths = definitionsOf(entityType, record).map(({ path }) => path)
  const taken = (paths.length > 0 ? paths : [name]).filter(path => stock.has(path.toLowerCase()))
  if (taken.length === 0) return undefined

  // Powers and their sets have paths, and texts of their own below.
  const word = WORDS.get(entityType) ?? (paths.length === 0 ? inWords(wordOfType(entityType)) : '')
  if (word)
    return refused(
      `The game has a ${word} named "${name}" already. A deploy refuses yours where it differs: rename it.`,
    )
  const powers = taken.filter(path => path.split('.').length > 2).map(lastOf)
  const wayOut = 'A deploy refuses yours where they differ: rename them.'
  if (entityType !== 'Powerset') return refused(`The game has this already: ${someOf(powers)}. ${wayOut}`)
  const joins = `The game has a powerset of this name. A deploy adds your powers to it`
  if (powers.length === 0) return { message: `${joins}.`, stopsDeploy: false }
  return refused(`${joins}, but for those that it has already: ${someOf(powers)}. ${wayOut}`)
}

/** Warns of a name that the game has too, and says what a deploy does then. The name stays the user's choice. */
export function checkStockNames(entityType: string, record: object): (ValidationIssue & { field: string })[] {
  const type = findKind(entityType)?.storedAs ?? ''
  const found = findTaken(type, record)
  if (!found) return []
  const { message, stopsDeploy } = found
  return [{ ...makeIssue('warning', 'Stock Names', message, { stopsDeploy }), field: nameFieldsOf(type).internal }]
}
