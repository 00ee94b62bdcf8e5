import type { SuiteContract } from './suiteContract.ts'
import { CREATION_SUITE_CONTRACTS } from './suiteContracts.ts'

/** A suite's key, one of its other names, or the contract itself. */
export type ContractOrKey = SuiteContract | string | null | undefined

/** "Power Set", "power-set" and "POWERSET" are one key; "powersets" is another. */
export const normalizeSuiteKey = (name: string | null | undefined): string =>
  (name ?? '').toLowerCase().replace(/[^a-z0-9]+/g, '')

/**
 * The suites by all their names. When two have the same, the later one gets it: "recipe" and "crafting" mean recipes,
 * not salvage.
 */
const suiteContractIndex: ReadonlyMap<string, SuiteContract> = new Map(
  CREATION_SUITE_CONTRACTS.flatMap(contract =>
    [contract.suiteKey, contract.entityType, contract.suiteName, ...contract.aliases]
      .map(normalizeSuiteKey)
      .filter(Boolean)
      .map(key => [key, contract] as const),
  ),
)

export function resolveSuiteContract(contractOrKey: ContractOrKey): SuiteContract | null {
  if (contractOrKey && typeof contractOrKey === 'object') return contractOrKey
  return suiteContractIndex.get(normalizeSuiteKey(contractOrKey)) ?? null
}

/** What a suite makes, such as "Inherent Power". */
export const contentOf = ({ suiteName }: SuiteContract): string => suiteName.replace(' Creation Suite', '')

export const getSuiteContract = resolveSuiteContract

export const listCreationSuites = ({ includeUnsupported = false } = {}): SuiteContract[] =>
  CREATION_SUITE_CONTRACTS.filter(
    ({ readinessStatus }) =>
      includeUnsupported || (readinessStatus !== 'unsupported' && readinessStatus !== 'not-implemented'),
  )
