/*
 * Defines a power as a flat record and ties its fields to the keys of a `Power` block.
 * createPowerRecord supplies a complete record with defaults, and normalizeMechanicPower passes
 * loosely typed input through it before settling name, path and effects. The order table and the
 * set of quoted keys are keyed by the names used in the file, not by the field names. Path,
 * effects, extra fields and unknown blocks have no entry in the order table, so code that relies
 * on the table alone does not see them.
 */
import { fieldsOf, listOf, textOf } from '../../looseValue.ts'
import { type MechanicAttribMod, normalizeMechanicAttribMod } from './mechanicAttribMod.ts'

/**
 * A power of a mechanic. Its fields have the names from the definition block; a field that is null has no line there.
 */
export interface PowerRecord {
  /**
   * Set path and name joined by dots, such as `Inherent.Inherent.Fury`.
   */
  path: string
  name: string
  displayNameKey: string
  displayShortHelpKey: string
  displayHelpKey: string
  displayTargetShortHelpKey: string | null
  displayTargetHelpKey: string | null
  buyRequires: string | null
  activateRequires: string | null
  modesRequired: string | null
  type: string
  accuracy: number
  attackTypes: string | null
  entsAffected: string
  entsAutoHit: string
  target: string
  targetVisibility: string | null
  range: number
  enduranceCost: number
  ideaCost: number
  interruptTime: number
  timeToActivate: number
  rechargeTime: number
  /**
   * Seconds between two pulses of an auto power. Effects that should last without a gap need a
   * duration longer than this.
   */
  activatePeriod: number
  effectArea: string
  radius: number
  arc: number
  maxTargetsHit: number | null
  lifeTime: number | null
  maxLifeTime: number | null
  /**
   * How many copies of the power a character can hold at once; the stack counter uses it as its
   * cap.
   */
  numAllowed: number | null
  /**
   * The templates write 'True' here, whereas the cast-through and show flags use 'kTrue' and
   * 'kFalse'.
   */
  ignoreStrength: string | null
  /**
   * One value that fills two keys of the block, `VisualFX` and `include`.
   */
  visualFX: string | null
  highlightEval: string | null
  highlightRing: string | null
  iconName: string | null
  timeToConfirm: number
  castThroughHold: string | null
  castThroughSleep: string | null
  castThroughStun: string | null
  castThroughTerrorize: string | null
  showInManage: string | null
  showInInventory: string | null
  showInInfo: string | null
  showBuffIcon: string | null
  free: string | null
  autoIssue: string | null
  /**
   * Zero is a real value, which the hidden powers set; just null leaves the line out. A test for
   * truthiness would lose the difference.
   */
  maxBoosts: number | null
  attribMods: MechanicAttribMod[]
  extraFields: Record<string, unknown>
  /** Blocks other than effects, as they are in the imported file. */
  unknownBlocks?: string[]
}

/** The keys of a `Power` block in the order of the file, with the field that each one holds. */
export const POWER_FIELD_ORDER: readonly (readonly [key: string, field: keyof PowerRecord])[] = [
  ['Name', 'name'],
  ['DisplayName', 'displayNameKey'],
  ['BuyRequires', 'buyRequires'],
  ['ActivateRequires', 'activateRequires'],
  ['ModesRequired', 'modesRequired'],
  ['Type', 'type'],
  ['Accuracy', 'accuracy'],
  ['AttackTypes', 'attackTypes'],
  ['EntsAffected', 'entsAffected'],
  ['EntsAutoHit', 'entsAutoHit'],
  ['Target', 'target'],
  ['TargetVisibility', 'targetVisibility'],
  ['Range', 'range'],
  ['EnduranceCost', 'enduranceCost'],
  ['IdeaCost', 'ideaCost'],
  ['InterruptTime', 'interruptTime'],
  ['TimeToActivate', 'timeToActivate'],
  ['RechargeTime', 'rechargeTime'],
  ['ActivatePeriod', 'activatePeriod'],
  ['EffectArea', 'effectArea'],
  ['Radius', 'radius'],
  ['Arc', 'arc'],
  ['MaxTargetsHit', 'maxTargetsHit'],
  ['LifeTime', 'lifeTime'],
  ['MaxLifeTime', 'maxLifeTime'],
  ['NumAllowed', 'numAllowed'],
  ['IgnoreStrength', 'ignoreStrength'],
  ['VisualFX', 'visualFX'],
  ['include', 'visualFX'],
  ['HighlightEval', 'highlightEval'],
  ['HighlightRing', 'highlightRing'],
  ['DisplayShortHelp', 'displayShortHelpKey'],
  ['DisplayHelp', 'displayHelpKey'],
  ['IconName', 'iconName'],
  ['TimeToConfirm', 'timeToConfirm'],
  ['CastThroughHold', 'castThroughHold'],
  ['CastThroughSleep', 'castThroughSleep'],
  ['CastThroughStun', 'castThroughStun'],
  ['CastThroughTerrorize', 'castThroughTerrorize'],
  ['ShowInManage', 'showInManage'],
  ['ShowInInventory', 'showInInventory'],
  ['ShowInInfo', 'showInInfo'],
  ['ShowBuffIcon', 'showBuffIcon'],
  ['Free', 'free'],
  ['AutoIssue', 'autoIssue'],
  ['MaxBoosts', 'maxBoosts'],
  ['DisplayTargetShortHelp', 'displayTargetShortHelpKey'],
  ['DisplayTargetHelp', 'displayTargetHelpKey'],
]

