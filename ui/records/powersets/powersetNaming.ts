import { sanitizeIdentifier } from '../identifier.ts'
import { fieldsOf, textOf } from '../looseValue.ts'
import { nameInFiles } from '../nameInFiles.ts'

/** The two styles of each archetype that has a fixed pair, primary first. Other archetypes accept any style. */
export const ARCHETYPE_STYLES: ReadonlyMap<string, readonly [string, string]> = new Map([
  ['Blaster', ['Ranged', 'Manipulation']],
  ['Brute', ['Melee', 'Defense']],
  ['Controller', ['Control', 'Buff']],
  ['Corruptor', ['Ranged', 'Buff']],
  ['Defender', ['Buff', 'Ranged']],
  ['Dominator', ['Control', 'Assault']],
  ['Mastermind', ['Pets', 'Buff']],
])

export type ArchetypeStyle = { archetype: string } & ({ ok: true; style: string } | { ok: false; error: string })

/** The paths of a powerset in the game's files, or why they can't be determined. */
export type PowersetExportNaming = { categoryKey: string; powersetPath: string; powerPath: string } & (
  | { ok: true; archetype: string; style: string }
  | { ok: false; error: string }
)

/** The fields of a powerset that determine its path. Any of them may be missing. */
export interface PowersetPlace {
  archetype?: unknown
  style?: unknown
  fallbackType?: unknown
  powersetName?: unknown
  powerName?: unknown
  categoryKey?: unknown
  namingContext?: unknown
  /** The text that the powerset was imported from, where its names may have signs that ours don't. */
  importedText?: unknown
}

const keyOf = (name: unknown) => sanitizeIdentifier(name).toLowerCase()

const canonicalArchetypeName = (name: unknown) =>
  [...ARCHETYPE_STYLES.keys()].find(known => keyOf(known) === keyOf(name)) ?? ''

const stylesOf = (archetype: unknown): readonly string[] =>
  ARCHETYPE_STYLES.get(canonicalArchetypeName(archetype)) ?? []

const findStyle = (archetype: unknown, style: unknown) =>
  stylesOf(archetype).find(known => keyOf(known) === keyOf(style))

function defaultArchetypeStyle(archetype: unknown, fallbackType: unknown): string {
  const [primary = '', secondary = ''] = stylesOf(archetype)
  const isSecondary = ['secondary', 'support'].includes(keyOf(fallbackType))
  return findStyle(archetype, fallbackType) ?? (isSecondary ? secondary : primary)
}

function splitCategoryKey(categoryKey: string) {
  const [archetype = '', ...style] = sanitizeIdentifier(categoryKey).split('_')
  return { archetype, style: style.join('_'), categoryKey }
}

export function resolveArchetypeStyle(givenArchetype: unknown, givenStyle: unknown): ArchetypeStyle {
  const archetype = canonicalArchetypeName(givenArchetype) || sanitizeIdentifier(givenArchetype)
  const style = sanitizeIdentifier(givenStyle)
  if (!archetype)
    return { ok: false, error: 'Choose a supported archetype for deterministic export naming.', archetype }
  if (!style) return { ok: false, error: 'Choose an archetype style before exporting.', archetype }
  return { ok: true, archetype, style: findStyle(archetype, style) ?? style }
}

const refuse = (error: string): PowersetExportNaming => ({
  ok: false,
  error,
  categoryKey: '',
  powersetPath: '',
  powerPath: '',
})

/**
 * Determines the paths of a powerset. A given category takes precedence over archetype and style, but those must be
 * valid too.
 */
export function resolvePowersetExportNaming(place: PowersetPlace): PowersetExportNaming {
  const context = fieldsOf(place.namingContext)
  const split = splitCategoryKey(nameInFiles(place, 'categoryKey') || sanitizeIdentifier(context.categoryKey))
  const archetype = textOf(place.archetype) || textOf(context.archetype) || split.archetype
  // A category like "Pool" belongs to no single class, and has no style.
  const style =
    textOf(place.style) ||
    textOf(context.style) ||
    split.style ||
    defaultArchetypeStyle(archetype, place.fallbackType) ||
    split.archetype
  const resolved = resolveArchetypeStyle(archetype, style)
  if (!resolved.ok) return refuse(resolved.error)

  const set = nameInFiles({ ...place, name: textOf(place.powersetName).split('.').at(-1) })
  if (!set) return refuse('Internal powerset name is required for export.')
  const categoryKey = split.categoryKey || `${resolved.archetype}_${resolved.style}`
  const powersetPath = `${categoryKey}.${set}`
  const power = sanitizeIdentifier(place.powerName)
  return { ...resolved, categoryKey, powersetPath, powerPath: power && `${powersetPath}.${power}` }
}

/** Determines the paths of a powerset from its record. */
export function namingOf(powerset: object): PowersetExportNaming {
  const { archetypeTarget, type, name, ...place } = fieldsOf(powerset)
  return resolvePowersetExportNaming({ ...place, archetype: archetypeTarget, fallbackType: type, powersetName: name })
}
