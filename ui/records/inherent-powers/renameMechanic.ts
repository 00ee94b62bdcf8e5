import { sanitizeIdentifier } from '../identifier.ts'
import { fieldsOf } from '../looseValue.ts'
import { type InherentMechanic, isStackCounter, normalizeInherentMechanic } from './inherentMechanic.ts'
import type { PowerRecord } from './mechanics/mechanicPower.ts'
import { counterPowerPath } from './mechanics/stacksChain.ts'

type Renames = ReadonlyMap<string, string>

const lastOf = (path: string) => path.slice(path.lastIndexOf('.') + 1)

/**
 * Returns the path of a power after its mechanic was renamed. A power that wasn't named after the mechanic gets a name
 * that is; otherwise two mechanics could share it.
 */
function newPathOf({ path }: PowerRecord, oldName: string, newName: string): string {
  const name = lastOf(path)
  const isNamedAfter = name === oldName || name.startsWith(`${oldName}_`)
  const ending = isNamedAfter ? name.slice(oldName.length) : `_${name}`
  return `${path.slice(0, -name.length)}${newName}${ending}`
}

/** The start of a power's message keys. */
function keyStartOf(path: string): string {
  const [category, , name] = path.split('.')
  return `P_${sanitizeIdentifier(category)}_${sanitizeIdentifier(name)}_`
}

/** Replaces paths and message keys in a text. Expressions contain paths, some of them in small letters. */
function replaceNames(text: string, paths: Renames, keyStarts: Renames): string {
  const start = [...keyStarts.keys()]
    .filter(key => text.startsWith(key))
    .toSorted((one, other) => other.length - one.length)[0]
  if (start) return `${keyStarts.get(start)}${text.slice(start.length)}`
  return text.replace(/\w+\.\w+\.\w+/g, found => {
    const inSmall = [...paths].find(([path]) => path.toLowerCase() === found)
    return paths.get(found) ?? inSmall?.[1].toLowerCase() ?? found
  })
}

function replaceDeep(value: unknown, replace: (text: string) => string): unknown {
  if (typeof value === 'string') return replace(value)
  if (Array.isArray(value)) return value.map(item => replaceDeep(item, replace))
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, replaceDeep(inner, replace)]))
}

/** Changes the paths of powers and the message keys made from them, everywhere in the mechanic. */
function movePowers(mechanic: InherentMechanic, paths: Renames): InherentMechanic {
  const keyStarts = new Map([...paths].map(([old, now]) => [keyStartOf(old), keyStartOf(now)]))
  const replace = (text: string) => replaceNames(text, paths, keyStarts)
  const { parameters, powers, injection } = mechanic
  const moved = normalizeInherentMechanic({
    ...mechanic,
    ...fieldsOf(replaceDeep({ parameters, powers, injection }, replace)),
  })
  return { ...moved, powers: moved.powers.map(power => ({ ...power, name: lastOf(power.path) })) }
}

/**
 * Renames a mechanic and everything that is named after it: its powers, their message keys and its stack counter.
 * Changes that were made by hand stay.
 */
export function renameMechanic(mechanic: InherentMechanic, name: string): InherentMechanic {
  const named = { ...mechanic, name, parameters: { ...mechanic.parameters } }
  // A counter with a name of its own would be shared; without one it is named after the mechanic.
  if (named.parameters.counterName) named.parameters.counterName = ''
  const counter = counterPowerPath(mechanic)
  const paths = mechanic.powers
    .filter(({ path }) => path)
    .map((power): [string, string] => [
      power.path,
      isStackCounter(power) && power.path === counter ? counterPowerPath(named) : newPathOf(power, mechanic.name, name),
    ])
  return movePowers(named, new Map(paths))
}

/**
 * Updates a mechanic after its class, its powerset or a power was renamed. The new name replaces the old one
 * everywhere, and a stack counter that is named after the powerset is renamed too.
 */
export function renameInMechanic(mechanic: InherentMechanic, rename: (text: string) => string): InherentMechanic {
  const renamed = normalizeInherentMechanic(replaceDeep(mechanic, rename))
  return movePowers(renamed, new Map([[counterPowerPath(mechanic), counterPowerPath(renamed)]]))
}
