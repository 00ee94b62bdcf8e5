/*
 * Pairs one filled-in salvage record with descriptions of the two fragment files that belong to
 * it, one for the item and one for the currency bar. The second file goes with the `Token` type,
 * so changing that type here would no longer fit the list.
 */
import { newSalvage, type SalvageRecord } from '#ui/records/crafting/salvage.ts'
import { fragmentOf, type Sample } from '../sample.ts'

/**
 * `DisplayName` has quotes inside its text, while those of `Zeta` belong to the stored value.
 */
export const SALVAGE_SAMPLE: Sample<SalvageRecord> = {
  record: {
    ...newSalvage('Brass_Cog'),
    DisplayName: 'Brass "Cog"',
    DisplayHelp: 'Turns.',
    Rarity: 'Rare',
    Type: 'Token',
    MaxInventoryAmount: '50',
    Flags: 'NoTrade, AutoOpen',
    Icon: 'Salvage_Cog.tga',
    unknownTopLevelFields: { alpha: '1', Zeta: '"two words"' },
  },
  files: [
    {
      ...fragmentOf(
        'data/defs/invention/Salvage.salvage',
        'This Salvage block is structurally merge-ready into the canonical Salvage.salvage file. The Merge Tool will insert it by Name and reject duplicates.',
      ),
      filename: 'Brass_Cog_FRAGMENT.salvage',
      section: 'data/defs/invention',
    },
    {
      ...fragmentOf(
        'data/defs/TrackedSalvage.def',
        'This TrackedSalvage block is structurally merge-ready into the canonical TrackedSalvage.def file so the currency shows in the HUD currency bar. The Merge Tool will insert it by SalvageName and reject duplicates.',
      ),
      filename: 'Brass_Cog_TrackedSalvage_FRAGMENT.def',
      section: 'data/defs',
    },
  ],
}
