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
import { listIconLibrary } from '#ui/icons/library/iconLibrary.ts'
import { type ContentKindName, findKindName } from '#ui/kit/contentKinds.ts'
import type { StoredContent } from '#ui/records/contentReaders.ts'
import { DEFAULT_INCARNATE_SLOTS } from '#ui/records/incarnates/incarnateSlot.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { tableRows } from '#ui/records/tableRows.ts'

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
  kind: ContentKindName | undefined
}

/** Everything that users can create, in the order in which it is shown. */
const TYPES: Readonly<Record<StoredContent | 'Icon', Omit<CreationType, 'kind'>>> = {
  Powerset: { list: 'powersets', label: 'Powersets', Icon: Layers },
  Archetype: { list: 'archetypes', label: 'Archetypes', Icon: UserRound },
  InherentPower: { list: 'inherentPowers', label: 'Inherent Powers', Icon: InfinityIcon },
  TemporaryPower: { list: 'temporaryPowers', label: 'Temporary Powers', Icon: Timer },
  IncarnatePower: { list: 'incarnatePowers', label: 'Incarnate Powers', Icon: Sparkles },
  IncarnateSlot: { list: 'incarnateSlots', label: 'Incarnate Slots', Icon: Orbit },
  NPC: { list: 'npcs', label: 'NPCs', Icon: Users },
  Animation: { list: 'animations', label: 'Animations', Icon: Film },
  Salvage: { list: 'salvage', label: 'Salvage & Currency', Icon: Pickaxe },
  Recipe: { list: 'recipes', label: 'Recipes', Icon: ScrollText },
  EnhancementSet: { list: 'enhancementSets', label: 'Enhancements', Icon: Gem },
  Icon: { list: 'icons', label: 'Icons', Icon: Palette },
  Inspiration: { list: 'inspirations', label: 'Inspirations', Icon: FlaskConical },
}

export const CREATION_TYPES: readonly CreationType[] = tableRows(TYPES).map(({ key, ...type }) => ({
  ...type,
  kind: findKindName(key),
}))

export const countCreations = (content: Creations): number =>
  CREATION_TYPES.reduce((sum, { list }) => sum + content[list].length, 0)

/** Returns when something was created or, for icons, when it was last changed: they store nothing else. */
export const dateOf = (item: object): unknown => {
  const { created_date: created, updatedAt } = fieldsOf(item)
  return created ?? updatedAt
}
