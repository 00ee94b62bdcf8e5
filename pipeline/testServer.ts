import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { onTestFinished, vi } from 'vitest'
import { makeServer } from './madeUpServer.ts'

/** Creates a made-up server for a test, which is removed after it. */
export function createTestServer() {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-server-'))
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }))
  vi.stubEnv('TESSMARK_USER_DATA', join(folder, 'user-data'))
  onTestFinished(() => void vi.unstubAllEnvs())
  return makeServer(folder)
}
