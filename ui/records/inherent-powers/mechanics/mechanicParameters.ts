import { textOf, toNumberOr } from '../../looseValue.ts'
import type { InherentMechanic, MechanicParameter } from '../inherentMechanic.ts'
import { type MechanicAttribMod, normalizeMechanicAttribMod } from './mechanicAttribMod.ts'

/** A parameter of a template. The range is only a recommendation: any number is accepted. */
export interface TemplateParameter<Key extends string = string> {
  key: Key
  label: string
  type: 'number' | 'string' | 'boolean' | 'mods'
  default: MechanicParameter
  min?: number
  max?: number
  help?: string
  /** The value is the path of an effect file. */
  isEffectFile?: true
}

/** Returns functions that read the parameters of a mechanic. An emptied field counts as its default. */
export function parameterReader<Key extends string>(
  { parameters }: Pick<InherentMechanic, 'parameters'>,
  declared: readonly TemplateParameter<Key>[],
) {
  const defaults = new Map(declared.map(parameter => [parameter.key, parameter.default]))
  const valueOf = (key: Key): unknown => {
    const value: unknown = parameters[key]
    return value === undefined || value === null || value === '' ? defaults.get(key) : value
  }
  return {
    number: (key: Key): number => toNumberOr(valueOf(key), toNumberOr(defaults.get(key), 0)),
    text: (key: Key): string => textOf(valueOf(key)),
    isOn: (key: Key): boolean => valueOf(key) !== false,
    /** Returns a number for use in an expression. Any other text is passed on, and reported by the checks. */
    expression: (key: Key): string => textOf(toNumberOr(valueOf(key), valueOf(key))),
    mods: (key: Key): MechanicAttribMod[] => {
      const mods = valueOf(key)
      return Array.isArray(mods) ? mods.map(normalizeMechanicAttribMod) : []
    },
  }
}
