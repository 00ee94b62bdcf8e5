/*
 * Tells what part a power plays in its chain, as a label, a kind and a short text. The role is not
 * stored on the power: `describeChainPower` derives it on each call from the chain's template and
 * the power's name. It tries the stack counters first, then the templates with one role for all
 * powers, then the table of name endings, and at last a neutral role.
 */
import { type InherentMechanic, isStackCounter } from '#ui/records/inherent-powers/inherentMechanic.ts'
import type { PowerRecord } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import type { ChainStageKind } from './templateGallery.ts'

/** The role of a power in its chain. */
export interface ChainStageRole {
  label: string
  /**
   * Uses the same kinds as the stages in the template gallery.
   */
  kind: ChainStageKind
  /**
   * One sentence for the user, or an empty string for a power whose role is not known.
   */
  blurb: string
}

const role = (label: string, kind: ChainStageKind, blurb: string): ChainStageRole => ({ label, kind, blurb })

/**
 * Applies to a counter in any chain, whatever its template, so it stands outside both tables.
 */
const COUNTER = role(
  'Stack counter',
  'counter',
  'Hidden Temporary_Powers counter; each copy is one stack (NumAllowed is the cap).',
)

/** The role for chains in which all powers have the same one. */
const SINGLE_ROLES: ReadonlyMap<string, ChainStageRole> = new Map([
  [
    'stacks',
    role(
      'Status power',
      'status',
      'Hidden status inherent gated on owning the powerset; carries per-stack display and scaling mods.',
    ),
  ],
  ['passive', role('Passive power', 'passive', 'Single always-on inherent carrying the configured effects.')],
  ['marker', role('Marker power', 'marker', 'Hidden marker mod replicating the canonical crit-marker shape.')],
])

/**
 * The roles in all other chains. The key is the chain's template and the end of the power's name, after the mechanic's
 * name.
 */
const CHAIN_STAGE_ROLES: ReadonlyMap<string, ChainStageRole> = new Map([
  ['meter', role('Meter builder', 'builder', 'Builds meter from combat events (taking and dealing damage).')],
  [
    'meter_Buff',
    role(
      'Damage conversion buff',
      'buff',
      'Converts meter into damage strength per damage type and drives the meter display.',
    ),
  ],
  ['meter_Strengthen', role('PvE strengthen aura', 'aura', 'Builds extra meter from nearby minions and bosses.')],
  ['meter_Dampen', role('Meter decay', 'dampen', 'Drains the meter over time; recent combat pauses the faster decay.')],
  [
    'mode-click_Rage',
    role('Meter builder', 'builder', 'Builds meter as you attack, scaled by your current damage strength.'),
  ],
  ['mode-click_Meter', role('Meter display', 'meter', 'Converts the hidden meter attrib into the on-screen meter.')],
  ['mode-click_Boost', role('Team boost aura', 'aura', 'Shares a fraction of meter build with nearby teammates.')],
  ['mode-click_Mode', role('Mode setter', 'mode', 'Sets the mode token while the meter is past the threshold.')],
  ['mode-click', role('Click payoff', 'click', 'The clickable power, gated by ModesRequired.')],
  ['mode-click_Dampen', role('Meter decay', 'dampen', 'Slowly drains the meter.')],
])

/**
 * Covers a power whose template and ending have no entry, so callers need not handle a missing
 * role.
 */
const UNKNOWN = role('Chain power', 'passive', '')

export function describeChainPower(
  { name, chainTemplate }: Pick<InherentMechanic, 'name' | 'chainTemplate'>,
  power: Pick<PowerRecord, 'name' | 'path'>,
): ChainStageRole {
  // Must come first: in a `stacks` chain the next lookup would call every power a status power,
  // the counters included.
  if (isStackCounter(power)) return COUNTER
  // For a mechanic `Fury` with the template `meter`, the power `Fury_Buff` leaves `_Buff` and
  // finds `meter_Buff`, while `Fury` itself leaves nothing and finds `meter`. A power whose name
  // does not start with the mechanic's name also counts as having no ending, so it gets the role
  // of the template's main power.
  const ending = power.name.startsWith(name) ? power.name.slice(name.length) : ''
  return SINGLE_ROLES.get(chainTemplate) ?? CHAIN_STAGE_ROLES.get(chainTemplate + ending) ?? UNKNOWN
}
