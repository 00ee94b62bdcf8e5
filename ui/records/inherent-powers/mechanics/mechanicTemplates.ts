/*
 * Turns the id of a template and a few parameter values into a complete inherent mechanic. The
 * table ties each template to its parameters, scopes, required fragments and build function.
 * createMechanicFromTemplate looks up the entry, settles name, scope and parameters, and only then
 * runs the build function, which reads them from the mechanic. The finished powers then receive
 * their scope gates and the whole is normalized.
 */
import {
  applyScopeGates,
  createInherentMechanic,
  type InherentMechanic,
  type MechanicParameter,
  normalizeInherentMechanic,
} from '../inherentMechanic.ts'
import type { ChainSource } from './chainPower.ts'
import type { ChainTemplate, MechanicScope } from './mechanicEnumerations.ts'
import type { TemplateParameter } from './mechanicParameters.ts'
import {
  MARKER_PARAMETERS,
  METER_PARAMETERS,
  MODE_CLICK_PARAMETERS,
  PASSIVE_PARAMETERS,
  STACKS_PARAMETERS,
} from './mechanicParameterTables.ts'
import type { PowerRecord } from './mechanicPower.ts'
import { buildMeterChain } from './meterChain.ts'
import { buildModeClickChain } from './modeClickChain.ts'
import { buildMarkerChain, buildPassiveChain } from './passiveChains.ts'
import { buildStackInjection, buildStacksChain } from './stacksChain.ts'

/**
 * A template for mechanics, modelled on one of the game's own. It builds the whole chain of powers from a few numbers.
 */
export interface MechanicTemplate {
  /**
   * Stored in the mechanic as `templateId`. Renaming it means that resolveTemplateParameters finds
   * nothing for the old id and returns an empty object.
   */
  id: string
  label: string
  /**
   * Also decides about the injection: just the 'stacks' kind gets one.
   */
  chainTemplate: ChainTemplate
  description: string
  /**
   * If there is a single entry, it becomes the scope of a request that names none.
   */
  scopes: readonly MechanicScope[]
  parameters: readonly TemplateParameter[]
  /** The files that the chain needs. */
  requiredFragments: readonly string[]
  engineNote?: string
  /**
   * Gets the mechanic with its parameters already resolved. The powers it returns pass through
   * applyScopeGates afterwards.
   */
  build: (mechanic: ChainSource) => PowerRecord[]
}

const INHERENT_FRAGMENTS = ['inherentPowers', 'inherentPowersets', 'inherentCategories', 'inherentStrings']
/**
 * Needed in addition by the stacks template, whose counter lives in `Temporary_Powers` and whose
 * injection goes to the attack powers.
 */
const COUNTER_FRAGMENTS = ['temporaryPowers', 'temporaryPowersets', 'temporaryStrings', 'injectionSpec']

export const MECHANIC_TEMPLATES: readonly MechanicTemplate[] = [
  {
    id: 'simple-passive',
    label: 'Simple Passive',
    chainTemplate: 'passive',
    description:
      'Single kAuto inherent power gated by archetype, powerset, or granted universally, with user-configured AttribMods (Inherent.Inherent.Gauntlet shape).',
    scopes: ['archetype', 'powerset', 'universal'],
    parameters: PASSIVE_PARAMETERS,
    requiredFragments: INHERENT_FRAGMENTS,
    build: buildPassiveChain,
  },
  {
    id: 'marker-clone',
    label: 'Marker Clone',
    chainTemplate: 'marker',
    description:
      'Replicates the Critical_Hit/Containment/Scourge marker SHAPE for custom ATs: a hidden kAuto marker mod on kNull. Data-driven display/effects only — engine-hardcoded crit-style proc behavior requires server code.',
    scopes: ['archetype'],
    parameters: MARKER_PARAMETERS,
    requiredFragments: INHERENT_FRAGMENTS,
    engineNote:
      'Marker clone replicates the canonical marker SHAPE only. Scrapper-style crit procs, Stalker assassination windows, and similar behaviors are hardcoded per class in the game engine (server code); this clone provides the data-driven display/marker effects that def files can express.',
    build: buildMarkerChain,
  },
  {
    id: 'archetype-meter',
    label: 'Archetype Meter',
    chainTemplate: 'meter',
    description:
      'Brute Fury shape: combat-event meter builder (kRage via EventCount expressions) → damage-strength conversion buff → PvE strengthen aura → dual-rate dampen with idle suppression.',
    scopes: ['archetype'],
    parameters: METER_PARAMETERS,
    requiredFragments: INHERENT_FRAGMENTS,
    build: buildMeterChain,
  },
  {
    id: 'mode-click',
    label: 'Mode + Click Payoff',
    chainTemplate: 'mode-click',
    description:
      'Dominator Domination shape: builder → kMeter display → team boost aura → kSetMode at threshold → clickable payoff with ModesRequired and CastThrough flags → dampen.',
    scopes: ['archetype'],
    parameters: MODE_CLICK_PARAMETERS,
    requiredFragments: INHERENT_FRAGMENTS,
    build: buildModeClickChain,
  },
  {
    id: 'powerset-stacks',
    label: 'Powerset Stacks',
    chainTemplate: 'stacks',
    description:
      'Kinetic Assault Impulse shape: hidden Temporary_Powers stack counter (NumAllowed/LifeTime) + status inherent gated on owning a powerset power + kGrantPower/Reward injection spec for the powerset attack powers + ownPowerNum? scaling.',
    scopes: ['powerset'],
    parameters: STACKS_PARAMETERS,
    requiredFragments: [...INHERENT_FRAGMENTS, ...COUNTER_FRAGMENTS],
    build: buildStacksChain,
  },
]

