/*
 * Answers the page's requests to scan, pick, open, check and create folders. Where a path must lie
 * inside the approved roots, the roots from the payload are registered first, then the path is
 * checked, and the path that the check returns is the one used on disk. Most refusals are thrown
 * and become failed answers in `answer`; `pathExists` builds its results itself, because they also
 * carry `exists` and `type`.
 */
import { mkdir, stat } from 'node:fs/promises'
import type { PathCheckResult } from '#bridge/launcherChannels.ts'
import { type Payload, answer, messageOf, readPayload, readText, requireText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import { pickPath } from '../pickPath.ts'
import type { HostServices } from '../services.ts'
import { errorCode } from '../writeFile.ts'
import { kindOfEntry } from './evidence.ts'
import { readMaxDepth } from './folderWalk.ts'
import { openWithSystem } from './openWithSystem.ts'
import { smartScan } from './smartScan.ts'

export function folderHandlers(services: HostServices) {
  const { security, shell } = services

  async function scan(payload: Payload) {
    const rootPath = requireText(readText(payload.rootPath), 'Root path is required.')
    security.registerTrustedRoot(rootPath)
    // A depth that isn't a number, or none at all, means 3.
    return smartScan(rootPath, readMaxDepth(payload.maxDepth, 3))
  }

  // Not wrapped in `answer`, since the page expects the bare path, or null for a cancelled dialog.
  function pickDirectory(input: unknown): Promise<string | null> {
    const defaultPath = readText(readPayload(input).defaultPath)
    return pickPath(services, () => shell.chooseFolder(defaultPath ? { defaultPath } : {}))
  }

  async function openPath(payload: Payload) {
    security.registerTrustedRoots(payload.trustedRoots)
    const sent = requireText(readText(payload.path), 'Path is required.')
    const { path } = granted(security.assertPathAllowed(sent, 'open-path'))
    await openWithSystem(services, path)
  }

  async function pathExists(input: unknown): Promise<PathCheckResult> {
    const payload = readPayload(input)
    security.registerTrustedRoots(payload.trustedRoots)
    const sent = readText(payload.path)
    if (!sent) return { ok: false, exists: false, type: 'missing', error: 'Path is required.' }
    const scoped = security.assertPathAllowed(sent, 'path-exists')
    if (!scoped.ok) return { ok: false, exists: false, type: 'denied', error: scoped.error }
    try {
      return { ok: true, exists: true, type: kindOfEntry(await stat(scoped.path)) }
    } catch (error) {
      // Absence is a successful check. ENOTDIR belongs to it: it comes when a part of the path
      // before the last is a file, as in `file.txt/sub`.
      if (['ENOENT', 'ENOTDIR'].includes(errorCode(error))) return { ok: true, exists: false, type: 'missing' }
      return { ok: false, exists: false, type: 'unknown', error: messageOf(error, 'Path check failed.') }
    }
  }

  async function createFolder(payload: Payload) {
    security.registerTrustedRoots(payload.trustedRoots)
    const sent = requireText(readText(payload.path), 'Folder path is required.')
    const { path } = granted(security.assertPathWritable(sent, 'create-folder-confirmed'))
    // Also makes missing parents, and accepts a folder that already exists.
    await mkdir(path, { recursive: true })
    return { path }
  }

  return {
    'launcher:smart-scan': answer(scan, 'Smart Scan failed.'),
    'launcher:pick-directory': pickDirectory,
    'launcher:open-path': answer(openPath, 'Path does not exist or is inaccessible.'),
    'launcher:path-exists': pathExists,
    'launcher:create-folder-confirmed': answer(createFolder, 'Failed to create folder.'),
  }
}
