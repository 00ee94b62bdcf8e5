/*
 * Checks that the diagnostics session survives a reload, which `restoreDiagnosticsSession` stands
 * for, and that unusable stored text gives way to defaults. The clock is faked, so the times are
 * predictable.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { sessionStore } from './localStore.ts'
import {
  getDiagnosticsSession,
  recordDiagnosticsWarning,
  recordExportResult,
  restoreDiagnosticsSession,
} from './sessionDiagnostics.ts'
import { openTestStorage } from './testStorage.ts'

/**
 * Must equal `SESSION_KEY`, which isn't exported; the second test writes under it directly.
 */
const KEY = 'tm_diagnostics_session_v1'

beforeEach(() => {
  vi.useFakeTimers({ now: 0 })
  openTestStorage()
  restoreDiagnosticsSession()
})

test('a reload keeps what happened, the newest 50 of each', () => {
  // One more than the limit, so 'Warning 1' drops out and 51 to 2 remain.
  for (let count = 1; count <= 51; count++) recordDiagnosticsWarning(`Warning ${count}`)
  recordExportResult({ fileCount: '7', entityCount: 'many', note: 'To a folder' })
  const before = getDiagnosticsSession()
  // If the restored session took the current time as its start, it would now differ by a minute.
  vi.setSystemTime(60_000)
  restoreDiagnosticsSession()

  const session = getDiagnosticsSession()
  expect(session).toEqual(before)
  expect(session.sessionStartedAt).toBe('1970-01-01T00:00:00.000Z')
  expect(session.warnings.map(({ message }) => message)).toEqual(
    Array.from({ length: 50 }, (_, index) => `Warning ${51 - index}`),
  )
  // 51 warnings and one export make 52 events, of which the two oldest are dropped.
  expect(session.events).toHaveLength(50)
  expect(session.events[0]).toMatchObject({ type: 'export', status: 'success', fileCount: 7, entityCount: 0 })
  expect(session.export).toMatchObject({ lastStatus: 'success', lastFileCount: 7, lastEntityCount: 0 })
})

test('a damaged record is mended, a broken one replaced', () => {
  // 'then' stays, because the start time isn't checked; 'none' is no list and becomes an empty
  // one.
  sessionStore.write(KEY, '{"sessionStartedAt":"then","warnings":"none","export":{"lastFileCount":3}}')
  restoreDiagnosticsSession()
  expect(getDiagnosticsSession()).toMatchObject({
    sessionStartedAt: 'then',
    warnings: [],
    events: [],
    export: { lastStatus: 'never', lastFileCount: 3 },
  })
  // Text that is cut off yields nothing to merge, so the count of 3 from before is gone too.
  sessionStore.write(KEY, '{"warn')
  restoreDiagnosticsSession()
  expect(getDiagnosticsSession().export.lastFileCount).toBe(0)
})
