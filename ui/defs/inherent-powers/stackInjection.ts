/*
 * Turns the part of a mechanic that builds up stacks into two kinds of output. One is a JSON file
 * for the user to apply by hand, the other an object for the export of the user's own powerset.
 * Both read the target from powerGate in the same way, but the JSON holds the modifier as it is
 * stored, while the object holds it under its definition keys and without unset values.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import type { InherentMechanic, InjectionSpec } from '#ui/records/inherent-powers/inherentMechanic.ts'
import {
  ATTRIB_MOD_FIELD_ORDER,
  type MechanicAttribMod,
} from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf, textsOf } from '#ui/records/looseValue.ts'
import { makeFragment } from '../merge/makeFragment.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { SUPPRESS_JOINT } from '../text/sortedFields.ts'

/** The category and the name of the powerset whose attacks build up the stacks. */
function targetOf({ powerGate }: Loose<InherentMechanic>) {
  // Further segments are ignored: A.B.C gives category A and set B. A gate with just one segment,
  // or none, gives undefined.
  const [category, setName] = textOf(powerGate).split('.')
  return category && setName ? { category, setName } : undefined
}

/**
 * Writes the gate back with two segments at most. An unusable gate becomes an empty string, so
 * callers get a text in either case.
 */
const powersetOf = (mechanic: Loose<InherentMechanic>) => {
  const target = targetOf(mechanic)
  return target ? `${target.category}.${target.setName}` : ''
}

/**
 * This text is a property of the spec because JSON has no comments.
 */
const COMMENT =
  'Powerset-stacks injection spec. For app-created powersets the powerset export consumes buildStackInjectionForPowerset() instead; for canonical powersets apply this AttribMod manually to each attack power.'

/** Writes down what the user has to add by hand to the attacks of a stock powerset. */
export function buildInjectionSpecFragment(
  mechanic: Loose<InherentMechanic>,
  injection: Loose<InjectionSpec>,
): ExportFile {
  const target = targetOf(mechanic)
  // The order of the properties is their order in the file. JSON.stringify leaves out those that
  // are undefined and writes null ones as null.
  const spec = {
    comment: COMMENT,
    mechanic: mechanic.name,
    targetPowerset: powersetOf(mechanic),
    targetPowerNames: injection.targetPowerNames,
    injectionMode: injection.mode,
    attribMod: injection.attribMod,
    highlightEval: injection.highlightEval,
    highlightRing: injection.highlightRing,
  }
  // For category A and set B the target is data/defs/powers/A_B.powers. Without a usable gate the
  // target is empty, but the file is still made.
  return makeFragment(
    `${sanitizeIdentifier(mechanic.name)}.injection.json`,
    `${JSON.stringify(spec, null, 2)}\n`,
    target ? `data/defs/powers/${target.category}_${target.setName}.powers` : '',
    MERGE_INSTRUCTIONS.injection,
    { manualOnly: true },
  )
}

/** What an export adds to the attacks of one of the user's own powersets. */
export interface StackInjectionSpec {
  targetPowerset: string
  targetPowerNames: 'all' | readonly string[]
  /**
   * Keyed by the names used in definition files, not by the record's field names.
   */
  attribModFields: Record<string, unknown>
  highlightEval: string | null
  highlightRing: string | null
}

function attribModFields(mod: Loose<MechanicAttribMod>): Record<string, unknown> {
  // The suppress list becomes one text here, joined with the same separator that
  // readInherentPower.ts splits on. An empty list joins to an empty string, which the filter below
  // drops.
  const fields = ATTRIB_MOD_FIELD_ORDER.map(([key, field]): [string, unknown] => [
    key,
    field === 'suppress' ? listOf(mod.suppress).join(SUPPRESS_JOINT) : mod[field],
  ])
  // Zero and false pass this test, so a scale of 0 is kept.
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined && value !== null && value !== ''))
}

/**
 * Returns null if there is no modifier to inject. Missing power names count as all, and missing
 * highlights become null.
 */
export function buildStackInjectionForPowerset(mechanic: Loose<InherentMechanic>): StackInjectionSpec | null {
  const { injection } = mechanic
  if (!injection?.attribMod) return null
  const { targetPowerNames } = injection
  return {
    targetPowerset: powersetOf(mechanic),
    targetPowerNames: (targetPowerNames ?? 'all') === 'all' ? 'all' : textsOf(targetPowerNames),
    attribModFields: attribModFields(injection.attribMod),
    highlightEval: injection.highlightEval ?? null,
    highlightRing: injection.highlightRing ?? null,
  }
}