/**
 * Looked up by the key in the file. That matters for `visualFX`, which is quoted under `VisualFX`
 * but not under `include`.
 */
export const POWER_QUOTED_FIELDS: ReadonlySet<string> = new Set([
  'Name',
  'DisplayName',
  'DisplayShortHelp',
  'DisplayHelp',
  'IconName',
  'VisualFX',
  'DisplayTargetShortHelp',
  'DisplayTargetHelp',
])

/**
 * Also the prefix for a power that comes without a path. Powers from another set, such as a stack
 * counter in `Temporary_Powers`, must bring their own.
 */
export const INHERENT_SET_PATH = 'Inherent.Inherent'

/** The file with the powers of that set, on a server as well as in an export. */
export const INHERENT_POWERS_FILE = 'Inherent_Inherent.powers'

/**
 * The defaults describe an auto power that affects its caster. The overrides are spread last, so a
 * key that is present with undefined or null replaces its default too. The list and the object for
 * extra fields are created anew on each call, so two records do not share them by default.
 */
export const createPowerRecord = (overrides: Partial<PowerRecord> = {}): PowerRecord => ({
  path: '',
  name: '',
  displayNameKey: '',
  displayShortHelpKey: '',
  displayHelpKey: '',
  displayTargetShortHelpKey: null,
  displayTargetHelpKey: null,
  buyRequires: null,
  activateRequires: null,
  modesRequired: null,
  type: 'kAuto',
  accuracy: 1,
  attackTypes: null,
  entsAffected: 'kCaster',
  entsAutoHit: 'kCaster',
  target: 'kCaster',
  targetVisibility: null,
  range: 0,
  enduranceCost: 0,
  ideaCost: 0,
  interruptTime: 0,
  timeToActivate: 0,
  rechargeTime: 0,
  activatePeriod: 0,
  effectArea: 'kCharacter',
  radius: 0,
  arc: 0,
  maxTargetsHit: null,
  lifeTime: null,
  maxLifeTime: null,
  numAllowed: null,
  ignoreStrength: null,
  visualFX: null,
  highlightEval: null,
  highlightRing: null,
  iconName: null,
  timeToConfirm: 0,
  castThroughHold: null,
  castThroughSleep: null,
  castThroughStun: null,
  castThroughTerrorize: null,
  showInManage: null,
  showInInventory: null,
  showInInfo: null,
  showBuffIcon: null,
  free: null,
  autoIssue: null,
  maxBoosts: null,
  attribMods: [],
  extraFields: {},
  ...overrides,
})

/** Fills in missing fields. A missing name is taken from the path, a missing path from the name. */
export function normalizeMechanicPower(value: unknown): PowerRecord {
  // The input is only completed, not checked: a field that is present keeps its value even if its
  // type is wrong, apart from those rebuilt below.
  const given = fieldsOf(value)
  const power = createPowerRecord(given)
  const path = textOf(power.path)
  // `Inherent.Inherent.Fury` without a name gives `Fury`. If both are empty, the name stays empty.
  const name = textOf(power.name) || (path.split('.').at(-1) ?? '')
  // The name `Fury` without a path gives `Inherent.Inherent.Fury`. With no name either, `name &&`
  // keeps the path empty instead of producing one that ends in a dot. A given path wins even if
  // its last part differs from the name. The spread comes first so that the settled fields replace
  // the raw ones.
  return {
    ...power,
    name,
    path: path || (name && `${INHERENT_SET_PATH}.${name}`),
    attribMods: listOf(power.attribMods).map(normalizeMechanicAttribMod),
    extraFields: { ...fieldsOf(given.extraFields) },
  }
}
