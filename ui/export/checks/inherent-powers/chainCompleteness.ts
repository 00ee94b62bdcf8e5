/*
 * Decides whether a mechanic has the powers that its chain template calls for. The template picks
 * a list of rules from RULES, each rule looks at the whole mechanic, and those that don't hold
 * become errors in the order of the list. Most rules look for a power by the mechanic's name plus
 * an ending, so renaming a mechanic without its powers breaks them. A template without rules gives
 * a warning instead of passing silently.
 */
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import type { ChainTemplate } from '#ui/records/inherent-powers/mechanics/mechanicEnumerations.ts'
import { counterPowerPath } from '#ui/records/inherent-powers/mechanics/stacksChain.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const GROUP = 'Chain Completeness'

interface Rule {
  /**
   * Only whether the result is truthy counts, so a rule may return the power or field that it
   * found.
   */
  holds: (mechanic: InherentMechanic, name: string) => unknown
  otherwise: (mechanic: InherentMechanic, name: string) => string
}

const powerOf = ({ powers }: InherentMechanic, name: string) => powers.find(power => power.name === name)

/** A rule that the chain must have a power named like the mechanic, with this ending. */
const needs = (ending: string, message: (name: string) => string): Rule => ({
  // With the name "Spark" and the ending "_Buff" this looks for "Spark_Buff", in exactly that
  // letter case.
  holds: (mechanic, name) => powerOf(mechanic, name + ending),
  otherwise: (_, name) => message(name),
})

const SINGLE_POWER = [needs('', name => `Chain is missing its single power "${name}".`)]

const RULES: ReadonlyMap<ChainTemplate, readonly Rule[]> = new Map([
  ['passive', SINGLE_POWER],
  ['marker', SINGLE_POWER],
  [
    'meter',
    [
      needs('', name => `Meter chain is missing the builder power "${name}".`),
      needs('_Buff', name => `Meter chain is missing the conversion buff "${name}_Buff".`),
      needs('_Dampen', name => `Meter chain requires a dampen power "${name}_Dampen" (meter needs builder + dampen).`),
    ],
  ],
  [
    'mode-click',
    [
      needs('_Rage', name => `Mode-click chain is missing the builder "${name}_Rage".`),
      needs('_Mode', name => `Mode-click chain requires the mode setter "${name}_Mode".`),
      needs('', name => `Mode-click chain requires the clickable payoff "${name}".`),
      needs('_Dampen', name => `Mode-click chain is missing the dampen "${name}_Dampen".`),
      {
        holds: (mechanic, name) => {
          const payoff = powerOf(mechanic, name)
          // A missing payoff passes here because the rule for its name reports it already.
          // Otherwise one gap would give two errors.
          return !payoff || payoff.modesRequired
        },
        otherwise: (_, name) => `Payoff power "${name}" must set ModesRequired (mode + click + threshold).`,
      },
      {
        holds: (mechanic, name) => {
          const setter = powerOf(mechanic, `${name}_Mode`)
          // A missing setter passes for the same reason. Of the setter's effects, one must both
          // set the mode and have a Requires; a kSetMode without a condition isn't enough.
          return !setter || setter.attribMods.some(({ attrib, requires }) => attrib === 'kSetMode' && requires)
        },
        otherwise: (_, name) => `Mode setter "${name}_Mode" needs a kSetMode mod gated by a meter threshold Requires.`,
      },
    ],
  ],
  [
    'stacks',
    [
      {
        // The counter is found by its full path, not by name, and letter case matters: a path
        // ending in "Archery_spark" doesn't stand in for "Archery_Spark".
        holds: mechanic => mechanic.powers.some(({ path }) => path === counterPowerPath(mechanic)),
        otherwise: mechanic => `Stacks chain is missing the stack counter power "${counterPowerPath(mechanic)}".`,
      },
      needs('_Status', name => `Stacks chain is missing the status power "${name}_Status".`),
      {
        holds: ({ injection }) => injection?.attribMod,
        otherwise: () => 'Stacks chain requires the kGrantPower/Reward injection spec (counter + status + injection).',
      },
    ],
  ],
])

/** Checks that the chain has every power that a mechanic of its kind needs to work. */
export function validateChainCompleteness(mechanic: InherentMechanic): ValidationIssue[] {
  const { chainTemplate, name } = mechanic
  const rules = RULES.get(chainTemplate)
  if (!rules) return [makeIssue('warning', GROUP, `No completeness rules for chain template "${chainTemplate}".`)]
  return rules
    .filter(({ holds }) => !holds(mechanic, name))
    .map(({ otherwise }) => makeIssue('error', GROUP, otherwise(mechanic, name)))
}
