/*
 * Turns the link between an animation and a powerset or archetype into form choices and back into
 * a target. choicesOf reads the stored link, linkRows lets the user change the choices, targetOf
 * resolves them against the stored records, and suggestionFor words the resulting filename. The
 * choices may be incomplete at any moment, so a target can lack its owner or its power name.
 */
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import {
  type AnimationLinkType,
  type AnimationTarget,
  buildAnimationLinkName,
  NEW_POWER_OPTION,
  NO_LINK_OPTION,
} from '#ui/records/animations/animationLink.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { nameOf } from '#ui/records/recordNames.ts'

/** What the user has chosen for the link of an animation, complete or not. */
export interface LinkChoices {
  linkType: AnimationLinkType
  /**
   * The id of a powerset or of an archetype, depending on linkType; empty while none is picked.
   */
  ownerId: string
  /** The name of one of the powerset's powers, the name that the screen shows for it, or the option for a new power. */
  power: string
  /**
   * A typed name: the new power of a powerset, or any power of an archetype.
   */
  newPower: string
}

/** The stored records that an animation can belong to. */
export interface LinkOwners {
  powersets: readonly EntityRecord<'Powerset'>[]
  archetypes: readonly EntityRecord<'Archetype'>[]
}

const LINK_TYPES = [
  { value: 'none', label: 'None (standalone)' },
  { value: 'powerset', label: 'Powerset' },
  { value: 'archetype', label: 'Archetype' },
] as const

/**
 * The base for each set of choices, so that nothing from an earlier link type is carried over.
 */
const NONE: LinkChoices = { linkType: 'none', ownerId: '', power: '', newPower: '' }

/** Returns the choices that match an animation's link. Without a link, only the wanted type of target is chosen. */
export function choicesOf(animation: AnimationRecord, wanted: string | null): LinkChoices {
  const { linkedPowersetId, linkedArchetypeId, linkedPowerName = '' } = animation
  // A powerset wins if both ids are set. Its power name goes into power, which the list of powers
  // edits.
  if (linkedPowersetId) return { ...NONE, linkType: 'powerset', ownerId: linkedPowersetId, power: linkedPowerName }
  // An archetype has no list of powers to pick from here, so its power name goes into the free
  // text field.
  if (linkedArchetypeId)
    return { ...NONE, linkType: 'archetype', ownerId: linkedArchetypeId, newPower: linkedPowerName }
  // A link to a power starts with its powerset.
  const asked = wanted === 'power' ? 'powerset' : wanted
  // Looking the value up, instead of passing it on, turns null and unknown targets such as 'npc'
  // into 'none'.
  return { ...NONE, linkType: LINK_TYPES.find(({ value }) => value === asked)?.value ?? 'none' }
}

/**
 * Undefined for other link types, when nothing is picked yet, and when the powerset is no longer
 * stored.
 */
const powersetOf = ({ linkType, ownerId }: LinkChoices, { powersets }: LinkOwners): Powerset | undefined =>
  linkType === 'powerset' ? powersets.find(({ id }) => id === ownerId) : undefined

/**
 * Finds the owner and the power name behind the choices. A power picked by its name is passed on
 * under the name from nameOf: if nameOf gives "Prism Shot" for Prism_Shot, the target gets "Prism
 * Shot". When that name comes back as a choice it may match no power's name, and is then used as
 * it is. Only archetypes and the option for a new power use the typed name.
 */
export function targetOf(choices: LinkChoices, owners: LinkOwners): AnimationTarget {
  const { linkType, ownerId, power, newPower } = choices
  const known = powersetOf(choices, owners)?.powers.find(({ name }) => name === power)
  const isNamedHere = linkType === 'archetype' || power === NEW_POWER_OPTION
  const records = linkType === 'powerset' ? owners.powersets : owners.archetypes
  return {
    linkType,
    owner: records.find(({ id }) => id === ownerId),
    powerName: known ? nameOf(known) : isNamedHere ? newPower : power,
  }
}

/**
 * Checks 'none' first, because a standalone animation has neither owner nor power and would
 * otherwise be told to pick them.
 */
export function suggestionFor({ linkType, owner, powerName }: AnimationTarget): string {
  if (linkType === 'none') return 'No link — animation stays standalone.'
  if (!owner || !powerName) return 'Pick a target and power to see the suggested filename.'
  // The link type doubles as the key for the owner's name, so a powerset is passed as "powerset"
  // and an archetype as "archetype".
  const name = buildAnimationLinkName({ linkType, [linkType]: owner.name, powerName })
  return `Suggested filename: ${name ? `${name}.pfx` : '(none)'}`
}

/**
 * A record without a name is listed by its id, so that its option never has an empty label.
 */
const ownerOptions = (records: readonly { id: string }[]) => [
  { value: NO_LINK_OPTION, label: 'Pick one…' },
  ...records.map(record => ({ value: record.id, label: nameOf(record) || record.id })),
]

/** The form rows for the link. Their options are the powersets and archetypes that are stored now. */
export const linkRows = (owners: LinkOwners): FormRows<LinkChoices> => [
  {
    label: 'Link type',
    field: 'linkType',
    control: 'choice',
    options: LINK_TYPES,
    // Starts over from NONE, because both owner lists write to ownerId and a powerset's id would
    // mean nothing among the archetypes.
    sets: ({ linkType }) => ({ ...NONE, linkType }),
  },
  {
    label: 'Custom powerset',
    field: 'ownerId',
    control: 'choice',
    when: ({ linkType }) => linkType === 'powerset',
    options: ownerOptions(owners.powersets),
    none: NO_LINK_OPTION,
    placeholder: 'Pick one…',
    note: owners.powersets.length === 0 && 'No custom powersets yet. Create one in the Powerset suite first.',
    // The picked power belongs to the previous powerset, so it goes along with any name typed for
    // a new one.
    sets: () => ({ power: '', newPower: '' }),
  },
  {
    label: 'Custom archetype',
    field: 'ownerId',
    control: 'choice',
    when: ({ linkType }) => linkType === 'archetype',
    options: ownerOptions(owners.archetypes),
    none: NO_LINK_OPTION,
    placeholder: 'Pick one…',
    note: owners.archetypes.length === 0 && 'No custom archetypes yet. Create one in the Archetype suite first.',
  },
  {
    label: 'Power',
    field: 'power',
    control: 'choice',
    // Hidden until the chosen id leads to a stored powerset, because the options are that
    // powerset's powers.
    when: choices => Boolean(powersetOf(choices, owners)),
    options: choices => [
      { value: NO_LINK_OPTION, label: 'Pick or add…' },
      ...(powersetOf(choices, owners)?.powers ?? []).map(power => ({ value: power.name, label: nameOf(power) })),
      { value: NEW_POWER_OPTION, label: '+ New power…' },
    ],
    none: NO_LINK_OPTION,
    placeholder: 'Pick or add…',
    sets: () => ({ newPower: '' }),
  },
  {
    label: 'New power name',
    field: 'newPower',
    control: 'text',
    // Testing power alone is enough: a change of link type or powerset clears it, and archetype
    // links keep their power name in newPower. So this row and the next one, which edit the same
    // field, don't show together.
    when: ({ power }) => power === NEW_POWER_OPTION,
    placeholder: 'e.g. Prism Shot',
    note: "A power that the powerset doesn't have yet: add it there under the same name.",
  },
  {
    label: 'Power name',
    field: 'newPower',
    control: 'text',
    when: ({ linkType, ownerId }) => linkType === 'archetype' && Boolean(ownerId),
    placeholder: 'e.g. Quantum Burst',
  },
]
