/*
 * Sets up the editor for a piece of salvage: its start values, form rows and review rows.
 * `makeSalvageEditor` closes over the stock map it is given, so the stock must be loaded before
 * the form opens. Its `start` passes the address and that map to `startSalvage`, which builds a
 * record from the address and then fills it from the stock piece.
 */
import type { FactRow } from '#ui/kit/FactList.tsx'
import { fillSalvageFromReference, newSalvage, type SalvageRecord } from '#ui/records/crafting/salvage.ts'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { noticeRow } from '../formRows.tsx'
import { MergeTarget } from '../MergeTarget.tsx'
import { SALVAGE_FIELDS } from './fields.ts'

/** The loaded data that the form needs: the game's own salvage. */
export interface SalvageStart {
  /**
   * Keyed by the exact name: `s_ore` doesn't find `S_Ore`.
   */
  stock?: ReadonlyMap<string, SalvageRecord> | undefined
  /** Why the wanted stock piece could not be copied into the form. */
  fault?: string | undefined
}

/** Returns the salvage that a new form starts with, from the page's address. */
export function startSalvage(query: URLSearchParams, stock?: SalvageStart['stock']): SalvageRecord {
  const referenceSalvageName = query.get('referenceSalvageName') ?? ''
  // `||` lets an empty `type=` fall back to Invention too, whereas `??` replaces a missing
  // parameter only.
  const salvage: SalvageRecord = {
    ...newSalvage(query.get('internalName') ?? ''),
    Type: query.get('type') || 'Invention',
    Rarity: query.get('rarity') ?? '',
    Icon: query.get('icon') ?? '',
    intendedForRecipes: false,
    referenceSalvageName,
  }
  // Comes last, so that answers take precedence: `rarity=Rare` survives a stock piece that is
  // Common, while the unanswered display name is copied.
  return fillSalvageFromReference(salvage, stock?.get(referenceSalvageName))
}

const REVIEW: readonly FactRow<SalvageRecord>[] = [
  ['Internal Name:', ({ Name }) => Name || '<not set>'],
  ['Display Name:', ({ DisplayName }) => DisplayName || '<not set>'],
  ['Type:', ({ Type }) => Type],
  ['Rarity:', ({ Rarity }) => Rarity || '<not set>'],
  ['Merge Target:', () => <MergeTarget file="Salvage.salvage" />],
]

export const makeSalvageEditor = ({ stock, fault }: SalvageStart): EditorSuite<'Salvage'> => ({
  kind: 'Salvage',
  frame: 'page',
  creating: { title: 'Create New Salvage', subtitle: 'Design a salvage item for recipes, crafting, or drops' },
  editing: { title: 'Edit Salvage', subtitle: 'Modify your salvage item and regenerate the .salvage fragment' },
  start: query => startSalvage(query, stock),
  unnamed: 'Internal Name is required.',
  needsNoDisplayName: true,
  savesUnfinished: true,
  hasOneMode: true,
  sections: [
    { title: 'Salvage Item', rows: fault ? [noticeRow('warning', () => fault), ...SALVAGE_FIELDS] : SALVAGE_FIELDS },
  ],
  review: REVIEW,
})
