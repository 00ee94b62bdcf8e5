import { sanitizeIdentifier } from '../identifier.ts'
import { isImported } from '../importedText.ts'
import type { Loose } from '../loose.ts'
import { textOf } from '../looseValue.ts'
import { type CreationStart, type ReferenceSeed, seedOf } from '../referenceSeed.ts'

/** The money that the game has by itself. All other currencies are salvage. */
export const GAME_MONEY: readonly string[] = ['Influence', 'Infamy', 'Prestige']

/** Something that an NPC buys or sells. */
export interface NpcOffer {
  price: number
  currency: string
  description?: string
}

/**
 * A character that no player controls. Its definition has the name, class, level, rank, experience and costume; all
 * other fields are notes for whoever places it on a map.
 */
export interface Npc {
  name: string
  /** A text, or a key into the game's string tables. */
  displayName: string
  description: string
  model: string
  contactFile: string
  visionPhases: string
  ai: string
  stance: string
  type: string
  location: string
  dialog: string
  costume: string
  faction: string
  level: number | null
  scriptTag: string
  spawnLocation: { x: number; y: number; z: number }
  className?: string
  /** The class name in older records. */
  class?: string
  rank?: string
  xp?: string
  /** Missing if it is the same as the costume. */
  costumePrefix?: string
  /** A whole costume block from a definition. It is used instead of the costume's name. */
  costumeBlock?: string
  sellsItems?: boolean
  itemsForSale?: (NpcOffer & { itemName: string })[]
  buysItems?: boolean
  itemsToBuy?: (NpcOffer & { itemName: string })[]
  sellsTemporaryPowers?: boolean
  temporaryPowersForSale?: (NpcOffer & { powerName: string })[]
  referenceEntryId?: string
  mode?: CreationStart
  extras?: { referenceSeed?: ReferenceSeed }
  /** The definition that the NPC was imported with, or the one written at its last save. */
  defFileContent?: string
}

export const newNpc = (name = ''): Npc => ({
  name,
  displayName: '',
  description: '',
  model: '',
  contactFile: '',
  visionPhases: '',
  ai: '',
  stance: '',
  type: 'Contact',
  location: '',
  dialog: '',
  costume: '',
  faction: '',
  level: 1,
  scriptTag: '',
  spawnLocation: { x: 0, y: 0, z: 0 },
})

/** The class of an NPC that names none. */
export const DEFAULT_NPC_CLASS = 'Class_Lt_Grunt'

/** The class of an NPC as its file has it. An imported file may have none. */
export const classOfNpc = (npc: Loose<Npc>): string =>
  textOf(npc.className || npc.class) || (isImported(npc) ? '' : DEFAULT_NPC_CLASS)

/** The user's answers from before the form opened. Only the display name is required. */
export interface NpcRequest {
  displayName: string
  type?: string
  faction?: string
  className?: string
  referenceEntryId?: string
  mode?: CreationStart
}

export const buildNpcSeed = ({
  displayName,
  type,
  faction = '',
  className,
  referenceEntryId = '',
  mode = 'scratch',
}: NpcRequest): Npc => ({
  ...newNpc(sanitizeIdentifier(displayName)),
  displayName,
  type: type || 'Contact',
  faction,
  className: className || DEFAULT_NPC_CLASS,
  referenceEntryId,
  mode,
  extras: { referenceSeed: seedOf(mode, referenceEntryId) },
})
