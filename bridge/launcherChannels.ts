import type { BridgeResult, Call, FolderPick, Trusting } from './call.ts'

export type LauncherFolder =
  | 'ouroRoot'
  | 'creationsRoot'
  | 'clientRoot'
  | 'mergeTool'
  | 'cityHallRoot'
  | 'cityIconRoot'
  | 'cityVaultRoot'

export interface SmartScanResult {
  rootPath: string
  findings: Partial<Record<LauncherFolder, string>>
  summary: string
}

interface PathCheck {
  exists: boolean
  type: 'directory' | 'file' | 'other' | 'missing' | 'denied' | 'unknown'
}

export type PathCheckResult = BridgeResult<PathCheck, PathCheck>

/**
 * How a pipeline script ended. A refusal before the start has only `ok` false and `error`;
 * a run that printed no report has `result` null and no `error`.
 */
export interface ScriptRunResult {
  ok: boolean
  /** Null when the process was stopped. */
  exitCode?: number | null
  /** The last JSON object that the script printed. */
  result?: Readonly<Record<string, unknown>> | null
  stderr?: string
  stdout?: string
  error?: string
}

export interface EvidenceHit {
  found: string
  path: string
  type: 'directory' | 'file' | 'other'
}

interface ProviderValidation {
  ok: boolean
  status: 'VALID' | 'INCOMPLETE' | 'NOT_CONFIGURED'
  evidence?: Readonly<Record<string, EvidenceHit>>
  /** What was not found, in words for the user. */
  missing?: readonly string[]
  message: string
  error?: string
}

export interface DirectBinValidation extends ProviderValidation {
  binFolder?: string
  resolved?: {
    serverBinnerExe: string
    clientBinnerExe: string
    localDataRoot: string
    serverDataRoot: string
  } | null
}

export interface CityHallValidation extends ProviderValidation {
  launchable?: boolean
  cityHallFolder?: string
  hasConfig?: boolean
  contentToDeploy?: string
}

export interface ProviderScanResult {
  rootPath: string
  directBinFolders: readonly string[]
  cityHallFolders: readonly { folder: string; launchable: boolean; hasConfig: boolean }[]
  summary: string
}

export interface StageResult {
  stageTarget: string
  copiedCount: number
  /** Where the earlier copy was moved to, or empty text. */
  quarantined: string
  message: string
}

export interface PartialStaging {
  partial: { copied: readonly string[]; quarantined: string; errors: readonly string[] }
}

export interface ProcessChunk {
  type: 'stdout' | 'stderr'
  text: string
  timestamp?: number
}

export interface ActiveProcessSummary {
  id: string
  name: string
  path: string
  output: readonly ProcessChunk[]
}

/**
 * What a deploy does with names whose text somebody else has changed on the server. `ask` stops it before it writes.
 * Without an answer of the user they stay, and the user is asked next time.
 */
export const CHANGED_ANSWERS = ['ask', 'replace', 'keep'] as const
export type ChangedAnswer = (typeof CHANGED_ANSWERS)[number]

/** What a deploy does with content that is on the server and no longer exported. `ask` stops it before it writes. */
export const GONE_ANSWERS = ['ask', 'take-out', 'keep'] as const
export type GoneAnswer = (typeof GONE_ANSWERS)[number]

/** A sentence of a deploy's result, and the names that it is about. */
export interface ToldNames {
  sentence: string
  names: readonly string[]
}

/** What is no longer exported, by the folder that it was exported to: empty for the one that is deployed now. */
export interface GoneNames {
  folder: string
  names: readonly string[]
}

/** The folder that the exports may have been in at earlier deploys, and where the notes about it are. */
export interface MovedFolder {
  folder: string
  machine: string
  record: string
}

/** Matches what the user has answered about that folder: its record if it was moved. `ask` stops the deploy, too. */
export const MOVED_ANSWER = /^(ask|no|records\/[0-9a-f]{16}\.json)$/

/** What the user has answered to the questions of a deploy. */
export interface DeployAnswers {
  moved?: string | undefined
  changed?: ChangedAnswer | undefined
  gone?: GoneAnswer | undefined
  /** The questions that were shown. An answer holds for no other: the server may have changed since. */
  seen?: readonly string[] | undefined
}

interface ScriptCall<Takes> {
  takes: Takes & Trusting
  gives: ScriptRunResult
}

