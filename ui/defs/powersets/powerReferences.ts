import type { DefFields, DefValue } from '#ui/records/defValue.ts'
import { displayTexts } from '#ui/records/displayTexts.ts'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { lastPathSegment } from '../text/categoryKey.ts'
import { coerceDefValue } from '../text/defFields.ts'
import { DEF_TOKENS } from '../text/defTokens.ts'
import { POWERSET_ENTRY_KEYS } from '../text/sortedFields.ts'
import type { ParsedPower } from './readPower.ts'

/** What a powerset says about one of its powers: a `Powers` line and the lines below it. */
export interface PowerReference {
  path: string
  lines: ReadonlyMap<string, DefValue>
  description: string
}

/** The keys of names and texts. They are only kept as other fields if they are empty. */
const NAMING = ['Name', 'DisplayName', 'DisplayShortHelp', 'DisplayHelp']

/** Lists the powers that a powerset's body names, in text order. The lines of their modifiers are left out. */
export function listPowerReferences(body: string): PowerReference[] {
  const found: { path: string; lines: Map<string, DefValue>; description: string }[] = []
  let depth = 0
  let isOver = false
  for (const line of body.split(/\r?\n/)) {
    const [, key = '', value = ''] = /^\s*(\w+)\s+(\S.*)$/.exec(line) ?? []
    const braces = line.match(DEF_TOKENS)?.filter(token => token === '{' || token === '}') ?? []
    const reference = found.at(-1)
    if (/^powers?$/i.test(key)) {
      found.push({ path: value.replaceAll('"', '').split(/[\s{]/, 1)[0] ?? '', lines: new Map(), description: '' })
      isOver = false
    } else if (depth === 0 && line.trim() === '') {
      // Lines after an empty line belong to the powerset, not to the power above.
      isOver = true
    } else if (reference && key && depth < 2 && braces.length === 0) {
      if (isOver && depth === 0 && !POWERSET_ENTRY_KEYS.includes(key)) continue
      const typed = coerceDefValue(value)
      reference.lines.set(key, typed)
      if (key === 'Description' || key === 'ShortHelp') reference.description ||= textOf(typed)
    }
    for (const brace of braces) depth += brace === '{' ? 1 : -1
    depth = Math.max(0, depth)
  }
  return found
}

const fieldsOf = ({ lines }: PowerReference): DefFields =>
  Object.fromEntries([...lines].filter(([key, value]) => !NAMING.includes(key) || value === ''))

const difficultyOf = (fields: DefFields) => ({
  aiMaxLevel: toNumberOr(fields.AIMaxLevel, 0),
  aiMinRankCon: toNumberOr(fields.AIMinRankCon, -9999),
  aiMaxRankCon: toNumberOr(fields.AIMaxRankCon, 9999),
  minDifficulty: toNumberOr(fields.MinDifficulty, 2),
  maxDifficulty: toNumberOr(fields.MaxDifficulty, 9999),
})

/** Adds to a power what its powerset says about it. Keys without a line change nothing. */
function withReference(power: ParsedPower, reference: PowerReference): ParsedPower {
  const { path, lines, description } = reference
  const said = (key: string) => textOf(lines.get(key)).trim()
  const powerPath = path.includes('.') ? path : power.powerPath
  const level = toNumberOr(lines.get('Available') ?? lines.get('Level'), power.unlockLevel)
  const fields = { ...power.extras.unknownTopLevelFields, ...fieldsOf(reference) }
  const raw = {
    name: said('DisplayName') || (power.displayNameRaw ?? ''),
    shortHelp: said('DisplayShortHelp') || (power.displayShortHelpRaw ?? ''),
    help: said('DisplayHelp') || power.displayHelpRaw || description,
  }
  return {
    ...power,
    powerPath,
    referencePath: powerPath,
    ...displayTexts(raw, power.name, powerPath),
    description: description || (power.description ?? ''),
    unlockLevel: level,
    level,
    ...difficultyOf(fields),
    extras: { ...power.extras, unknownTopLevelFields: fields },
  }
}

/** Makes a power that the powerset lists, but whose block isn't in the text. */
function listedPower(reference: PowerReference): ParsedPower {
  const { path, lines } = reference
  const name = textOf(lines.get('Name')) || lastPathSegment(path)
  const power: ParsedPower = {
    name,
    internalName: name,
    powerPath: path,
    referencePath: path,
    displayName: '',
    unlockLevel: 0,
    level: 0,
    effectType: '',
    damage: '',
    effects: '',
    animation: '',
    color: '',
    style: '',
    icon: '',
    attribMods: [],
    extras: { unknownTopLevelFields: {} },
  }
  return withReference(power, reference)
}

const isBare = (path: string) => !path.includes('.')

/** Combines the powers that have blocks with those that the powerset only lists, in the order of the list. */
export function mergePowers(written: readonly ParsedPower[], references: readonly PowerReference[]): ParsedPower[] {
  const byPath = new Map(written.map(power => [power.powerPath.toLowerCase(), power]))
  const byName = new Map(written.map(power => [power.name.toLowerCase(), power]))
  const merged = new Map<ParsedPower | PowerReference, ParsedPower>()

  for (const reference of references) {
    const { path } = reference
    const namesake = byName.get(lastPathSegment(path).toLowerCase())
    const power =
      byPath.get(path.toLowerCase()) ??
      (namesake && (isBare(path) || isBare(namesake.powerPath)) ? namesake : undefined)
    if (power) merged.set(power, withReference(merged.get(power) ?? power, reference))
    else merged.set(reference, listedPower(reference))
  }
  for (const power of written) if (!merged.has(power)) merged.set(power, power)
  return [...merged.values()]
}
