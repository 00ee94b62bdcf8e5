import { getAutomaticDeploymentStatus } from '#ui/export/contracts/automaticDeployment.ts'
import { contentOf, listCreationSuites } from '#ui/export/contracts/contractLookup.ts'
import { getReadinessInfo } from '#ui/export/contracts/readiness.ts'
import type { ReadinessReport } from './reports.ts'

/**
 * A label for each suite that tells whether its content can be deployed. After a readiness check, it shows the result
 * of the check.
 */
export const suiteChips = (readiness: ReadinessReport | undefined) =>
  listCreationSuites().map(contract => {
    const { suiteKey: key, readinessStatus } = contract
    const name = contentOf(contract)
    const checked = readiness?.suiteResults.find(({ suiteKey }) => suiteKey === key)
    if (checked)
      return { key, text: `${name}: ${checked.status}`, allowed: checked.status === 'READY', hint: checked.summary }
    const { allowed, reason } = getAutomaticDeploymentStatus(contract)
    return {
      key,
      text: `${name}: ${getReadinessInfo(readinessStatus).label}${allowed ? '' : ' (gated)'}`,
      allowed,
      hint: allowed ? 'Automatic deploy allowed by readiness proof.' : reason,
    }
  })
