/*
 * Gathers facts about the app, its storage and the session, redacts them, and packs them into a
 * ZIP file as base64 text. The collected summary is the source of both files in the archive and is
 * also returned beside it, so a caller can read the facts without unpacking anything.
 */
import { strFromU8, strToU8, zipSync } from 'fflate'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { type DiagnosticsSession, getDiagnosticsSession } from '#ui/data/sessionDiagnostics.ts'
import {
  getStorageMode,
  isCloudEnabled,
  storageManager,
  type StorageManagerDiagnostics,
} from '#ui/data/storageManager.ts'
import { APP_NAME, APP_RELEASE_LABEL, APP_VERSION } from '#ui/kit/appIdentity.ts'
import { redactRecord } from './redactSecrets.ts'

/**
 * Limits each list, not its count: 35 warnings give a `warningCount` of 35 and the first 20
 * entries.
 */
const MOST_LISTED = 20

/** The content of `diagnostics.json`. Its fields are written in this order. */
export interface DiagnosticsSummary {
  app: {
    name: string
    version: string
    buildLabel: string
    shellMode: string
    storageMode: string
    cloudProviderEnabled: boolean
    userAgent: string
    platform: string
    collectedAt: string
  }
  /**
   * Holds the error text if the storage could not describe itself.
   */
  storage: StorageManagerDiagnostics | { error: string }
  session: {
    startedAt: string
    export: DiagnosticsSession['export']
    warningCount: number
    recentWarnings: DiagnosticsSession['warnings']
    eventCount: number
    recentEvents: DiagnosticsSession['events']
  }
}

export interface DiagnosticsPackage {
  fileName: string
  dataBase64: string
  /**
   * The size of the ZIP file itself. Its base64 text is about a third longer: 300 bytes become 400
   * characters.
   */
  sizeBytes: number
  summary: DiagnosticsSummary
}

/**
 * The presence of the host bridge decides, not the user agent.
 */
export const detectShellMode = () => (hostBridge() ? 'desktop' : 'browser')

const describeApp = () => ({
  name: APP_NAME,
  version: APP_VERSION,
  buildLabel: APP_RELEASE_LABEL,
  shellMode: detectShellMode(),
  storageMode: getStorageMode(),
  cloudProviderEnabled: isCloudEnabled(),
  userAgent: navigator.userAgent,
  platform: navigator.platform || 'unknown',
  collectedAt: new Date().toISOString(),
})

function describeSession() {
  const { sessionStartedAt, export: lastExport, warnings, events } = getDiagnosticsSession()
  return {
    startedAt: sessionStartedAt,
    export: lastExport,
    warningCount: warnings.length,
    recentWarnings: warnings.slice(0, MOST_LISTED),
    eventCount: events.length,
    recentEvents: events.slice(0, MOST_LISTED),
  }
}

/** Collects facts that help to find a fault, without secrets. */
export async function collectDiagnostics(): Promise<DiagnosticsSummary> {
  // A rejection becomes a value here, so a broken storage doesn't prevent the rest of the package.
  const storage = await storageManager
    .getDiagnostics()
    .catch(() => ({ error: 'Unable to collect storage diagnostics.' }))
  // Redacted before it becomes JSON, because JSON escapes backslashes and quotes.
  return redactRecord({ app: describeApp(), storage, session: describeSession() })
}

const describePackage = ({ app }: DiagnosticsSummary) => `${APP_NAME} Diagnostics Package
Generated: ${app.collectedAt}
This file contains redacted runtime diagnostics. It does not include API keys, tokens, or personal paths.
`

/** Makes a date usable in a file name. */
export const timeInFileName = (date: string) => date.replaceAll(/[:.]/g, '-')

/** Makes the ZIP file that is attached to a report if the user agrees. */
export async function buildDiagnosticsPackage(): Promise<DiagnosticsPackage> {
  // Collected once, so the time in the README is the `collectedAt` of the JSON file.
  const summary = await collectDiagnostics()
  const archive = zipSync({
    'diagnostics.json': strToU8(JSON.stringify(summary, null, 2)),
    'README.txt': strToU8(describePackage(summary)),
  })
  // `btoa` accepts only characters up to U+00FF. The argument `true` makes one such character from
  // each byte, where decoding as UTF-8 would damage the archive. In the file name, a time such as
  // 03:04:05.678Z becomes 03-04-05-678Z.
  return {
    fileName: `diagnostics-${timeInFileName(new Date().toISOString())}.zip`,
    dataBase64: btoa(strFromU8(archive, true)),
    sizeBytes: archive.length,
    summary,
  }
}
