/*
 * Gathers the handlers of all launcher channels in one object. The process registry is made once
 * and handed to the batch file, script and process handlers, so that what one of them starts can
 * be listed and stopped through another.
 */
import type { HandlersOf } from '#bridge/call.ts'
import type { LauncherChannels } from '#bridge/launcherChannels.ts'
import type { HostServices } from '../services.ts'
import { batchFileHandlers } from './batchFiles.ts'
import { definitionHandlers } from './definitions.ts'
import { folderHandlers } from './folders.ts'
import { mergeToolHandlers } from './mergeTool.ts'
import { pipelineConfigHandlers } from './pipelineConfig.ts'
import { pipelineScriptHandlers } from './pipelineScripts.ts'
import { createProcesses, processHandlers } from './processes.ts'
import { providerHandlers } from './providers.ts'
import { quarantineHandlers } from './quarantine.ts'
import { stagingHandlers } from './staging.ts'

export function launcherHandlers(services: HostServices): HandlersOf<LauncherChannels> {
  const processes = createProcesses(services)
  // Of two handlers for the same channel, the later spread would silently replace the earlier one,
  // so every channel belongs in one group only.
  return {
    ...folderHandlers(services),
    ...batchFileHandlers(services, processes),
    ...pipelineScriptHandlers(services, processes),
    ...processHandlers(processes),
    ...pipelineConfigHandlers(services),
    ...mergeToolHandlers(services),
    ...definitionHandlers(services),
    ...quarantineHandlers(services),
    ...providerHandlers(services),
    ...stagingHandlers(services),
  }
}
