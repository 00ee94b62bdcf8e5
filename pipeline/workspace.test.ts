import { join } from 'node:path'
import { expect, test } from 'vitest'
import { pipelineConfigText } from '#host/launcher/pipelineConfig.ts'
import { createTestServer } from './testServer.ts'
import { openWorkspace } from './workspace.ts'

test.each(['', 'Client', 'José & 100% Käse', '%TEMP%'])('the client in "%s" is found again', name => {
  const server = createTestServer()
  const clientRoot = name && join(server.folder, name)
  const config = pipelineConfigText({ ...server, mergeTool: '', clientRoot })
  server.change({ 'i2401-bin-server-develop/tm-config.bat': Buffer.from(config).toString('latin1') })
  expect(openWorkspace(server.ouroRoot).areas.client).toBe(clientRoot || join(server.ouroRoot, 'Client'))
})
