import { fieldsOf, textOf } from '../looseValue.ts'
import { readLike } from '../readLike.ts'
import type { MechanicAttribMod } from './mechanics/mechanicAttribMod.ts'
import type { ChainTemplate, MechanicScope } from './mechanics/mechanicEnumerations.ts'
import { normalizeMechanicPower, type PowerRecord } from './mechanics/mechanicPower.ts'

/** An effect that is added to the attacks of a powerset, so that each of them builds up stacks. */
export interface InjectionSpec {
  counterPath: string
  attribMod: MechanicAttribMod
  highlightEval: string | null
  highlightRing: string | null
  mode: 'fragment'
  targetPowerNames: 'all' | string[]
}

export type MechanicParameter = number | string | boolean | readonly MechanicAttribMod[]

/**
 * An inherent mechanic: a chain of powers that work together as a meter, a mode, a marker or a stack counter.
 * Characters have it without choosing it.
 */
export interface InherentMechanic {
  name: string
  /** True while the internal name of a new mechanic is made from its display name. */
  nameFollows?: boolean
  displayName: string
  description: string
  icon: string
  /** Who receives the chain; empty until it is chosen. */
  scope: MechanicScope | ''
  /** The class that receives the chain, such as `Class_Brute`. */
  classGate: string
  /** A power whose owners receive the chain: category, set and power. */
  powerGate: string
  chainTemplate: ChainTemplate
  templateId: string
  parameters: Record<string, MechanicParameter>
  powers: PowerRecord[]
  injection: InjectionSpec | null
  /** What definition files cannot express about a chain of this kind. */
  engineNote: string
  extras: object
}

export const createInherentMechanic = (overrides: Partial<InherentMechanic> = {}): InherentMechanic => ({
  name: '',
  displayName: '',
  description: '',
  icon: '',
  scope: 'archetype',
  classGate: '',
  powerGate: '',
  chainTemplate: 'passive',
  templateId: '',
  parameters: {},
  powers: [],
  injection: null,
  engineNote: '',
  extras: {},
  ...overrides,
})

/**
 * Fills in fields that are missing or of another type, and keeps all others as they are. The result can be edited
 * without changing the given value.
 */
export function normalizeInherentMechanic(value: unknown): InherentMechanic {
  const mechanic = readLike(createInherentMechanic(), fieldsOf(value))
  const { injection, parameters } = mechanic
  return {
    ...mechanic,
    parameters: { ...parameters },
    powers: mechanic.powers.map(normalizeMechanicPower),
    injection: typeof injection === 'object' && injection ? { ...injection } : null,
    extras: { ...mechanic.extras },
  }
}

export const isStackCounter = ({ path }: Pick<PowerRecord, 'path'>): boolean =>
  textOf(path).startsWith('Temporary_Powers.')

const EVERYBODY = 'accesslevel char> 0 >='

function scopeGate({ scope, classGate, powerGate }: InherentMechanic): string {
  const characterClass = textOf(classGate).trim()
  const power = textOf(powerGate).trim()
  if (!scope || scope === 'archetype') return characterClass && `$archetype @${characterClass} ==`
  return scope === 'powerset' && power ? `${EVERYBODY} ${power} &&` : EVERYBODY
}

/** Gives each power the requirements of the mechanic, unless it has its own. Stack counters have none. */
export function applyScopeGates(mechanic: InherentMechanic): InherentMechanic {
  const gate = scopeGate(mechanic)
  return {
    ...mechanic,
    powers: mechanic.powers.map(power => {
      const requires = isStackCounter(power) ? EVERYBODY : gate
      return {
        ...power,
        buyRequires: power.buyRequires || requires || null,
        activateRequires: power.activateRequires || requires || null,
      }
    }),
  }
}
