/*
 * Holds the words that describe who can receive a mechanic, and derives from them the choices that
 * the wizard offers. The record type makes the type check demand a full set of texts for each
 * known scope. Stored scopes are plain strings, so the label lookup first compares them with the
 * known ids and only then indexes the table.
 */
import { MECHANIC_SCOPE_IDS, type MechanicScope } from '#ui/records/inherent-powers/mechanics/mechanicEnumerations.ts'

interface ScopeWords {
  label: string
  shortLabel: string
  headline: string
  description: string
  gateExample: string
}

/** The texts for each scope, which is who can receive a mechanic. */
export const MECHANIC_SCOPES: Readonly<Record<MechanicScope, ScopeWords>> = {
  archetype: {
    label: 'Archetype',
    shortLabel: 'One class',
    headline: 'Class-gated inherent',
    description:
      'Granted only to characters of one archetype — the way Fury belongs to Brutes or Critical Hits to Scrappers. The game checks $archetype @Class_<n> == before granting every power in the chain.',
    gateExample: '$archetype @Class_Brute ==',
  },
  powerset: {
    label: 'Powerset',
    shortLabel: 'One powerset',
    headline: 'Powerset-linked mechanic',
    description:
      'Granted to any character who owns a power from a specific powerset — the way Kinetic Assault builds Impulse stacks. The chain is gated on owning a power from that set.',
    gateExample: 'accesslevel char> 0 >= Dominator_Assault.Kinetic_Assault.Kinetic_Bolt &&',
  },
  universal: {
    label: 'Universal',
    shortLabel: 'Everyone',
    headline: 'Universal inherent',
    description:
      'Granted to every character, like Sprint or Rest. No class or powerset check — the chain is available to all players from level 1.',
    gateExample: 'accesslevel char> 0 >=',
  },
}

/**
 * The order of the choices is that of MECHANIC_SCOPE_IDS, not of the table above. The archetype
 * entry becomes "Archetype — One class".
 */
export const MECHANIC_SCOPE_OPTIONS = MECHANIC_SCOPE_IDS.map(value => {
  const { label, shortLabel } = MECHANIC_SCOPES[value]
  return { value, label: `${label} — ${shortLabel}` }
})

/** The label of a scope. A stored mechanic may have an unknown scope, which is shown as it is. */
export const scopeLabelOf = (scope: string): string =>
  MECHANIC_SCOPE_IDS.some(known => known === scope) ? MECHANIC_SCOPES[scope as MechanicScope].label : scope
