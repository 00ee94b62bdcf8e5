/*
 * Describes an export as a JSON document to be put beside its files. buildExportContract looks up
 * the contract of the suite and joins it with the facts of this one export, and
 * buildExportContractJson turns the result into text. What holds for the whole suite, such as its
 * merge strategy and limitations, comes from the contract; names, layout and files come from the
 * caller.
 */
import type { PreparedFile } from '../write/preparedFiles.ts'
import { type AutomaticDeploymentStatus, getAutomaticDeploymentStatus } from './automaticDeployment.ts'
import { type ContractOrKey, resolveSuiteContract } from './contractLookup.ts'
import { getReadinessInfo, type ReadinessStatus, type RouteStatus } from './readiness.ts'
import type { ExportLayout } from './suiteContract.ts'

/**
 * The content of the contract file. It tells anybody who opens the folder what the export contains and how it reaches
 * the server. The fields are in the order of the file.
 */
export interface ExportContract {
  schemaVersion: 1
  generatedAt: string
  suiteKey: string
  suiteName: string
  entityType: string
  entityName: string
  readinessStatus: ReadinessStatus
  readinessLabel: RouteStatus
  routeStatus: RouteStatus
  implementationState: string
  mergeStrategy: string
  expectedBinnerResult: string
  /**
   * Holds the decision together with its reason, so a reader of the file sees why a suite is not
   * deployed automatically.
   */
  automaticDeployment: AutomaticDeploymentStatus
  exportLayout: ExportLayout
  exportRootName: string
  creationFolderName: string
  files: {
    filename: string
    section: string
    /**
     * Has the same value as section: a file in the section X is listed with X in both fields.
     */
    targetFolderUnderLocaldata: string
    isFragment: boolean
    mergeTarget: string
  }[]
  requiredCompanionFiles: readonly string[]
  knownLimitations: readonly string[]
}

/**
 * Each fact may be left out. Texts then become empty, the list of files is empty, the layout is
 * legacy and the time is that of the call, so two calls without generatedAt differ in that field.
 */
export interface ExportFacts {
  entityName?: string
  /**
   * The content is left out of the type because the contract lists the files without their text.
   */
  files?: readonly Omit<PreparedFile, 'content'>[]
  exportLayout?: ExportLayout
  exportRootName?: string
  creationFolderName?: string
  generatedAt?: string
}

/** Null when the suite has no contract. */
export function buildExportContract(
  contractOrKey: ContractOrKey,
  {
    entityName = '',
    files = [],
    exportLayout = 'legacy',
    exportRootName = '',
    creationFolderName = '',
    generatedAt = new Date().toISOString(),
  }: ExportFacts,
): ExportContract | null {
  const contract = resolveSuiteContract(contractOrKey)
  // Without a contract there is nothing to describe, and the null becomes an empty text in
  // buildExportContractJson.
  if (!contract) return null
  // The label and the route status both follow from the readiness of the suite. Errors in this one
  // record do not lower them here; getEffectiveReadinessInfo is what takes those into account.
  const { label, routeStatus } = getReadinessInfo(contract.readinessStatus)
  // JSON.stringify writes the properties in the order in which they are set here, so moving one
  // also moves it in the file.
  return {
    schemaVersion: 1,
    generatedAt,
    suiteKey: contract.suiteKey,
    suiteName: contract.suiteName,
    entityType: contract.entityType,
    entityName,
    readinessStatus: contract.readinessStatus,
    readinessLabel: label,
    routeStatus,
    implementationState: contract.implementationState ?? '',
    mergeStrategy: contract.mergeStrategy,
    expectedBinnerResult: contract.expectedBinnerResult,
    automaticDeployment: getAutomaticDeploymentStatus(contract),
    exportLayout,
    exportRootName,
    creationFolderName,
    files: files.map(({ filename, section, isFragment, mergeTarget }) => ({
      filename,
      section,
      targetFolderUnderLocaldata: section,
      isFragment,
      mergeTarget,
    })),
    requiredCompanionFiles: contract.requiredCompanionFiles,
    knownLimitations: contract.knownLimitations,
  }
}

/** The text of the contract file; empty when the suite has no contract. */
export function buildExportContractJson(contractOrKey: ContractOrKey, facts: ExportFacts): string {
  const contract = buildExportContract(contractOrKey, facts)
  // Callers have to test for the empty text, or they would write an empty file. The indent of 2
  // keeps the document readable.
  return contract ? JSON.stringify(contract, null, 2) : ''
}
