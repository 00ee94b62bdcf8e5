/*
 * Collects the user's records of each kind in one object, and lists those kinds with a label and
 * an icon. A row of CREATION_TYPES names a key of that object, so `content[row.list]` leads from
 * the row to its records. The icons come from a state initialiser: they are listed for the first
 * render and stay the same until the component is mounted again.
 */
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
import {
  enhancementSetRepository,
  inspirationRepository,
  recipeRepository,
  salvageRepository,
} from '#ui/data/repositories.ts'
import { useMyContent, useMyRecords } from '#ui/data/useMyContent.ts'
import { listIconLibrary } from '#ui/icons/library/iconLibrary.ts'

/** Everything that the user has made. */
export const useProfileContent = () => ({
  ...useMyContent(),
  salvage: useMyRecords('salvages', () => salvageRepository.list()),
  recipes: useMyRecords('recipes', () => recipeRepository.list()),
  enhancementSets: useMyRecords('enhancementSets', () => enhancementSetRepository.list()),
  inspirations: useMyRecords('inspirations', () => inspirationRepository.list()),
  icons: useState(listIconLibrary)[0],
})

/**
 * Derived from the hook, so a list that is added there can be named in CREATION_TYPES without a
 * second declaration.
 */
export type ProfileContent = ReturnType<typeof useProfileContent>

interface CreationType {
  /**
   * Checked against the hook's result: a row for a list that the hook doesn't return fails to
   * compile.
   */
  list: keyof ProfileContent
  label: string
  Icon: LucideIcon
}

/** What can be made, in the order of the profile. */
export const CREATION_TYPES: readonly CreationType[] = [
  { list: 'powersets', label: 'Powersets', Icon: Layers },
  { list: 'archetypes', label: 'Archetypes', Icon: UserRound },
  { list: 'inherentPowers', label: 'Inherent Powers', Icon: InfinityIcon },
  { list: 'temporaryPowers', label: 'Temporary Powers', Icon: Timer },
  { list: 'incarnatePowers', label: 'Incarnate Powers', Icon: Sparkles },
  { list: 'incarnateSlots', label: 'Incarnate Slots', Icon: Orbit },
  { list: 'npcs', label: 'NPCs', Icon: Users },
  { list: 'animations', label: 'Animations', Icon: Film },
  { list: 'salvage', label: 'Salvage & Currency', Icon: Pickaxe },
  { list: 'recipes', label: 'Recipes', Icon: ScrollText },
  { list: 'enhancementSets', label: 'Enhancements', Icon: Gem },
  { list: 'icons', label: 'Icons', Icon: Palette },
  { list: 'inspirations', label: 'Inspirations', Icon: FlaskConical },
]
