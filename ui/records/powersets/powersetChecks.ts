/*
 * Checks a powerset with its powers and returns one flat list of issues. The value checks of each
 * power go through `spareValues`, which softens errors that came with an import, while repeated
 * names and display texts skip that step. Issues of powers come first, those of the powerset last.
 */
import { checkDisplayTexts } from '../checks/displayTexts.ts'
import {
  checkName,
  checkNumbers,
  type EditorValidationIssue,
  error,
  type Fields,
  notNegative,
  type NumberRule,
  numberOf,
  warning,
} from '../checks/editorCheck.ts'
import { sanitizeIdentifier } from '../identifier.ts'
import { importedTextOf } from '../importedText.ts'
import { fieldsOf, textOf } from '../looseValue.ts'

const POWER_RULES: readonly NumberRule[] = [
  notNegative('rechargeTime', 'Recharge time'),
  notNegative('enduranceCost', 'Endurance cost'),
  notNegative('range', 'Range'),
  notNegative('accuracy', 'Accuracy'),
  {
    severity: 'warning',
    field: 'accuracy',
    // Exactly 5 still passes; 5.1 gets a warning.
    fails: value => value > 5,
    message: value => `Accuracy of ${value} is unusually high (typical range is 0.8–1.2).`,
  },
  {
    severity: 'warning',
    field: 'rechargeTime',
    fails: value => value > 3600,
    message: value => `Recharge time of ${value}s is extremely long. Is this intentional?`,
  },
]

const POWER_TEXTS = ['displayName', 'displayShortHelp', 'displayHelp', 'displayVictimHit']

function checkUnlockLevel({ unlockLevel, available, level }: Fields): EditorValidationIssue[] {
  // The first field that is set counts, and 0 is a set value. What isn't a finite number is not
  // reported here.
  const value = numberOf(unlockLevel ?? available ?? level)
  return Number.isFinite(value) && (value < -1 || value > 50)
    ? [error('unlockLevel', 'Unlock level (Available) must be between -1 and 50.')]
    : []
}

/**
 * Without any name, the power at index 2 is called `#3`.
 */
const labelOf = ({ displayName, name }: Fields, index: number) =>
  `Power "${textOf(displayName) || textOf(name) || `#${index + 1}`}"`

/** Reports a name that an earlier power has too. In the game's files, the later power would replace the earlier one. */
function checkRepeatedName(namesInFiles: readonly string[], index: number): EditorValidationIssue[] {
  // With the names a, b, a, only the last is reported, as that of power 1. Empty names are
  // skipped, so unnamed powers don't count as repeats.
  const first = namesInFiles.indexOf(namesInFiles[index] ?? '')
  return namesInFiles[index] && first < index
    ? [error('name', `The internal name is that of power ${first + 1} too. Give each power its own.`)]
    : []
}

/** Turns errors in values that a power was imported with into warnings. */
function spareValues(power: Fields, issues: readonly EditorValidationIssue[]): readonly EditorValidationIssue[] {
  const imported = importedTextOf(power)
  if (!imported) return issues
  // A value is spared only while it equals the imported one: an unlock level of 60 from the file
  // gives a warning, but 60 typed over an imported 50 stays an error.
  const reading = fieldsOf(imported.reading)
  return issues.map(issue => (reading[issue.field] === power[issue.field] ? { ...issue, severity: 'warning' } : issue))
}

export function checkPowerset(powerset: Fields): EditorValidationIssue[] {
  const powers = Array.isArray(powerset.powers) ? powerset.powers.map(fieldsOf) : []
  // Lower case makes `Gale` and `gale` count as the same name.
  const namesInFiles = powers.map(({ name }) => sanitizeIdentifier(name).toLowerCase())
  const ofPowers = powers.flatMap((power, index) => {
    const label = powers.length > 1 ? labelOf(power, index) : 'Power'
    // These still have plain field names, which `spareValues` needs to look up the values. The
    // prefix `powers[2].` must come after it.
    const ofValues = [...checkName(power), ...checkNumbers(POWER_RULES, power), ...checkUnlockLevel(power)]
    return [
      ...spareValues(power, ofValues),
      ...checkRepeatedName(namesInFiles, index),
      ...checkDisplayTexts(power, POWER_TEXTS),
    ].map(issue => ({ ...issue, field: `powers[${index}].${issue.field}`, message: `${label}: ${issue.message}` }))
  })
  // Only a list that is really there and empty gets the warning about missing powers.
  return [
    ...ofPowers,
    ...checkName(powerset, 'Powerset: '),
    ...(Array.isArray(powerset.powers) && powers.length === 0
      ? [warning('powers', 'This powerset has no powers. Consider adding at least one before exporting.')]
      : []),
  ]
}
