/*
 * Finds the faults of a record while it is being edited. The entity type selects a check, which
 * joins name, number and kind-specific issues; the checks of the display texts follow for every
 * type. The whole run goes through `spareImported`, which may repeat it on the record as it was
 * imported and compares the messages, so a check must give the same message for the same fault
 * each time. Callers can then split the issues into errors and warnings.
 */
import type { StoredContentType } from '../contentTypes.ts'
import { checkRecipe, checkSalvage } from '../crafting/craftingChecks.ts'
import type { Finding } from '../finding.ts'
import { checkInspiration } from '../inspirations/inspirationChecks.ts'
import { fieldsOf } from '../looseValue.ts'
import { checkPowerset } from '../powersets/powersetChecks.ts'
import { checkDisplayTexts } from './displayTexts.ts'
import {
  checkName,
  checkNumbers,
  type EditorValidationIssue,
  type Fields,
  notNegative,
  type NumberRule,
  numberOf,
} from './editorCheck.ts'
import { spareImported } from './importedFaults.ts'

const ARCHETYPE_RULES: readonly NumberRule[] = [
  {
    severity: 'error',
    field: 'hitPoints',
    fails: value => value <= 0,
    message: () => 'Archetype: Hit points must be greater than 0.',
  },
  {
    severity: 'error',
    field: 'maxHitPoints',
    // A missing value on either side becomes NaN, and the comparison is false, so no issue
    // appears. An emptied maximum counts as 0 and fails against 100 hit points.
    fails: (value, { hitPoints }) => value < numberOf(hitPoints),
    message: () => 'Archetype: Max hit points cannot be less than base hit points.',
  },
  {
    severity: 'error',
    field: 'damageScale',
    fails: value => value <= 0,
    message: () => 'Archetype: Damage scale must be greater than 0.',
  },
  {
    severity: 'warning',
    field: 'damageScale',
    // Exactly 10 passes, while the text '10.5' is read as a number and gives the warning.
    fails: value => value > 10,
    message: value => `Archetype: Damage scale of ${value} is very high. Typical range is 0.5–2.0.`,
  },
]

const SINGLE_POWER_RULES = [
  notNegative('rechargeTime', 'Recharge time'),
  notNegative('enduranceCost', 'Endurance cost'),
]

const TEMPORARY_POWER_RULES = [...SINGLE_POWER_RULES, notNegative('duration', 'Duration')]

const NPC_RULES: readonly NumberRule[] = [
  {
    severity: 'warning',
    field: 'level',
    fails: value => value < 1 || value > 54,
    message: value => `NPC level ${value} is outside the typical range of 1–54.`,
  },
]

/**
 * The prefix goes only before name errors. Messages of number rules must bring their own.
 */
const nameAndNumbers =
  (rules: readonly NumberRule[], prefix = '') =>
  (record: Fields) => [...checkName(record, prefix), ...checkNumbers(rules, record)]

type EditorCheck = (record: Fields) => EditorValidationIssue[]

/** For kinds whose forms do all checks themselves. */
const checksItself: EditorCheck = () => []

const CHECKS: Readonly<Record<StoredContentType, EditorCheck>> = {
  Powerset: checkPowerset,
  Archetype: nameAndNumbers(ARCHETYPE_RULES, 'Archetype: '),
  InherentPower: nameAndNumbers(SINGLE_POWER_RULES),
  TemporaryPower: nameAndNumbers(TEMPORARY_POWER_RULES),
  IncarnatePower: checksItself,
  Inspiration: record => [...nameAndNumbers(SINGLE_POWER_RULES)(record), ...checkInspiration(record)],
  NPC: nameAndNumbers(NPC_RULES),
  Animation: checksItself,
  Salvage: checkSalvage,
  Recipe: checkRecipe,
  EnhancementSet: checksItself,
}

/**
 * A map finds only its own keys. In a plain object, the type 'constructor' would find an inherited
 * function.
 */
const checksByType: ReadonlyMap<string, EditorCheck> = new Map(Object.entries(CHECKS))

/**
 * An unknown type has no check of its own, but its texts are still checked.
 */
const checkEntity = (entityType: string, record: object): readonly EditorValidationIssue[] => [
  ...(checksByType.get(entityType)?.(fieldsOf(record)) ?? []),
  ...checkDisplayTexts(fieldsOf(record)),
]

/** The quick checks that run at every change of a form. Only errors block. */
export const validateEditorEntity = (entityType: string, record: unknown): readonly EditorValidationIssue[] =>
  spareImported(checkEntity, entityType, fieldsOf(record))

/**
 * Both lists keep the order of the issues.
 */
export function splitIssuesBySeverity<Issue extends Finding>(issues: readonly Issue[]) {
  const errors = issues.filter(({ severity }) => severity === 'error')
  const warnings = issues.filter(({ severity }) => severity === 'warning')
  return { errors, warnings, hasErrors: errors.length > 0, hasWarnings: warnings.length > 0 }
}
