import { fieldsOf, textOf } from '../../looseValue.ts'

/**
 * An effect of a mechanic's power. Its fields have the names from the definition block; a field that is null has no
 * line there.
 */
export interface MechanicAttribMod {
  name: string
  table: string
  aspect: string
  attrib: string
  target: string
  scale: number | null
  type: string
  applicationType: string | null
  allowStrength: string
  allowResistance: string
  delay: number | null
  duration: number | null
  /** The name of a mode instead of a number, if the effect sets a mode. */
  magnitude: number | string | null
  period: number | null
  chance: number | null
  nearGround: string
  cancelOnMiss: string
  displayAttackerHitKey: string | null
  displayVictimHitKey: string | null
  displayShortHelpKey: string | null
  displayHelpKey: string | null
  stackType: string
  requires: string | null
  magnitudeExpr: string | null
  /** Events that suppress the effect, one line each. */
  suppress: string[]
  reward: string | null
  continuingFX: string | null
  allowCombatMods: string | null
  extraFields: Record<string, unknown>
  /** Blocks inside the effect, as they stand in the file that it came from. */
  unknownBlocks?: string[]
}

/** The keys of an `AttribMod` block in the order of the file, with the field that each one holds. */
export const ATTRIB_MOD_FIELD_ORDER: readonly (readonly [key: string, field: keyof MechanicAttribMod])[] = [
  ['Name', 'name'],
  ['Table', 'table'],
  ['Aspect', 'aspect'],
  ['Attrib', 'attrib'],
  ['Target', 'target'],
  ['Scale', 'scale'],
  ['Type', 'type'],
  ['ApplicationType', 'applicationType'],
  ['AllowStrength', 'allowStrength'],
  ['AllowResistance', 'allowResistance'],
  ['Delay', 'delay'],
  ['Duration', 'duration'],
  ['Magnitude', 'magnitude'],
  ['Period', 'period'],
  ['Chance', 'chance'],
  ['NearGround', 'nearGround'],
  ['CancelOnMiss', 'cancelOnMiss'],
  ['DisplayAttackerHit', 'displayAttackerHitKey'],
  ['DisplayVictimHit', 'displayVictimHitKey'],
  ['DisplayShortHelp', 'displayShortHelpKey'],
  ['DisplayHelp', 'displayHelpKey'],
  ['StackType', 'stackType'],
  ['Requires', 'requires'],
  ['MagnitudeExpr', 'magnitudeExpr'],
  ['Suppress', 'suppress'],
  ['Reward', 'reward'],
  ['ContinuingFX', 'continuingFX'],
  ['AllowCombatMods', 'allowCombatMods'],
]

export const ATTRIB_MOD_QUOTED_FIELDS: ReadonlySet<string> = new Set([
  'Name',
  'Table',
  'DisplayAttackerHit',
  'DisplayVictimHit',
  'DisplayShortHelp',
  'DisplayHelp',
])

export const createAttribModRecord = (overrides: Partial<MechanicAttribMod> = {}): MechanicAttribMod => ({
  name: 'Ones',
  table: 'Melee_Ones',
  aspect: 'kCur',
  attrib: 'kNull',
  target: 'kSelf',
  scale: 1,
  type: 'kMagnitude',
  applicationType: null,
  allowStrength: 'kFalse',
  allowResistance: 'kFalse',
  delay: 0,
  duration: 0,
  magnitude: 1,
  period: 0,
  chance: 1,
  nearGround: 'kFalse',
  cancelOnMiss: 'kFalse',
  displayAttackerHitKey: null,
  displayVictimHitKey: null,
  displayShortHelpKey: null,
  displayHelpKey: null,
  stackType: 'kReplace',
  requires: null,
  magnitudeExpr: null,
  suppress: [],
  reward: null,
  continuingFX: null,
  allowCombatMods: null,
  extraFields: {},
  ...overrides,
})

const textList = (value: unknown): string[] => {
  if (Array.isArray(value)) return value.map(textOf)
  const text = textOf(value)
  return text ? [text] : []
}

/** Fills in missing fields and keeps all others as they are, unknown ones too. The checks report what is wrong. */
export function normalizeMechanicAttribMod(value: unknown): MechanicAttribMod {
  const given = fieldsOf(value)
  return {
    ...createAttribModRecord(given),
    suppress: textList(given.suppress),
    extraFields: { ...fieldsOf(given.extraFields) },
  }
}
