import { unescapeText } from '#ui/defs/text/blockFields.ts'
import { oneLine, quoteDefPath, quoteDefString } from '#ui/defs/text/defText.ts'
import { leadingNumber } from '#ui/defs/text/readValue.ts'
import { unquote } from '#ui/defs/text/scanLines.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import type { OverridableEntityType } from '../changes/changeRecord.ts'
import type { DiffEntry } from '../changes/diffEntry.ts'
import type { Model } from '../changes/fieldPaths.ts'
import { readOwnLines, setOwnLine } from './ownLines.ts'

/** How a kind of value is read from a line, and written into one. */
interface LineValue {
  read: (line: string) => string | number | undefined
  write: (value: string) => string
}

const WORDS: LineValue = { read: unquote, write: oneLine }
const PATH: LineValue = { read: unquote, write: quoteDefPath }
const TEXT: LineValue = { read: line => unescapeText(unquote(line)), write: quoteDefString }
const NUMBER: LineValue = {
  read: line => {
    const number = leadingNumber(unquote(line))
    return Number.isNaN(number) ? undefined : number
  },
  write: oneLine,
}

/**
 * A field that can be changed, and the keys of its line in the game's block: the present key first, then older ones.
 */
type StockField = readonly [field: string, keys: readonly string[], value: LineValue]

const DISPLAY_FIELDS: readonly StockField[] = [
  ['displayNameRaw', ['DisplayName'], TEXT],
  ['displayShortHelpRaw', ['DisplayShortHelp', 'ShortHelp'], TEXT],
  ['displayHelpRaw', ['DisplayHelp', 'Description'], TEXT],
]

const POWER_FIELDS: readonly StockField[] = [
  ...DISPLAY_FIELDS,
  ['accuracy', ['Accuracy'], NUMBER],
  ['range', ['Range'], NUMBER],
  ['rangeSecondary', ['RangeSecondary'], NUMBER],
  ['rechargeTime', ['RechargeTime', 'Recharge'], NUMBER],
  ['enduranceCost', ['EnduranceCost', 'EndCost'], NUMBER],
  ['ideaCost', ['IdeaCost'], NUMBER],
  ['timeToActivate', ['TimeToActivate'], NUMBER],
  ['interruptTime', ['InterruptTime'], NUMBER],
  ['activatePeriod', ['ActivatePeriod'], NUMBER],
  ['radius', ['Radius'], NUMBER],
  ['arc', ['Arc'], NUMBER],
  ['effectType', ['Type', 'EffectType', 'PowerType'], WORDS],
  ['target', ['Target'], WORDS],
  ['attackTypes', ['AttackTypes'], WORDS],
  ['effectArea', ['EffectArea'], WORDS],
  ['entsAffected', ['EntsAffected'], WORDS],
  ['entsAutoHit', ['EntsAutoHit'], WORDS],
  ['boostsAllowed', ['BoostsAllowed'], WORDS],
  ['modesDisallowed', ['ModesDisallowed'], WORDS],
  ['iconName', ['IconName', 'Icon'], PATH],
  ['visualFX', ['VisualFX'], PATH],
  ['powerRedirector', ['PowerRedirector'], WORDS],
  ['travelSuppression', ['TravelSuppression'], NUMBER],
  ['displayVictimHit', ['DisplayVictimHit'], TEXT],
]

const POWERSET_FIELDS: readonly StockField[] = [
  ...DISPLAY_FIELDS,
  ['iconName', ['IconName', 'Icon'], PATH],
  ['costumeKeys', ['CostumeKeys'], WORDS],
  ['costumeParts', ['CostumeParts'], WORDS],
]

const STOCK_FIELDS: Readonly<Record<OverridableEntityType, readonly StockField[]>> = {
  power: POWER_FIELDS,
  powerset: POWERSET_FIELDS,
}

/** Reads from a block the fields that can be changed. A field without a line is undefined. */
export function readStockFields(entityType: OverridableEntityType, block: string): Model {
  const lineOf = readOwnLines(block)
  return Object.fromEntries(
    STOCK_FIELDS[entityType].map(([field, keys, { read }]) => {
      const line = lineOf(keys)
      return [field, line === undefined ? undefined : read(line)]
    }),
  )
}

const isDisplayField = (field: string) => DISPLAY_FIELDS.some(([display]) => display === field)

/** Whether the line keeps its message key. The new text then goes into the string table, under this key. */
const isKeptKey = (line: string | undefined, value: string) => isPStringKey(unquote(line ?? '')) && !isPStringKey(value)

function writeField(block: string, [field, keys, { read, write }]: StockField, value: string): string {
  const lineOf = readOwnLines(block)
  const line = lineOf(keys)
  // When a text for players is emptied, the game's own text comes back.
  if (isDisplayField(field) && (!value || isKeptKey(line, value))) return block
  if (!value) return setOwnLine(block, keys, undefined)

  // A block may also include the file of its visual effect. That line must name the new file too.
  const include = ['include']
  const isIncluded = field === 'visualFX' && line !== undefined && read(line) === lineOf(include)
  return setOwnLine(isIncluded ? setOwnLine(block, include, oneLine(value)) : block, keys, write(value))
}

/**
 * Writes the differences into the game's own block, and changes nothing else in it. Returns undefined if a difference
 * isn't a line of the block itself, such as one in an effect.
 */
export function writeStockFields(
  entityType: OverridableEntityType,
  block: string,
  diff: readonly DiffEntry[],
): string | undefined {
  let written = block
  for (const { path, after } of diff) {
    const stockField = STOCK_FIELDS[entityType].find(([field]) => field === path)
    if (!stockField) return undefined
    written = writeField(written, stockField, textOf(after).trim())
  }
  return written
}

/** The keys of the fields that a record has emptied. */
export const listClearedKeys = (entityType: OverridableEntityType, diff: readonly DiffEntry[]): string[] =>
  STOCK_FIELDS[entityType]
    .filter(([field]) => !isDisplayField(field))
    .filter(([field]) => diff.some(({ path, after }) => path === field && !textOf(after).trim()))
    .flatMap(([, keys]) => keys)