/**
 * Only the type hides `build`. The result is the shared table itself, not a copy, so callers must
 * not change it.
 */
export const listMechanicTemplates = (): readonly Omit<MechanicTemplate, 'build'>[] => MECHANIC_TEMPLATES

/**
 * Returns null for an unknown id and leaves it to the caller whether that is an error: resolving
 * parameters tolerates it, building a mechanic throws.
 */
export const getMechanicTemplate = (id: string): MechanicTemplate | null =>
  MECHANIC_TEMPLATES.find(template => template.id === id) ?? null

export type MechanicParameters = Record<string, MechanicParameter>

/** Returns the parameters of a template, each with the given value or its default. */
export const resolveTemplateParameters = (
  id: string,
  overrides: Readonly<Record<string, MechanicParameter | null | undefined>> = {},
): MechanicParameters =>
  Object.fromEntries(
    (getMechanicTemplate(id)?.parameters ?? []).map(({ key, default: standard }) => [key, overrides[key] ?? standard]),
  )

export interface MechanicRequest extends Partial<
  Pick<InherentMechanic, 'name' | 'displayName' | 'description' | 'icon' | 'classGate' | 'powerGate' | 'extras'>
> {
  /**
   * Must match the id of a template exactly.
   */
  templateId: string
  /**
   * An empty text counts as no choice.
   */
  scope?: MechanicScope | ''
  parameterOverrides?: Parameters<typeof resolveTemplateParameters>[1]
}

/** Builds a whole mechanic. Throws when there is no such template. */
export function createMechanicFromTemplate(request: MechanicRequest): InherentMechanic {
  // Looked up before anything is built, so an unknown id fails without leaving a half-made
  // mechanic.
  const template = getMechanicTemplate(request.templateId)
  if (!template) {
    const known = MECHANIC_TEMPLATES.map(({ id }) => id).join(', ')
    throw new Error(`Unknown mechanic template "${request.templateId}". Known: ${known}`)
  }
  // Splitting off the first scope shows whether there are others. Without a scope in the request,
  // 'powerset-stacks' gives 'powerset', its only one, while 'simple-passive' has three and falls
  // back to 'archetype'.
  const [onlyScope, ...otherScopes] = template.scopes
  // Created without powers first, since the builders need its name, gates and parameters. Only the
  // name is trimmed. A scope given in the request is taken as it is and not compared with those of
  // the template.
  const mechanic = createInherentMechanic({
    name: request.name?.trim() ?? '',
    displayName: request.displayName ?? '',
    description: request.description ?? '',
    icon: request.icon ?? '',
    scope: request.scope || (otherScopes.length === 0 && onlyScope) || 'archetype',
    classGate: request.classGate ?? '',
    powerGate: request.powerGate ?? '',
    chainTemplate: template.chainTemplate,
    templateId: template.id,
    parameters: resolveTemplateParameters(template.id, request.parameterOverrides),
    engineNote: template.engineNote ?? '',
    extras: request.extras ?? {},
  })
  // The order matters: gates can be applied only once the powers exist, and normalizing comes last
  // so that it covers the gated result. The chain and the injection are built from the same
  // mechanic, which keeps the counter path in the injection equal to that of the counter power.
  return normalizeInherentMechanic(
    applyScopeGates({
      ...mechanic,
      powers: template.build(mechanic),
      injection: template.chainTemplate === 'stacks' ? buildStackInjection(mechanic) : null,
    }),
  )
}
