/*
 * Tells the shared record view how to show a saved inspiration: the detail rows, the badges on its
 * page and in the library, and the library's texts. It loads and changes nothing itself. Each row
 * and badge is computed from the inspiration handed to it.
 */
import { counted } from '#ui/kit/counted.ts'
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { Inspiration } from '#ui/records/inspirations/inspiration.ts'
import { getEffectFamily } from '#ui/records/inspirations/inspirationFamilies.ts'
import { getInspirationSetName } from '#ui/records/inspirations/inspirationPower.ts'
import { RecordView, type ViewSuite } from '#ui/tools/view/RecordView.tsx'

/**
 * Shared by the Powerset row and the page badges, so that both name the same set.
 */
const pathOf = (inspiration: Inspiration) => `Inspirations.${getInspirationSetName(inspiration)}`

/**
 * An empty tier or target falls back to a text, so those rows have something to say. Empty stats,
 * a missing icon and the modifier count of a family other than 'custom' give undefined instead.
 */
const DETAILS: readonly FactRow<Inspiration>[] = [
  ['Internal Name', ({ name }) => <code>{name}</code>],
  ['Effect Family', ({ effectType }) => getEffectFamily(effectType).label],
  ['Description', ({ description }) => description || 'No description'],
  ['Tier', ({ tier }) => tier || 'Small'],
  ['Powerset', pathOf],
  ['Target', ({ targetType }) => targetType || 'Self'],
  ['Stats & Effects', ({ stats }) => stats || undefined],
  ['Icon', ({ icon }) => (icon ? <code>{icon}</code> : undefined)],
  [
    'Custom AttribMods',
    ({ effectType, attribMods }) => (effectType === 'custom' ? counted(attribMods.length, 'mod') : undefined),
  ],
]

const VIEW: ViewSuite<'Inspiration'> = {
  kind: 'Inspiration',
  detailsTitle: 'Inspiration Details',
  details: DETAILS,
  badges: inspiration => [getEffectFamily(inspiration.effectType).label, inspiration.tier, pathOf(inspiration)],
  library: {
    subtitle:
      'Your saved inspirations — single-use click buffs that join the canonical Inspirations powersets and merge into Player_Inspirations.',
    emptyText:
      'Create your first inspiration — a single-use click buff like Respite or Break_Free — with the step-by-step wizard.',
    wizard: 'inspirations',
    // The powerset path is left to the page badges.
    badges: ({ effectType, tier }) => [getEffectFamily(effectType).label, tier],
  },
}

export const ViewInspiration = () => <RecordView suite={VIEW} />
