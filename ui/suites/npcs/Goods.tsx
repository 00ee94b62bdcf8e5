/*
 * Works for any kind of offer: the caller passes nameOf, because items and powers keep their names
 * in different fields. An empty name shows as '(unnamed)', an empty description not at all.
 */
import type { NpcOffer } from '#ui/records/npcs/npc.ts'

interface GoodsProps<Offer> {
  offers: readonly Offer[]
  nameOf: (offer: Offer) => string
}

/** Lists what an NPC sells or buys, with the prices. */
export const Goods = <Offer extends NpcOffer>({ offers, nameOf }: GoodsProps<Offer>) => (
  <ul className="grid gap-1">
    {offers.map((offer, index) => (
      <li key={index}>
        <span className="font-medium">{nameOf(offer) || '(unnamed)'}</span> — {offer.price} {offer.currency}
        {offer.description && <span className="block text-sm text-muted">{offer.description}</span>}
      </li>
    ))}
  </ul>
)
