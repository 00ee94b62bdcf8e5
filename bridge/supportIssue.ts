export const ISSUE_TYPES = [
  'bug',
  'crash',
  'ui',
  'export',
  'binning',
  'deployment',
  'feature_request',
  'support',
] as const

export const ISSUE_SUITES = [
  'Enhancements',
  'Salvage',
  'Recipes',
  'Currency',
  'Launcher',
  'Powersets',
  'Archetypes',
  'NPCs',
  'Animation/PFX',
  'General',
] as const

export const ISSUE_SEVERITIES = ['critical', 'high', 'medium', 'low', 'unknown'] as const
export const ISSUE_SOURCES = ['app', 'discord', 'manual'] as const

/** In the order of every search and listing of the inbox. */
export const ISSUE_STATUSES = [
  'incoming',
  'triage',
  'in_progress',
  'fixed',
  'rejected',
  'needs_more_info',
  'archived',
] as const

export type IssueStatus = (typeof ISSUE_STATUSES)[number]

export interface IssueReporter {
  displayName?: string
  discordUserId?: string
  contact?: string
}

export interface IssueEnvironment {
  os?: string
  installType: 'public' | 'developer' | 'unknown'
  deploymentProvider: 'manual' | 'cityHall' | 'directBin' | 'unknown'
}

export interface IssueAttachment {
  fileName: string
  relativePath: string
  sizeBytes?: number
  mimeType?: string
}

/** A reported problem, with its fields in the order in which they are written. */
export interface SupportIssue {
  /** `TM-<year>-<four digits>`; empty until the host stores the record. */
  id: string
  source: (typeof ISSUE_SOURCES)[number]
  createdAt: string
  appVersion: string
  reporter: IssueReporter
  type: (typeof ISSUE_TYPES)[number]
  severity: (typeof ISSUE_SEVERITIES)[number]
  suite: (typeof ISSUE_SUITES)[number]
  title: string
  description: string
  stepsToReproduce: readonly string[]
  expectedResult: string
  actualResult: string
  environment: IssueEnvironment
  attachments: readonly IssueAttachment[]
  logsIncluded: boolean
  status: IssueStatus
  tags: readonly string[]
  duplicateOf: string | null
  developerNotes: string
  aiSuggestedFix: string
  releaseVersionFixed: string | null
}

/** The content of an attachment, sent beside the record: its bytes, or a file to copy. */
export type AttachmentPayload = { fileName: string } & ({ dataBase64: string } | { sourcePath: string })

/** An issue as the host has stored it: what it sets is certain, the rest is whatever was filed. */
export interface StoredIssue {
  readonly id: string
  readonly status: IssueStatus
  readonly createdAt: string
  readonly [field: string]: unknown
}
