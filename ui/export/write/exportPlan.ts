/*
 * Settles the terms of an export from the suite's contract, the record and the caller's options,
 * and shows them as a plan without writing files. The preview and the real export settle their
 * terms through the same function, so layout, folder name and default section agree. The preview
 * accepts an unknown suite and incomplete file entries, which the real export refuses.
 */
import { type AutomaticDeploymentStatus, getAutomaticDeploymentStatus } from '../contracts/automaticDeployment.ts'
import { type ContractOrKey, resolveSuiteContract } from '../contracts/contractLookup.ts'
import type { ExportLayout, SuiteContract } from '../contracts/suiteContract.ts'
import { type NamedRecord, resolveCreationFolderName } from './exportNames.ts'
import type { GivenFile } from './preparedFiles.ts'

export interface ContractExportOptions {
  /** The suite whose contract applies, if the entity key names none or another one. */
  contract?: ContractOrKey
  layout?: ExportLayout
  creationFolderName?: string
  zipNameStem?: string
  defaultSection?: string
  /**
   * Undefined counts as true in the writer; false goes straight to a zip archive.
   */
  preferDirectory?: boolean
  forceDirectoryPicker?: boolean
  manualOnlyWarnings?: readonly string[]
}

/** The settings of an export that follow from its suite, its record and the caller's options. */
export interface ExportTerms {
  contract: SuiteContract | null
  automaticDeployment: AutomaticDeploymentStatus
  layout: ExportLayout
  /**
   * In the `serverDataMirror` layout no folder gets this name; it only goes to the builder of the
   * contract file.
   */
  creationFolderName: string
  defaultSection: string
}

/**
 * Powerset prefers `serverDataMirror`, but a request for `legacy` wins over that. Without a
 * contract or a request, the result is `legacy`.
 */
export const chooseExportLayout = (requested?: ExportLayout, contract?: SuiteContract | null): ExportLayout =>
  requested ?? contract?.preferredExportLayout ?? 'legacy'

export function settleExportTerms(entityKey: string, record: NamedRecord, options: ContractExportOptions): ExportTerms {
  // An empty `contract` falls back to the entity key. With the key InherentMechanic and the
  // contract InherentPower, the contract is that of InherentPower, but the folder is still named
  // InherentMechanic_Creation.
  const lookupKey = options.contract || entityKey
  const contract = resolveSuiteContract(lookupKey)
  return {
    contract,
    automaticDeployment: getAutomaticDeploymentStatus(lookupKey),
    layout: chooseExportLayout(options.layout, contract),
    creationFolderName: resolveCreationFolderName(entityKey, record, options.creationFolderName),
    defaultSection: options.defaultSection || contract?.targetFoldersUnderLocaldata[0] || 'Misc',
  }
}

export interface ExportPlan {
  contract:
    | (Pick<SuiteContract, 'suiteKey' | 'suiteName' | 'entityType' | 'mergeStrategy' | 'readinessStatus'> & {
        automaticDeployment: AutomaticDeploymentStatus
      })
    | null
  layout: ExportLayout
  creationFolderName: string
  fileCount: number
  files: { filename: string; section: string; isFragment: boolean; mergeTarget: string }[]
  /**
   * Only the caller's warnings; the real export adds the reason from the automatic deployment
   * status.
   */
  manualOnlyWarnings: readonly string[]
}

/** Returns what an export would do, without checking or writing anything. */
export function previewExportPlan(
  entityKey: string,
  record: NamedRecord,
  files: readonly GivenFile[],
  options: ContractExportOptions = {},
): ExportPlan {
  const { contract, automaticDeployment, layout, creationFolderName, defaultSection } = settleExportTerms(
    entityKey,
    record,
    options,
  )
  return {
    contract: contract && {
      suiteKey: contract.suiteKey,
      suiteName: contract.suiteName,
      entityType: contract.entityType,
      mergeStrategy: contract.mergeStrategy,
      readinessStatus: contract.readinessStatus,
      automaticDeployment,
    },
    layout,
    creationFolderName,
    fileCount: files.length,
    files: files.map(file => ({
      filename: file?.filename ?? '',
      section: file?.section || defaultSection,
      isFragment: Boolean(file?.isFragment),
      mergeTarget: file?.mergeTarget ?? '',
    })),
    manualOnlyWarnings: options.manualOnlyWarnings ?? [],
  }
}
