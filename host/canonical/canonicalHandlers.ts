/*
 * Serves the canonical channels from one of two readers: the shipped powers or those taken into
 * the user's data folder. The choice is made anew on each call by whether the taken folder exists,
 * so taking or removing definitions works without a restart.
 */
import { existsSync } from 'node:fs'
import { isAbsolute, join } from 'node:path'
import type { HandlersOf } from '#bridge/call.ts'
import type { CanonicalChannels } from '#bridge/serverContentChannels.ts'
import { answer, readText } from '../answer.ts'
import type { HostServices } from '../services.ts'
import { definitionsFolder } from '../shell/places.ts'
import { createCanonicalPowersReader } from './canonicalPowersReader.ts'

function readBareFileName(value: unknown): string {
  const name = readText(value)
  // `..` is refused anywhere in the name, so even `a..powers` fails, not just a step to a parent
  // folder.
  if (!name || /[\\/]|\.\./.test(name) || isAbsolute(name)) throw new Error('A bare canonical file name is required.')
  return name
}

export function canonicalHandlers({ shell, security }: HostServices): HandlersOf<CanonicalChannels> {
  // Made once and kept, because the reader holds on to its opened pack between calls. With
  // `isPackaged` set it ignores `devDir` and reads the pack.
  const shipped = createCanonicalPowersReader({
    devDir: security.resolveBundledAppPath('src', 'reference-data', 'data', 'Defs', 'powers'),
    isPackaged: shell.resourcesFolder !== undefined,
    resourcesPath: shell.resourcesFolder ?? security.resolveBundledAppPath('buildResources'),
  })
  const takenPowers = join(definitionsFolder(shell.userDataFolder), 'data', 'Defs', 'powers')
  const taken = createCanonicalPowersReader({ devDir: takenPowers })
  /** What was taken of the user's own server replaces the shipped powers as a whole. */
  const reader = () => (existsSync(takenPowers) ? taken : shipped)
  return {
    'server-content:read-canonical-file': answer(
      async ({ fileName }) => ({ text: await reader().readCanonicalPowersFile(readBareFileName(fileName)) }),
      'Canonical reference file could not be read.',
    ),
    'server-content:list-canonical-powersets': answer(
      async () => ({ fileNames: await reader().listCanonicalPowersetsFileNames() }),
      'Canonical reference folder could not be listed.',
    ),
  }
}
