/*
 * Gathers the errors that keep a powerset from being exported. The plain needs, names for the set
 * and its powers, are checked here with wording of their own, and the general checks of the editor
 * are added behind them.
 */
import { splitIssuesBySeverity, validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import { validateInternalName } from '#ui/records/checks/internalName.ts'
import type { Finding } from '#ui/records/finding.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'

const fault = (field: string, message: string): Finding => ({ severity: 'error', field, message })

/** Returns what a powerset lacks for its files to make sense, and all other errors that would stop its export. */
export function checkWorkspace(powerset: Powerset): Finding[] {
  const lacking = findLacking(powerset)
  const { errors } = splitIssuesBySeverity(validateEditorEntity('Powerset', powerset))
  // One message per problem: with a blank display name, an error of the general checks on
  // displayName is dropped. Warnings are left out.
  return [...lacking, ...errors.filter(({ field }) => !lacking.some(fault => fault.field === field))]
}

/**
 * Paths count from 0 and messages from 1: powers[0].name belongs to Power 1.
 */
const findLacking = ({ displayName, name, powers }: Powerset): Finding[] => [
  ...(displayName.trim() ? [] : [fault('displayName', 'Display name is required.')]),
  ...(validateInternalName(name).ok ? [] : [fault('name', 'A valid internal name is required.')]),
  ...powers.flatMap((power, index) => [
    ...(power.displayName.trim()
      ? []
      : [fault(`powers[${index}].displayName`, `Power ${index + 1} display name is required.`)]),
    ...(validateInternalName(power.name).ok
      ? []
      : [fault(`powers[${index}].name`, `Power ${index + 1} internal name is invalid.`)]),
  ]),
]
