/*
 * Adds the effects that grant stacks to the attacks of a powerset, working on copies so that the
 * input stays as it was. Each mechanic is first turned into a spec, then the attacks that still
 * lack its reward are picked, changed and reported. The mechanics run in order on the result of
 * the one before, which is how two mechanics with the same reward do not both add it.
 */
import { type AttribModBlock, newAttribMod } from '#ui/records/attribMod.ts'
import { defFieldsOf } from '#ui/records/defValue.ts'
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf, listOf, textOf } from '#ui/records/looseValue.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { buildStackInjectionForPowerset, type StackInjectionSpec } from './stackInjection.ts'

/** What one mechanic has changed in a powerset. */
export interface AppliedInjection {
  mechanicName: string
  displayName: string
  /** The names of the changed powers. */
  powers: string[]
}

export interface AppliedInjections {
  powerset: Loose<Powerset>
  applied: AppliedInjection[]
}

/**
 * Both spellings of the field are read. The lower-case one counts only when `Reward` is null or
 * undefined.
 */
const rewardOf = (mod: Loose<AttribModBlock>) => textOf(mod.fields?.Reward ?? mod.fields?.reward)

/**
 * A power is left alone if one of its effects already gives the same reward. Effects without a
 * reward are passed over.
 */
function isTarget({ targetPowerNames, attribModFields }: StackInjectionSpec, power: Loose<Power>): boolean {
  const reward = textOf(attribModFields.Reward)
  const isMeant = targetPowerNames === 'all' || targetPowerNames.includes(textOf(power.name))
  return isMeant && !listOf(power.attribMods).some(mod => rewardOf(mod) !== '' && rewardOf(mod) === reward)
}

/** The highlight fields to add to a power. Those that it already has are kept. */
function highlightFields({ highlightEval, highlightRing }: StackInjectionSpec, power: Loose<Power>) {
  const own = fieldsOf(power.extras?.unknownTopLevelFields)
  const added = Object.entries({ HighlightEval: highlightEval, HighlightRing: highlightRing })
  // The power's own fields are spread last, so a `HighlightEval` of its own survives while a
  // missing `HighlightRing` is still added. Empty values are filtered out first.
  return { ...Object.fromEntries(added.filter(([, value]) => value)), ...own }
}

/**
 * The new effect goes after the existing ones and carries the mechanic's name in its extras, which
 * tells it apart from the power's own effects. The extras of the power are touched only if the
 * spec has a highlight.
 */
function inject(spec: StackInjectionSpec, power: Loose<Power>, injectedByMechanic: string): Loose<Power> {
  const mod = newAttribMod(defFieldsOf(spec.attribModFields))
  return {
    ...power,
    attribMods: [...listOf(power.attribMods), { ...mod, extras: { ...mod.extras, injectedByMechanic } }],
    ...((spec.highlightEval || spec.highlightRing) && {
      extras: { ...power.extras, unknownTopLevelFields: defFieldsOf(highlightFields(spec, power)) },
    }),
  }
}

/** Adds to the attacks of a powerset the effects that grant stacks for mechanics. No attack gets the same one twice. */
export function applyStackInjections(
  powerset: Loose<Powerset>,
  mechanics: readonly InherentMechanic[],
): AppliedInjections {
  if (!Array.isArray(powerset.powers) || mechanics.length === 0) return { powerset, applied: [] }
  const applied: AppliedInjection[] = []
  // This list is replaced in each round, so a later mechanic sees the effects that earlier ones
  // added.
  let powers = listOf(powerset.powers)
  for (const mechanic of mechanics) {
    const spec = buildStackInjectionForPowerset(mechanic)
    const { name, displayName } = mechanic
    // Targets are held by identity and picked before the change, so the same set serves for the
    // replacement and for the reported names. A missing spec gives an empty set.
    const targets = new Set(powers.filter(power => spec && isTarget(spec, power)))
    if (!spec || targets.size === 0) continue
    powers = powers.map(power => (targets.has(power) ? inject(spec, power, name) : power))
    applied.push({
      mechanicName: name,
      displayName: displayName || name,
      powers: [...targets].map(power => textOf(power.name)),
    })
  }
  return { powerset: { ...powerset, powers }, applied }
}
