import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { onTestFinished, vi } from 'vitest'
import { makeServer } from './madeUpServer.ts'

/** A made-up server of the test's own, which goes with it. */
export function createTestServer() {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-server-'))
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }))
  vi.stubEnv('TESSMARK_USER_DATA', join(folder, 'user-data'))
  onTestFinished(() => void vi.unstubAllEnvs())
  return makeServer(folder)
}
