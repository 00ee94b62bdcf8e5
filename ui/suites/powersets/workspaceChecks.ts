import { validateInternalName } from '#ui/records/checks/internalName.ts'
import type { Finding } from '#ui/records/finding.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'

const fault = (field: string, message: string): Finding => ({ severity: 'error', field, message })

/** What a set must have before its files are worth a look. */
export const checkWorkspace = ({ displayName, name, powers }: Powerset): Finding[] => [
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
