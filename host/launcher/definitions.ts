/*
 * Serves the channel that takes a server's definitions into a folder below the user's data. The
 * bundled adapter script does the reading, and its report decides on success. The target is fixed
 * here, so an `into` in the payload has no effect.
 */
import { type Payload, requireText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import { replaceFolder } from '../replaceFolder.ts'
import type { HostServices } from '../services.ts'
import { definitionsFolder } from '../shell/places.ts'
import { clientArguments, readFolder } from './binWorkspace.ts'
import { runScript, saysOk, scriptAnswer } from './scriptRun.ts'

export function definitionHandlers({ shell, security }: HostServices) {
  const into = definitionsFolder(shell.userDataFolder)

  async function takeDefinitions(payload: Payload) {
    // An empty name is no mistake: it calls `replaceFolder` without a source, and no script
    // starts.
    if (payload.folder === '') {
      await replaceFolder(into)
      return { ok: true }
    }
    const sent = requireText(readFolder(payload.folder), 'Name the folder of a server.')
    // Must come before the check, which refuses paths outside the registered roots.
    security.registerTrustedRoots(payload.trustedRoots)
    const folder = granted(security.assertPathAllowed(sent, 'take-definitions')).path
    const adapter = security.resolveBundledAppPath('scripts', 'ourodev-binner-adapter.mjs')
    const folders = ['--ouro-root', folder, ...clientArguments(security, payload), '--into', into]
    return runScript({
      command: [adapter, '--mode', 'take-definitions', ...folders, '--json'],
      succeeded: saysOk,
      notStarted: "The server's definitions could not be read.",
    })
  }

  return {
    'launcher:take-definitions': scriptAnswer(takeDefinitions, "The server's definitions could not be read."),
  }
}
