/*
 * Deletes a quarantine folder and everything in it at the page's request. The folder has to lie
 * within the quarantine root derived from the approved Ouroboros folder, and has to pass the check
 * for writable paths, before anything is removed.
 */
import { rm } from 'node:fs/promises'
import { type Payload, answer, readText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import type { HostServices } from '../services.ts'
import { quarantineRootOf, requireInside } from './binWorkspace.ts'

export function quarantineHandlers({ security }: HostServices) {
  async function clearQuarantine(payload: Payload) {
    const sent = { ouroRoot: readText(payload.ouroRoot), quarantineRoot: readText(payload.quarantineRoot) }
    if (!sent.ouroRoot || !sent.quarantineRoot) throw new Error('Ouroboros folder and quarantine folder are required.')
    security.registerTrustedRoots(payload.trustedRoots)
    const ouroRoot = granted(security.assertPathAllowed(sent.ouroRoot, 'clear-quarantine-ouro-root')).path
    // This must come before the removal: being writable alone doesn't make a folder part of the
    // quarantine.
    requireInside(security, {
      parent: quarantineRootOf(ouroRoot),
      child: sent.quarantineRoot,
      operation: 'clear-quarantine',
      reason: 'Quarantine folder must be inside the configured Tessmark quarantine root.',
    })
    const { path } = granted(security.assertPathWritable(sent.quarantineRoot, 'clear-quarantine-folder'))
    // `force` lets a folder that is already gone count as cleared, and `recursive` is needed to
    // remove a folder at all.
    await rm(path, { recursive: true, force: true })
    return { path }
  }

  return { 'launcher:clear-quarantine': answer(clearQuarantine, 'Unable to clear quarantine folder.') }
}
