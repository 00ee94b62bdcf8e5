/*
 * Picks the content checks for a record by its entityType and joins their issues into one list.
 * The rules all take the same CheckedRecord and return an array, empty when they find nothing, so
 * checkContent can flatten the results in table order. A type without an entry in the table gets
 * no issues here.
 */
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { type CompileCheckIssue, error, warning } from './compileCheckIssue.ts'
import type { CheckedRecord } from './nameRules.ts'

function checkPowersetPath({ id, fields, stored }: CheckedRecord): CompileCheckIssue[] {
  const GROUP = 'Naming & Path Rules'
  const naming = namingOf(fields)
  if (!naming.ok) return [error(GROUP, `Powerset naming rule failed: ${naming.error}`, 'archetypeTarget/style/name')]

  // Compares the derived paths, not the names, so differently named sets can still clash. Skipping
  // the record's own id lets a stored powerset be checked against a list that includes it.
  const twin = stored.find(other => other.id !== id && namingOf(other).powersetPath === naming.powersetPath)
  return twin
    ? [error(GROUP, `Powerset path collision: ${naming.powersetPath} already exists on "${nameOf(twin)}".`, 'name')]
    : []
}

function checkPowerAnimations({ fields }: CheckedRecord): CompileCheckIssue[] {
  const powers: unknown[] = Array.isArray(fields.powers) ? fields.powers : []
  return powers.flatMap((power, index) => {
    const { animation, displayName } = fieldsOf(power)
    // An empty animation passes; only one made of white space is reported. So '' gives nothing and
    // '   ' gives a warning.
    if (!textOf(animation) || textOf(animation).trim()) return []
    // The label counts from 1 but the field path from 0: an unnamed first power is reported as
    // Power "1" at powers[0].animation.
    const label = textOf(displayName) || index + 1
    const message = `Power "${label}": Animation reference is blank.`
    return warning('Missing Assets', message, `powers[${index}].animation`)
  })
}

const missingAsset =
  (field: string, message: string) =>
  ({ fields }: CheckedRecord) =>
    textOf(fields[field]) ? [] : [warning('Missing Assets', message, field)]

/**
 * Unlike missingAsset, this trims first, so a value of spaces counts as missing, and the result is
 * an error rather than a warning.
 */
const required =
  (field: string, message: string) =>
  ({ fields }: CheckedRecord) =>
    textOf(fields[field]).trim() ? [] : [error('Required Fields', message, field)]

const powerIcon = missingAsset('icon', 'No icon set for this power.')

/** The rules that apply to one type only, in the order in which they report. An inspiration always has an icon. */
const CONTENT_RULES: ReadonlyMap<string, readonly ((checked: CheckedRecord) => CompileCheckIssue[])[]> = new Map([
  ['Powerset', [checkPowersetPath, checkPowerAnimations, missingAsset('icon', 'No icon set for this powerset.')]],
  ['InherentPower', [powerIcon]],
  ['TemporaryPower', [powerIcon]],
  ['NPC', [missingAsset('model', 'No character model specified for this NPC.')]],
  [
    'IncarnatePower',
    [required('powerPath', 'Incarnate powerPath is required.'), required('displayName', 'Display name is required.')],
  ],
])

export const checkContent = (checked: CheckedRecord): CompileCheckIssue[] =>
  (CONTENT_RULES.get(checked.entityType) ?? []).flatMap(rule => rule(checked))
