/*
 * Maps the id of a stock class to the icon and hue of its card. styleOf is the one way in, and it
 * answers for every id, so callers need no check of their own.
 */
import {
  Bug,
  Crosshair,
  Flame,
  Ghost,
  HandHeart,
  type LucideIcon,
  Moon,
  Orbit,
  Shield,
  Skull,
  Snowflake,
  Sun,
  Swords,
  Syringe,
  UserRound,
  Users,
} from 'lucide-react'

/** The look of a class, to recognise it at a glance. The hue is in degrees. */
interface RoleStyle {
  Icon: LucideIcon
  hue: number
}

const ARCHETYPE_CARD_STYLES: ReadonlyMap<string, RoleStyle> = new Map([
  ['PC_Blaster', { Icon: Crosshair, hue: 40 }],
  ['PC_Controller', { Icon: Snowflake, hue: 220 }],
  ['PC_Defender', { Icon: HandHeart, hue: 150 }],
  ['PC_Scrapper', { Icon: Swords, hue: 25 }],
  ['PC_Tanker', { Icon: Shield, hue: 260 }],
  ['PC_Peacebringer', { Icon: Sun, hue: 90 }],
  ['PC_Warshade', { Icon: Moon, hue: 300 }],
  ['V_PC_Brute', { Icon: Flame, hue: 30 }],
  ['V_PC_Stalker', { Icon: Ghost, hue: 280 }],
  ['V_PC_Corruptor', { Icon: Skull, hue: 130 }],
  ['V_PC_Dominator', { Icon: Orbit, hue: 330 }],
  ['V_PC_Mastermind', { Icon: Users, hue: 190 }],
  ['V_PC_Arachnos_Soldier', { Icon: Bug, hue: 15 }],
  ['V_PC_Arachnos_Widow', { Icon: Syringe, hue: 350 }],
])

/**
 * Stands in for an id that the map lacks, so a class new to the catalog still gets a complete
 * card.
 */
const NEUTRAL: RoleStyle = { Icon: UserRound, hue: 250 }

/**
 * The match is exact, so "PC_Brute" without its V_ prefix gets the neutral look.
 */
export const styleOf = (id: string): RoleStyle => ARCHETYPE_CARD_STYLES.get(id) ?? NEUTRAL
