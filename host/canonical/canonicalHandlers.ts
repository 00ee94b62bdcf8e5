import { isAbsolute } from 'node:path'
import type { HandlersOf } from '#bridge/call.ts'
import type { CanonicalChannels } from '#bridge/serverContentChannels.ts'
import { answer, readText } from '../answer.ts'
import type { HostServices } from '../services.ts'
import { createCanonicalPowersReader } from './canonicalPowersReader.ts'

function readBareFileName(value: unknown): string {
  const name = readText(value)
  if (!name || /[\\/]|\.\./.test(name) || isAbsolute(name)) throw new Error('A bare canonical file name is required.')
  return name
}

export function canonicalHandlers({ shell, security }: HostServices): HandlersOf<CanonicalChannels> {
  const reader = createCanonicalPowersReader({
    devDir: security.resolveBundledAppPath('src', 'reference-data', 'data', 'Defs', 'powers'),
    isPackaged: shell.resourcesFolder !== undefined,
    resourcesPath: shell.resourcesFolder ?? security.resolveBundledAppPath('buildResources'),
  })
  return {
    'server-content:read-canonical-file': answer(
      async ({ fileName }) => ({ text: await reader.readCanonicalPowersFile(readBareFileName(fileName)) }),
      'Canonical reference file could not be read.',
    ),
    'server-content:list-canonical-powersets': answer(
      async () => ({ fileNames: await reader.listCanonicalPowersetsFileNames() }),
      'Canonical reference folder could not be listed.',
    ),
  }
}
