import { sanitizeIdentifier } from './identifier.ts'

/** The classes that the game brings along. */
const STOCK_ARCHETYPES: readonly string[] = [
  'Blaster',
  'Controller',
  'Defender',
  'Scrapper',
  'Tanker',
  'Peacebringer',
  'Warshade',
  'Brute',
  'Stalker',
  'Corruptor',
  'Dominator',
  'Mastermind',
  'Arachnos_Soldier',
  'Arachnos_Widow',
]

const keyOf = (name: string) =>
  sanitizeIdentifier(name)
    .replace(/^(V_PC|PC|Class)_/i, '')
    .toLowerCase()

const stockKeys = new Set(STOCK_ARCHETYPES.map(keyOf))

/** Whether a text means a class of the game, by its plain name or as files write it: `Class_Blaster`. */
export const isStockArchetype = (name: string): boolean => stockKeys.has(keyOf(name))
