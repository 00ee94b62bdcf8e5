/*
 * Runs a whole deploy with the built scripts and stops it while the binner is at work. The batch
 * file starts the binner as a process of its own, so ending the batch file alone would not be
 * enough. A second deploy then shows that the stop left nothing in the way.
 */
import { cpSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { readPayload, readText } from '#host/answer.ts'
import { addBatchFile, pathWithInterpreter } from '#host/madeUpPrograms.ts'
import { createTestHost } from '#host/testHost.ts'
import { buildScripts } from './buildScripts.ts'
import { createTestServer } from './testServer.ts'

const scripts = buildScripts()

/** Starts the true binner, which then goes on by itself. */
const BATCH = `import { spawn } from 'node:child_process'
spawn(process.execPath, ['binner.mjs'], { stdio: 'inherit' })`

test('Stop ends a binner that a batch file has started, and the server is as it was', async () => {
  const server = createTestServer()
  const host = createTestHost()
  cpSync(scripts.program, host.installedFolder, { recursive: true })
  vi.stubEnv('PATH', pathWithInterpreter(host.programFolder))
  addBatchFile(join(server.binRoot, 'bin/bin-all.bat'), BATCH)
  server.setBinner('bin-all.bat')
  server.exportFiles({ 'exports/Guard/data/defs/npcs/Guard.nd': 'NPC Guard\n{\n}\n' })
  // Taken after the export, so the exported file must survive the stop as well.
  const before = server.look()
  const folders = { ...server, trustedRoots: [server.folder] }
  const deploy = () => host.handlers['launcher:run-master-pipeline'](folders)

  const wait = join(server.binRoot, 'wait')
  writeFileSync(wait, '')
  // Not awaited yet, because the deploy has to be running when it is stopped.
  const stopped = deploy()
  // Stopping earlier could miss the binner and prove nothing about it.
  await vi.waitFor(() => expect(JSON.stringify(host.events)).toContain('Binning'), 20_000)
  const { id: processId } = readPayload(host.events[0]?.data)
  expect(await host.handlers['launcher:kill-process']({ processId: readText(processId) })).toEqual({ ok: true })
  expect(await stopped).toMatchObject({
    ok: false,
    exitCode: null,
    result: { status: 'STOPPED', message: 'The deploy was stopped. The server is as it was before.' },
  })
  // Removed before the comparison, as the test itself added it after the first look.
  rmSync(wait)
  expect(server.look()).toEqual(before)

  expect(await deploy()).toMatchObject({ ok: true })
  expect(server.look()['Server/data/bin/powers.bin']).toContain('NPC Guard')
})
