import {
  Film,
  FlaskConical,
  Gem,
  InfinityIcon,
  Layers,
  type LucideIcon,
  Orbit,
  Palette,
  Pickaxe,
  ScrollText,
  Sparkles,
  Timer,
  UserRound,
  Users,
} from 'lucide-react'
import { useState } from 'react'
import { useAllMyContent } from '#ui/data/useMyContent.ts'
import type { ContentKindName } from '#ui/kit/contentKinds.ts'
import { DEFAULT_INCARNATE_SLOTS } from '#ui/records/incarnates/incarnateSlot.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { tableRows } from '#ui/records/tableRows.ts'
import { listIconLibrary } from '#ui/icons/library/iconLibrary.ts'

const GAME_SLOTS = new Set(DEFAULT_INCARNATE_SLOTS.map(({ slotKey }) => slotKey))

/** Everything that the user has made, without the game's incarnate slots, which the program itself stores. */
export function useCreations() {
  const content = useAllMyContent()
  const [icons] = useState(listIconLibrary)
  return { ...content, incarnateSlots: content.incarnateSlots.filter(slot => !GAME_SLOTS.has(slot.slotKey)), icons }
}

export type Creations = ReturnType<typeof useCreations>

interface CreationType {
  list: keyof Creations
  label: string
  Icon: LucideIcon
  /** The kind of its records, if they have a page of their own. */
  kind?: ContentKindName
}

const TYPES: Readonly<Record<keyof Creations, Omit<CreationType, 'list'>>> = {
  powersets: { label: 'Powersets', Icon: Layers, kind: 'Powerset' },
  archetypes: { label: 'Archetypes', Icon: UserRound, kind: 'Archetype' },
  inherentPowers: { label: 'Inherent Powers', Icon: InfinityIcon, kind: 'InherentPower' },
  temporaryPowers: { label: 'Temporary Powers', Icon: Timer, kind: 'TemporaryPower' },
  incarnatePowers: { label: 'Incarnate Powers', Icon: Sparkles, kind: 'IncarnatePower' },
  incarnateSlots: { label: 'Incarnate Slots', Icon: Orbit },
  npcs: { label: 'NPCs', Icon: Users, kind: 'NPC' },
  animations: { label: 'Animations', Icon: Film, kind: 'Animation' },
  salvage: { label: 'Salvage & Currency', Icon: Pickaxe, kind: 'Salvage' },
  recipes: { label: 'Recipes', Icon: ScrollText, kind: 'Recipe' },
  enhancementSets: { label: 'Enhancements', Icon: Gem, kind: 'EnhancementSet' },
  icons: { label: 'Icons', Icon: Palette },
  inspirations: { label: 'Inspirations', Icon: FlaskConical, kind: 'Inspiration' },
}

/** Everything that users can create, in the order in which it is shown. */
export const CREATION_TYPES: readonly CreationType[] = tableRows(TYPES).map(({ key, ...type }) => ({
  ...type,
  list: key,
}))

export const countCreations = (content: Creations): number =>
  CREATION_TYPES.reduce((sum, { list }) => sum + content[list].length, 0)

/** Returns when something was created or, for icons, when it was last changed: they store nothing else. */
export const dateOf = (item: object): unknown => {
  const { created_date: created, updatedAt } = fieldsOf(item)
  return created ?? updatedAt
}
