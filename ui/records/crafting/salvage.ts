import type { Loose } from '../loose.ts'
import { fieldsOf, textOf } from '../looseValue.ts'

/** The keys of a `Salvage` block that the record knows, in the order in which they are written. */
export const SALVAGE_KNOWN_FIELDS = [
  'Name',
  'DisplayName',
  'DisplayShortHelp',
  'DisplayHelp',
  'DisplayTabName',
  'DisplayDropMessage',
  'DisplayOpenRequiresFailed',
  'Rarity',
  'Type',
  'Workshop',
  'MaxInventoryAmount',
  'SellAmount',
  'Flags',
  'Icon',
] as const

export type SalvageField = (typeof SALVAGE_KNOWN_FIELDS)[number]

/** One item of the game's invention system. Every value is the text of its line. */
export interface SalvageRecord extends Record<SalvageField, string> {
  /** All other keys of its block. */
  unknownTopLevelFields: Record<string, string>
  intendedForRecipes?: boolean
  referenceSalvageName?: string
  defFileContent?: string
  /** Copies of the names, in the fields that lists and searches of all kinds use. */
  name?: string
  displayName?: string
}

export const newSalvage = (name = ''): SalvageRecord => ({
  Name: name,
  DisplayName: '',
  DisplayShortHelp: '',
  DisplayHelp: '',
  DisplayTabName: '',
  DisplayDropMessage: '',
  DisplayOpenRequiresFailed: '',
  Rarity: '',
  Type: '',
  Workshop: '',
  MaxInventoryAmount: '',
  SellAmount: '',
  Flags: '',
  Icon: '',
  unknownTopLevelFields: {},
})

/** Keys that can't be merged automatically: an item with one has to be added to the stock file by hand. */
export const SALVAGE_BLOCKED_FIELDS: readonly string[] = [
  'RewardTableName',
  'OpenRequires',
  'AuctionRequires',
  'StoreProduct',
  'ChallengePoints',
  'MinReverseEngineerLevel',
]

export const blockedSalvageFields = ({ unknownTopLevelFields }: Loose<SalvageRecord>): string[] =>
  Object.keys(fieldsOf(unknownTopLevelFields)).filter(key => SALVAGE_BLOCKED_FIELDS.includes(key))

const FILLED_FIELDS = SALVAGE_KNOWN_FIELDS.filter(field => field !== 'Name' && field !== 'Type')

/** Fills empty fields from a stock item. The further keys of the block are always those of the stock item. */
export function fillSalvageFromReference(salvage: SalvageRecord, reference?: SalvageRecord | null): SalvageRecord {
  if (!reference) return salvage
  const filled = { ...salvage, unknownTopLevelFields: { ...reference.unknownTopLevelFields } }
  for (const field of FILLED_FIELDS) {
    const text = textOf(reference[field])
    if (!textOf(filled[field]) && text) filled[field] = text
  }
  return filled
}