export interface LauncherChannels {
  'launcher:smart-scan': Call<{ rootPath: string; maxDepth?: number }, SmartScanResult>
  'launcher:pick-directory': { takes: FolderPick | undefined; gives: string | null }
  'launcher:open-path': Call<{ path: string } & Trusting>
  'launcher:path-exists': { takes: { path: string } & Trusting; gives: PathCheckResult }
  'launcher:run-batch-file': Call<{ path: string; args?: readonly string[] } & Trusting, { processId: string }>
  'launcher:run-readiness-harness': ScriptCall<{ suite?: string; ouroRoot?: string; clientRoot?: string }>
  'launcher:get-ourodev-patch-status': ScriptCall<{ ouroRoot: string }>
  'launcher:prepare-ourodev-workspace': ScriptCall<{ ouroRoot: string; clientRoot?: string }>
  'launcher:write-pipeline-config': Call<
    { creationsRoot: string; ouroRoot: string; mergeTool?: string; clientRoot?: string } & Trusting,
    { path: string }
  >
  'launcher:run-master-pipeline': ScriptCall<
    { creationsRoot: string; ouroRoot: string; clientRoot?: string; mergeTool?: string } & DeployAnswers
  >
  'launcher:rollback-deploy': ScriptCall<{
    ouroRoot: string
    clientRoot?: string
    backupDir: string
    /** Stops the rollback before it puts aside what others have changed since. */
    changed?: 'ask'
  }>
  /** Takes the game's definitions from a folder into the program's own data. An empty text removes them from there. */
  'launcher:take-definitions': ScriptCall<{
    folder: string
    /** The client's folder, only for the user's own server. Any other folder is only read. */
    clientRoot?: string
  }>
  'launcher:clear-quarantine': Call<{ ouroRoot: string; quarantineRoot: string } & Trusting, { path: string }>
  'launcher:get-active-processes': Call<undefined, { processes: readonly ActiveProcessSummary[] }>
  'launcher:get-default-merge-tool-path': Call<undefined, { path: string }, { path: string }>
  'launcher:validate-direct-bin': { takes: { binFolder: string } & Trusting; gives: DirectBinValidation }
  'launcher:validate-city-hall': { takes: { cityHallFolder: string } & Trusting; gives: CityHallValidation }
  'launcher:scan-for-providers': Call<{ rootPath: string; maxDepth?: number }, ProviderScanResult>
  'launcher:create-folder-confirmed': Call<{ path: string } & Trusting, { path: string }>
  'launcher:stage-to-content-to-deploy': Call<
    { sourceRoot: string; destRoot: string; subfolder?: string } & Trusting,
    StageResult,
    PartialStaging
  >
  'launcher:launch-city-hall': Call<{ executablePath: string } & Trusting, { message: string }>
  'launcher:kill-process': Call<{ processId: string }>
}

export interface LauncherEvents {
  /** `canCapture` says whether output will follow. */
  'launcher:process-started': { id: string; name: string; path: string; canCapture: boolean }
  'launcher:process-output': { id: string; type: 'stdout' | 'stderr'; text: string }
  /** `code` is null when the process was stopped. */
  'launcher:process-exited': { id: string; code: number | null }
}

export const LAUNCHER_METHODS = {
  pickDirectory: 'launcher:pick-directory',
  smartScan: 'launcher:smart-scan',
  pathExists: 'launcher:path-exists',
  runBatchFile: 'launcher:run-batch-file',
  runReadinessHarness: 'launcher:run-readiness-harness',
  getOurodevPatchStatus: 'launcher:get-ourodev-patch-status',
  prepareOurodevWorkspace: 'launcher:prepare-ourodev-workspace',
  writePipelineConfig: 'launcher:write-pipeline-config',
  runMasterPipeline: 'launcher:run-master-pipeline',
  rollbackDeploy: 'launcher:rollback-deploy',
  takeDefinitions: 'launcher:take-definitions',
  clearQuarantine: 'launcher:clear-quarantine',
  openPath: 'launcher:open-path',
  getDefaultMergeToolPath: 'launcher:get-default-merge-tool-path',
  validateDirectBin: 'launcher:validate-direct-bin',
  validateCityHall: 'launcher:validate-city-hall',
  scanForProviders: 'launcher:scan-for-providers',
  stageToContentToDeploy: 'launcher:stage-to-content-to-deploy',
  createFolderConfirmed: 'launcher:create-folder-confirmed',
  launchCityHall: 'launcher:launch-city-hall',
  getActiveProcesses: 'launcher:get-active-processes',
  killProcess: 'launcher:kill-process',
  onProcessStarted: { on: 'launcher:process-started' },
  onProcessOutput: { on: 'launcher:process-output' },
  onProcessExited: { on: 'launcher:process-exited' },
  removeProcessListeners: {
    off: ['launcher:process-started', 'launcher:process-output', 'launcher:process-exited'],
  },
} as const
