/*
 * Checks how a workspace is found from the server's folder: the client by way of tm-config.bat,
 * and the build folder by its usual name or as the sole candidate. The middle test also sends a
 * power through the whole pipeline and back, which shows that the folders found are the ones used.
 */
import { mkdirSync, renameSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { pipelineConfigText } from '#host/launcher/pipelineConfig.ts'
import { runMasterPipeline } from './masterPipeline.ts'
import { checkReadiness } from './readiness/checkReadiness.ts'
import { rollBack } from './rollBack.ts'
import { createTestServer } from './testServer.ts'
import { openWorkspace } from './workspace.ts'

test.each(['', 'Client', 'José & 100% Käse', '%TEMP%'])('the client in "%s" is found again', name => {
  const server = createTestServer()
  const clientRoot = name && join(server.folder, name)
  const config = pipelineConfigText({ ...server, mergeTool: '', clientRoot })
  // Turns each UTF-8 byte into one character, so é, the bytes C3 A9, becomes two. The file has to
  // hold those bytes, because readConfig decodes it as UTF-8.
  server.change({ 'i2401-bin-server-develop/tm-config.bat': Buffer.from(config).toString('latin1') })
  // Without a second argument openWorkspace reads the client from the configuration.
  expect(openWorkspace(server.ouroRoot).areas.client).toBe(clientRoot || join(server.ouroRoot, 'Client'))
})

test('a build folder of another version is found, and a power goes there and back, though a list of the game is missing', async () => {
  const server = createTestServer()
  server.setBinner()
  const { ouroRoot, creationsRoot } = server
  const bin = 'i2500-bin-server-release'
  renameSync(server.binRoot, join(ouroRoot, bin))
  rmSync(join(ouroRoot, bin, 'bin/localdata/data/Defs/TrackedSalvage.def'))
  // Taken after the folder is renamed and the list removed, so the rollback is measured against
  // this state and not the original server.
  const before = server.look()

  expect(await checkReadiness({ ouroRoot, suite: 'powerset, currency' })).toMatchObject({
    status: 'READY',
    humanSummary: expect.stringMatching(/trial content of: Currency\. All else can be deployed\.$/),
  })
  const file = 'data/defs/powers/Blaster_Ranged_Tide.powers'
  server.exportFiles({ [`a/${file}`]: 'Power Blaster_Ranged.Tide.Wave\n{\n\tName "Wave"\n}\n' })
  const { status, binnerResult } = await runMasterPipeline({ ouroRoot, creationsRoot })
  expect(status).toBe('DEPLOYED')
  expect(server.look()['Server/data/bin/powers.bin']).toContain('Tide.Wave')
  expect(await rollBack({ ouroRoot, backupDir: binnerResult.deploy.backupDir })).toMatchObject({ ok: true })
  expect(server.look()).toEqual(before)
})

test('of two other build folders none is chosen, and the user reads what is looked for', async () => {
  const { ouroRoot, binRoot } = createTestServer()
  renameSync(binRoot, join(ouroRoot, 'one'))
  // A folder with bin/localdata in it is enough to be a candidate, so "one" is no longer the only
  // choice.
  mkdirSync(join(ouroRoot, 'two/bin/localdata'), { recursive: true })
  const { humanSummary } = await checkReadiness({ ouroRoot, suite: 'npc' })
  expect(humanSummary).toMatch(/must be called i2401-bin-server-develop, or be the only folder/)
})
