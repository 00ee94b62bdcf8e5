/*
 * Tells the shared record view how to show a saved NPC: detail rows, badges and the texts of the
 * library. The three goods rows share one helper, which needs both the switch and at least one
 * entry before it gives a list. Entries left behind a switch that is off are therefore not shown.
 */
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { Npc, NpcOffer } from '#ui/records/npcs/npc.ts'
import { RecordView, type ViewSuite } from '#ui/tools/view/RecordView.tsx'
import { Goods } from './Goods.tsx'

/** Shows a list of goods, unless it is turned off or empty. */
const goods = <Offer extends NpcOffer>(
  isOffered: boolean | undefined,
  offers: readonly Offer[] | undefined,
  nameOf: (offer: Offer) => string,
) => (isOffered && offers?.length ? <Goods offers={offers} nameOf={nameOf} /> : undefined)

/**
 * Empty texts for location, faction, costume and dialog become undefined, the same result that
 * goods gives when there is nothing to list. The level is passed on as it is, because a fallback
 * with || would also replace a level of 0.
 */
const DETAILS: readonly FactRow<Npc>[] = [
  ['Internal Name', ({ name }) => <code>{name}</code>],
  ['Type', ({ type }) => type],
  ['Description', ({ description }) => description || 'No description'],
  ['Level', ({ level }) => level],
  ['Location', ({ location }) => location || undefined],
  ['Faction', ({ faction }) => faction || undefined],
  ['Costume', ({ costume }) => costume || undefined],
  ['Dialog', ({ dialog }) => dialog || undefined],
  ['Items for Sale', npc => goods(npc.sellsItems, npc.itemsForSale, ({ itemName }) => itemName)],
  ['Items to Buy', npc => goods(npc.buysItems, npc.itemsToBuy, ({ itemName }) => itemName)],
  [
    'Temporary Powers for Sale',
    npc => goods(npc.sellsTemporaryPowers, npc.temporaryPowersForSale, ({ powerName }) => powerName),
  ],
]

const VIEW: ViewSuite<'NPC'> = {
  kind: 'NPC',
  badges: ({ type, level }) => [type, `Level ${level}`],
  listPage: 'ViewNPC',
  detailsTitle: 'NPC Details',
  details: DETAILS,
  library: {
    subtitle: 'Your saved characters: contacts, vendors, trainers and whoever else stands in your city.',
    emptyText: 'Create your first NPC — a vendor, a contact or a guard — with the step-by-step wizard.',
    wizard: 'npcs',
    badges: ({ type }) => [type],
  },
}

export const ViewNPC = () => <RecordView suite={VIEW} />
