import { fieldsOf } from '#ui/records/looseValue.ts'
import type { DiffEntry } from './diffEntry.ts'
import { labelForDiffPath } from './diffWords.ts'
import { flattenAttribModFields, memberOf } from './fieldPaths.ts'

/**
 * Fields that are not compared: names, and values that are only shown. For texts that players see, the `Raw` fields are
 * compared instead.
 */
export const DIFF_IGNORED_FIELDS: ReadonlySet<string> = new Set([
  'name',
  'internalName',
  'referencePath',
  'powerPath',
  'powersetPath',
  'level',
  'displayName',
  'displayShortHelp',
  'displayHelp',
  'description',
  'assetRefs',
  'namingContext',
  'categoryKey',
  'icon',
])

export const DIFF_IGNORED_PATHS: ReadonlySet<string> = new Set(['extras.referenceSeed', 'extras.rawSource'])

const NUMBER = /^-?\d+(?:\.\d+)?(?:e[+-]?\d+)?$/i

function numberOf(value: unknown): number {
  const number = typeof value === 'string' && NUMBER.test(value.trim()) ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : Number.NaN
}

const isMissing = (value: unknown) => value === undefined || value === null

/** Whether two values mean the same in a file: 8 equals "8", and an empty text equals a missing value. */
function isSame(one: unknown, other: unknown): boolean {
  if (one === other) return true
  if (isMissing(one) || isMissing(other)) return [one, other].every(value => isMissing(value) || value === '')
  return numberOf(one) === numberOf(other)
}

const isMap = (value: unknown) => typeof value === 'object' && value !== null

function compareLists(path: string, one: readonly unknown[], other: readonly unknown[]): DiffEntry[] {
  const itemOf = (list: readonly unknown[], index: number) => {
    const item = list[index]
    return isMissing(item) || !/(?:^|\.)attribMods$/.test(path) ? item : flattenAttribModFields(item)
  }
  return Array.from({ length: Math.max(one.length, other.length) }, (_, index) =>
    compare(`${path}[${index}]`, itemOf(one, index), itemOf(other, index)),
  ).flat()
}

function compareMaps(path: string, one: unknown, other: unknown): DiffEntry[] {
  const keys = new Set([...Object.keys(fieldsOf(one)), ...Object.keys(fieldsOf(other))])
  return [...keys].flatMap(key => {
    const inner = path ? `${path}.${key}` : key
    if (DIFF_IGNORED_PATHS.has(inner) || (!path && DIFF_IGNORED_FIELDS.has(key))) return []
    return compare(inner, memberOf(one, key), memberOf(other, key))
  })
}

function compare(path: string, before: unknown, after: unknown): DiffEntry[] {
  if (Array.isArray(before) || Array.isArray(after))
    return compareLists(path, Array.isArray(before) ? before : [], Array.isArray(after) ? after : [])
  if (isMap(before) || isMap(after)) return compareMaps(path, before, after)
  if (isSame(before, after)) return []
  const label = labelForDiffPath(path)
  if (before === undefined) return [{ path, label, after, kind: 'added' }]
  return [
    after === undefined ? { path, label, before, kind: 'removed' } : { path, label, before, after, kind: 'changed' },
  ]
}

/** Sorts by number, so that the tenth effect comes after the second. */
const pathOrder = new Intl.Collator('en', { numeric: true })

/** Lists every value in which an edited model differs from the game's own, sorted by path. */
export const diffFields = (canonical: unknown, override: unknown): DiffEntry[] =>
  compare('', canonical ?? {}, override ?? {}).toSorted((one, other) => pathOrder.compare(one.path, other.path))

const DISPLAY_STRINGS = /^display(?:Name|ShortHelp|Help)(?:Raw|Key)$/

export const diffTouchesDisplayStrings = (diff: readonly Pick<DiffEntry, 'path'>[]): boolean =>
  diff.some(({ path }) => DISPLAY_STRINGS.test(path))
