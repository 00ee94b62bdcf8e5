/*
 * Puts the suite's contract in front of the writer: it settles the terms, checks the files, and
 * only then hands both over. A missing contract or an invalid file ends the export early.
 * Otherwise the writer's result, success or not, is returned with a summary of the contract and
 * any warnings.
 */
import type { AutomaticDeploymentStatus } from '../contracts/automaticDeployment.ts'
import type { SuiteContract } from '../contracts/suiteContract.ts'
import { buildZipNameStem, type NamedRecord } from './exportNames.ts'
import { type ContractExportOptions, settleExportTerms } from './exportPlan.ts'
import { exportCreationFiles, type ExportResult } from './exportWriter.ts'
import { exportedRecord } from './lastExports.ts'
import { type GivenFile, validateExportFiles } from './preparedFiles.ts'

export type ContractExportResult = ExportResult & {
  /** Missing when the export was refused before anything was written. */
  contract?: Pick<SuiteContract, 'suiteKey' | 'suiteName' | 'entityType'> & {
    automaticDeployment: AutomaticDeploymentStatus
  }
  manualOnlyWarnings?: readonly string[]
}

const refuse = (message: string): ContractExportResult => ({ success: false, method: 'none', fileCount: 0, message })

/**
 * Exports the files of a record under the contract of its suite. Never throws. Call it right after a click, or the
 * browser shows no folder picker.
 */
export async function exportWithContract(
  entityKey: string,
  record: NamedRecord,
  files: readonly GivenFile[],
  options: ContractExportOptions = {},
): Promise<ContractExportResult> {
  const { contract, automaticDeployment, ...terms } = settleExportTerms(entityKey, record, options)
  const suite = options.contract || entityKey
  if (!contract) return refuse(`No export contract registered for ${typeof suite === 'string' ? suite : ''}.`)

  // The default section must be the one that the writer gets, because files clash by their full
  // path.
  const problems = validateExportFiles(files, terms.defaultSection)
  if (problems.length > 0) return refuse(`Export validation failed: ${problems.join('; ')}`)

  const { reason } = automaticDeployment
  // The set keeps the caller's warnings first and drops a reason that equals one of them.
  const warnings = new Set([...(options.manualOnlyWarnings ?? []), ...(reason ? [reason] : [])])
  // Nothing is awaited before this call, so the folder picker can still open on the user's click.
  // A record without an id gives no `record`, and the writer then has no last export of it to
  // clean up.
  const result = await exportCreationFiles(files, {
    ...terms,
    contract,
    record: exportedRecord(entityKey, record),
    entityLabel: contract.entityType,
    preferDirectory: options.preferDirectory,
    forceDirectoryPicker: options.forceDirectoryPicker,
    zipNameStem: options.zipNameStem || buildZipNameStem(entityKey, record),
  })
  const { suiteKey, suiteName, entityType } = contract
  return {
    ...result,
    contract: { suiteKey, suiteName, entityType, automaticDeployment },
    ...(warnings.size > 0 && { manualOnlyWarnings: [...warnings] }),
  }
}
