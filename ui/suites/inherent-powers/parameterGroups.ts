/*
 * Sorts a template's parameters under headings for display. The table holds only headings and
 * parameter keys; the parameters themselves come from the template, and the two are joined by key
 * when the groups are requested. The table therefore decides layout and order, but cannot add a
 * parameter that the template lacks.
 */
import type { TemplateParameter } from '#ui/records/inherent-powers/mechanics/mechanicParameters.ts'
import { getMechanicTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'

export interface ParameterGroup {
  title: string
  parameters: readonly TemplateParameter[]
}

/**
 * The keys must equal the parameters' own keys. The type check sees plain strings here and does
 * not notice a misspelt one.
 */
type Groups = readonly (readonly [title: string, keys: readonly string[]])[]

/** The groups of each template's parameters. */
const MECHANIC_PARAMETER_GROUPS: ReadonlyMap<string, Groups> = new Map<string, Groups>([
  [
    'simple-passive',
    [
      ['Core Behavior', ['activatePeriod', 'ignoreStrength']],
      ['Effects (Attrib Mods)', ['mods']],
    ],
  ],
  [
    'marker-clone',
    [
      ['Marker', ['table', 'markerDuration']],
      ['Additional Effects', ['additionalMods']],
    ],
  ],
  [
    'archetype-meter',
    [
      ['Meter Build', ['meterAttrib', 'buildOnDamageTaken', 'takenCap', 'buildOnAttack', 'attackCap', 'drainDivisor']],
      ['Damage Conversion Buff', ['buffScale', 'buffDuration', 'meterDisplayScale']],
      ['PvE Strengthen Aura', ['strengthenRadius', 'strengthenScale', 'strengthenDuration']],
      ['Meter Decay', ['dampenActiveScale', 'dampenIdleScale', 'idleSuppressSeconds']],
    ],
  ],
  [
    'mode-click',
    [
      ['Meter Build', ['meterAttrib', 'buildScale', 'meterConversion']],
      ['Team Boost Aura', ['boostShare', 'boostRadius', 'boostDuration']],
      [
        'Mode & Click Payoff',
        [
          'modeName',
          'modeThreshold',
          'clickRecharge',
          'clickTimeToActivate',
          'clickVisualFX',
          'clickContinuingFX',
          'payoffMods',
        ],
      ],
      ['Meter Decay', ['dampenPeriod', 'dampenScale']],
    ],
  ],
  [
    'powerset-stacks',
    [
      ['Stack Counter', ['stackCap', 'stackLifetime', 'counterName']],
      ['Per-Stack Effect', ['counterAttrib', 'counterScale', 'rewardToken', 'counterMods']],
      [
        'Display & Scaling',
        ['perStackDisplay', 'rechargeScaling', 'rechargeBonusBase', 'rechargeBonusDivisor', 'highlightEval'],
      ],
    ],
  ],
])

/** Returns the parameters of a template in groups with headings. Parameters without a group come first. */
export function getTemplateParameterGroups(templateId: string): ParameterGroup[] {
  // An unknown template has neither parameters nor groups, so the result is an empty list.
  const parameters: readonly TemplateParameter[] = getMechanicTemplate(templateId)?.parameters ?? []
  const groups = MECHANIC_PARAMETER_GROUPS.get(templateId) ?? []
  // Keys that the table places somewhere. A parameter missing from this set lands under "General",
  // so one newly added to a template still shows up before it gets a group.
  const grouped = new Set(groups.flatMap(([, keys]) => keys))
  // "General" keeps the template's order, while the other groups follow the order of their keys. A
  // key without a parameter turns into an empty list, which flatMap removes. The last filter drops
  // headings with nothing under them, so a fully grouped template has no "General".
  return [
    { title: 'General', parameters: parameters.filter(({ key }) => !grouped.has(key)) },
    ...groups.map(([title, keys]) => ({
      title,
      parameters: keys.flatMap(key => parameters.find(parameter => parameter.key === key) ?? []),
    })),
  ].filter(group => group.parameters.length > 0)
}
