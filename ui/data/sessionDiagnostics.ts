/*
 * Keeps a log of warnings and exports in one module variable, `session`, and mirrors it as JSON in
 * the session store. The `record…` functions change the variable, add an event and then store
 * everything. `restoreDiagnosticsSession` must run before the first of them: it replaces the
 * variable, so whatever was recorded earlier would be lost.
 */
import { parseJson } from '#ui/records/parseJson.ts'
import { sessionStore } from './localStore.ts'

const SESSION_KEY = 'tm_diagnostics_session_v1'
const MOST_ENTRIES = 50

export interface DiagnosticsWarning {
  message: string
  source: string
  timestamp: string
}

export type DiagnosticsEvent =
  | { timestamp: string; type: 'warning'; source: string; note: string }
  | { timestamp: string; type: 'export'; status: string; fileCount: number; entityCount: number; note: string }

/**
 * The condition applies `Omit` to each member of the union separately. A plain `Omit` on the union
 * would keep just the fields that both kinds share and lose `status` or `source`.
 */
type Untimed<Event> = Event extends unknown ? Omit<Event, 'timestamp'> : never

/** What happened while the window has been open, newest first. A reload keeps it. */
export interface DiagnosticsSession {
  sessionStartedAt: string
  warnings: DiagnosticsWarning[]
  events: DiagnosticsEvent[]
  export: {
    lastTimestamp: string | null
    lastStatus: string
    lastFileCount: number
    lastEntityCount: number
    readmeConfigured: boolean
  }
}

const now = () => new Date().toISOString()

const newSession = (): DiagnosticsSession => ({
  sessionStartedAt: now(),
  warnings: [],
  events: [],
  export: { lastTimestamp: null, lastStatus: 'never', lastFileCount: 0, lastEntityCount: 0, readmeConfigured: true },
})

let session = newSession()

export function restoreDiagnosticsSession(): void {
  const fresh = newSession()
  const stored = parseSession(sessionStore.read(SESSION_KEY))
  // Stored values win over fresh ones, so the start time survives a reload. `export` is merged on
  // its own, because a stored one that lacks fields would otherwise replace the defaults whole: `{
  // lastFileCount: 3 }` still gets `lastStatus: 'never'`.
  session = {
    ...fresh,
    ...stored,
    export: { ...fresh.export, ...stored?.export },
    warnings: Array.isArray(stored?.warnings) ? stored.warnings : [],
    events: Array.isArray(stored?.events) ? stored.events : [],
  }
  persistDiagnosticsSession()
}

/**
 * Null for text that doesn't parse or holds a bare number or string. The fields inside aren't
 * checked here.
 */
function parseSession(text: string | null): Partial<DiagnosticsSession> | null {
  const value = parseJson(text)
  return typeof value === 'object' ? value : null
}

export function persistDiagnosticsSession(): void {
  sessionStore.tryWrite(SESSION_KEY, JSON.stringify(session))
}

/** A copy that the caller may change. */
export const getDiagnosticsSession = (): DiagnosticsSession => structuredClone(session)

/** Adds an event without storing it. */
export function logDiagnosticsEvent(event: Untimed<DiagnosticsEvent>): void {
  // The new entry goes in front and the cut is made at the end, so the oldest drops out.
  session.events = [{ timestamp: now(), ...event }, ...session.events].slice(0, MOST_ENTRIES)
}

export function recordDiagnosticsWarning(message: string, source = 'app'): void {
  session.warnings = [{ message, source, timestamp: now() }, ...session.warnings].slice(0, MOST_ENTRIES)
  // Comes before storing, since logging alone changes only the variable.
  logDiagnosticsEvent({ type: 'warning', source, note: message })
  persistDiagnosticsSession()
}

export function recordExportResult({
  status = 'success',
  fileCount = 0,
  entityCount = 0,
  note = '',
}: { status?: 'success' | 'failed'; fileCount?: unknown; entityCount?: unknown; note?: string } = {}): void {
  // Callers may pass anything as a count: '7' becomes 7, while 'many' gives NaN and so 0.
  const counts = { fileCount: Number(fileCount) || 0, entityCount: Number(entityCount) || 0 }
  // The spread keeps `readmeConfigured`, which an export doesn't set.
  session.export = {
    ...session.export,
    lastTimestamp: now(),
    lastStatus: status,
    lastFileCount: counts.fileCount,
    lastEntityCount: counts.entityCount,
  }
  logDiagnosticsEvent({ type: 'export', status, ...counts, note })
  persistDiagnosticsSession()
}
