import { type ContractOrKey, resolveSuiteContract } from './contractLookup.ts'
import { getReadinessInfo, type ReadinessInfo, type ReadinessStatus } from './readiness.ts'
import type { SuiteContract } from './suiteContract.ts'

export interface AutomaticDeploymentStatus {
  allowed: boolean
  /** Empty when allowed. */
  reason: string
  suiteKey: string
  readinessStatus: ReadinessStatus
}

const isAllowed = ({ readinessStatus, binnerProof }: SuiteContract) =>
  readinessStatus === 'bin-ready' && binnerProof === true

/** Why a suite's content is not deployed automatically; empty when it is. */
export function describeDeployBlockReason(contract: SuiteContract | null): string {
  if (!contract) return 'No export contract is registered for this content type.'
  if (isAllowed(contract)) return ''
  return (
    contract.automaticDeployBlockedReason ||
    contract.knownLimitations[0] ||
    `${contract.suiteName} does not have a passing binner readiness proof.`
  )
}

export function getAutomaticDeploymentStatus(contractOrKey: ContractOrKey): AutomaticDeploymentStatus {
  const contract = resolveSuiteContract(contractOrKey)
  return {
    allowed: contract !== null && isAllowed(contract),
    reason: describeDeployBlockReason(contract),
    suiteKey: contract?.suiteKey ?? '',
    readinessStatus: contract?.readinessStatus ?? 'unknown-unverified',
  }
}

/** The readiness of one record's export. Errors and missing files of the record override the readiness of its suite. */
export function getEffectiveReadinessInfo(
  contractOrKey: ContractOrKey,
  { criticalCount = 0, missingRequiredCount = 0 } = {},
): ReadinessInfo {
  if (criticalCount > 0 || missingRequiredCount > 0) return getReadinessInfo('blocked-by-validation')
  return getReadinessInfo(resolveSuiteContract(contractOrKey)?.readinessStatus ?? 'unknown-unverified')
}
