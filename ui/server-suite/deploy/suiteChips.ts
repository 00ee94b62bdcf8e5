import { getAutomaticDeploymentStatus } from '#ui/export/contracts/automaticDeployment.ts'
import { listCreationSuites } from '#ui/export/contracts/contractLookup.ts'
import { getReadinessInfo } from '#ui/export/contracts/readiness.ts'

/** How far each suite's content is proven to reach a server. For information: the server's own check decides. */
export const SUITE_CHIPS = listCreationSuites().map(contract => {
  const { allowed, reason } = getAutomaticDeploymentStatus(contract)
  const name = contract.suiteName.replace(' Creation Suite', '')
  return {
    key: contract.suiteKey,
    text: `${name}: ${getReadinessInfo(contract.readinessStatus).label}${allowed ? '' : ' (gated)'}`,
    allowed,
    hint: allowed ? 'Automatic deploy allowed by readiness proof.' : reason,
  }
})
