import { cpSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { readPayload, readText } from '#host/answer.ts'
import { createTestHost } from '#host/testHost.ts'
import { buildScripts } from './buildScripts.ts'
import { createTestServer } from './testServer.ts'

const scripts = buildScripts()

/** A batch file that starts the true binner, which then goes on by itself. */
const BATCH = '#!/bin/sh\n"$NODE" binner.mjs &\nwait\n'

test('Stop ends a binner that a batch file has started, and the server is as it was', async () => {
  const server = createTestServer()
  const host = createTestHost()
  cpSync(scripts.program, host.installedFolder, { recursive: true })
  vi.stubEnv('NODE', process.execPath)
  writeFileSync(join(server.binRoot, 'bin/bin-all'), BATCH, { mode: 0o755 })
  server.setBinner('bin-all')
  server.exportFiles({ 'exports/Guard/data/defs/npcs/Guard.nd': 'NPC Guard\n{\n}\n' })
  const before = server.look()
  const folders = { ...server, trustedRoots: [server.folder] }
  const deploy = () => host.handlers['launcher:run-master-pipeline'](folders)

  const wait = join(server.binRoot, 'wait')
  writeFileSync(wait, '')
  const stopped = deploy()
  await vi.waitFor(() => expect(JSON.stringify(host.events)).toContain('Binning'), 20_000)
  const { id: processId } = readPayload(host.events[0]?.data)
  expect(await host.handlers['launcher:kill-process']({ processId: readText(processId) })).toEqual({ ok: true })
  expect(await stopped).toMatchObject({
    ok: false,
    exitCode: null,
    result: { status: 'STOPPED', message: 'The deploy was stopped. The server is as it was before.' },
  })
  rmSync(wait)
  expect(server.look()).toEqual(before)

  expect(await deploy()).toMatchObject({ ok: true })
  expect(server.look()['Server/data/bin/powers.bin']).toContain('NPC Guard')
})
