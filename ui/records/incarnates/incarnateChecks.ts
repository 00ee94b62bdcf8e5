/*
 * Collects what is wrong with an incarnate power as one flat list of issues for a form. Names come
 * first, then number fields, then each modifier block, and these give errors; the advice at the
 * end gives warnings only. No check stops the others, so a single call reports faults from all
 * groups. The checks read the power and change nothing.
 */
import { textFaultOf } from '../checks/displayTexts.ts'
import { type EditorValidationIssue, error, isSet, numberOf, warning } from '../checks/editorCheck.ts'
import { textOf } from '../looseValue.ts'
import { REQUIRED_ATTRIB_MOD_FIELDS } from './changeAttribMod.ts'
import type { IncarnateFields } from './incarnateFields.ts'
import { isIncarnatePowerPath } from './incarnatePath.ts'
import type { IncarnateAttribMod, IncarnatePower } from './incarnatePower.ts'

type Issues = EditorValidationIssue[]

/** The number fields of a power. */
export const INCARNATE_NUMERIC_FIELDS: readonly string[] = [
  'Accuracy',
  'RechargeTime',
  'EnduranceCost',
  'TimeToActivate',
  'InterruptTime',
  'Range',
  'Radius',
  'Arc',
  'MaxTargetsHit',
]

const HELP_FIELDS = ['DisplayShortHelp', 'DisplayHelp', 'DisplayTargetShortHelp', 'DisplayTargetHelp'] as const

/**
 * Spaces alone count as blank, so a slot of " " is reported as missing.
 */
const isBlank = (value: unknown) => textOf(value).trim() === ''
/**
 * Doesn't trim, unlike `isBlank`. An empty text stands for a line that the file doesn't have, so
 * the number checks skip it.
 */
const isFilled = (value: unknown) => isSet(value) && value !== ''

function checkNames({ slotKey, displayName, powerPath }: IncarnatePower): Issues {
  // A blank path gets only the "required" error, because the format check is skipped for it.
  // `Incarnate.Alpha` gets the format error, since it lacks a name after the slot.
  return [
    ...(isBlank(slotKey) ? [error('slotKey', 'Slot is required.')] : []),
    ...(isBlank(displayName) ? [error('displayName', 'Display name is required.')] : []),
    ...(isBlank(powerPath) ? [error('powerPath', 'Power path is required.')] : []),
    ...(isBlank(powerPath) || isIncarnatePowerPath(powerPath)
      ? []
      : [error('powerPath', 'Power path must use Incarnate.<Slot>.<Name> format with safe characters.')]),
  ]
}

const checkNumbers = (fields: IncarnateFields): Issues =>
  INCARNATE_NUMERIC_FIELDS.filter(key => isFilled(fields[key])).flatMap(key => {
    const number = numberOf(fields[key])
    if (!Number.isFinite(number)) return error(`fields.${key}`, `Field ${key} must be a valid number.`)
    // Accuracy is the one number that may be below zero: Range -5 is an error, Accuracy -1 is not.
    // NaN has to be caught before this line, because `NaN < 0` is false and would pass.
    return number < 0 && key !== 'Accuracy' ? error(`fields.${key}`, `Field ${key} cannot be negative.`) : []
  })

const checkAttribMod = ({ fields }: IncarnateAttribMod, index: number): Issues => {
  // The field path counts from 0 and the message from 1: the second block is `attribMods[1]` and
  // "AttribMod #2".
  const say = (key: string, fault: string) =>
    error(`attribMods[${index}].fields.${key}`, `AttribMod #${index + 1} ${fault}`)
  return [
    ...REQUIRED_ATTRIB_MOD_FIELDS.filter(key => isBlank(fields[key])).map(key => say(key, `is missing ${key}.`)),
    ...(isFilled(fields.Scale) && !Number.isFinite(numberOf(fields.Scale))
      ? [say('Scale', 'Scale must be numeric.')]
      : []),
  ]
}

/** Warns about what makes a power useless or hard to recognise in the game. */
const advise = ({ fields, attribMods }: IncarnatePower): Issues => [
  ...(attribMods.length === 0
    ? [warning('attribMods', 'No AttribMods configured yet. Most Incarnate powers need at least one modifier block.')]
    : []),
  ...(isBlank(fields.IconName)
    ? [warning('fields.IconName', 'IconName is empty. The power may be harder to identify in UI/toolbars.')]
    : []),
  ...(isBlank(fields.DisplayShortHelp) && isBlank(fields.DisplayHelp)
    ? [
        warning(
          'fields.DisplayShortHelp',
          'DisplayShortHelp/DisplayHelp are empty. Consider adding player-facing guidance text.',
        ),
      ]
    : []),
  ...HELP_FIELDS.flatMap(key => {
    const fault = textFaultOf(textOf(fields[key]))
    return fault ? warning(`fields.${key}`, fault) : []
  }),
]

/** Returns all issues of an incarnate power, each with the field in which it can be fixed. */
export const compileCheckIncarnatePower = (power: IncarnatePower): Issues => [
  ...checkNames(power),
  ...checkNumbers(power.fields),
  ...power.attribMods.flatMap(checkAttribMod),
  ...advise(power),
]
