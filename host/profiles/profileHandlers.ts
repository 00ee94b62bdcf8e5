/*
 * Answers requests to choose, read, change, export and delete profiles. A request that names a
 * profile folder first has its trusted roots registered, then its folder checked, then any
 * relative path, and only then does `profileFolder.ts` touch the disk. A failed check throws,
 * which ends the request, and `answer` turns that into an error answer. The handlers keep no state
 * between requests; the approved roots are held by `security`.
 */
import type { HandlersOf } from '#bridge/call.ts'
import type { ProfileChannels } from '#bridge/serverContentChannels.ts'
import { type Payload, answer, readText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import type { HostServices } from '../services.ts'
import {
  assertProfile,
  deleteProfile,
  listChangeNames,
  readJsonFile,
  removeFile,
  writeExportTree,
  writeJsonFile,
} from './profileFolder.ts'
import { type ProfileOperation, refuse, resolveProfileJsonPath, withSlashes } from './profilePaths.ts'

/**
 * The scope becomes part of an error text, as in `Path is outside approved roots for
 * server-content-read.`, so changing one changes what the user reads and what the tests expect.
 */
const READ = { scope: 'server-content-read', denial: 'server-content-read-json' }
const WRITE = { scope: 'server-content-write', denial: 'server-content-write-json' }
const DELETE = { scope: 'server-content-delete', denial: 'server-content-delete-file' }
const LIST = { scope: 'server-content-list', denial: 'server-content-list-json' }
const EXPORT = { scope: 'server-content-export', denial: 'server-content-write-export' }

export function profileHandlers({ security, shell }: HostServices): HandlersOf<ProfileChannels> {
  // The roots are registered before the folder is returned, because both callers check it against
  // the approved roots at once. A blank `folderPath` is refused here.
  function sentFolder(payload: Payload): string {
    security.registerTrustedRoots(payload.trustedRoots)
    const folder = readText(payload.folderPath)
    if (!folder) throw new Error('folderPath is required.')
    return folder
  }

  // Despite its name this doesn't look for a `profile.json`; it only checks that the folder may be
  // accessed. `assertProfile` does the other part.
  const assertProfileFolder = (payload: Payload, operation: string) =>
    granted(security.assertPathAllowed(sentFolder(payload), operation)).path

  // For requests that write or remove something: it asks for a writable folder, not just an
  // allowed one.
  const changedFolder = (payload: Payload, operation: string) =>
    granted(security.assertPathWritable(sentFolder(payload), operation)).path

  /** Everything but `profile.json` itself belongs to a profile that exists. */
  async function resolveProfileFile(folder: string, { relPath }: Payload, operation: ProfileOperation) {
    // The name is checked first, so a forbidden path gets its own message whether or not the
    // profile exists.
    const path = resolveProfileJsonPath(security, folder, relPath, operation)
    // Writing `profile.json` is what creates a profile, and reading it in a new folder answers
    // null. Demanding it here would make both impossible.
    if (withSlashes(relPath) !== 'profile.json') await assertProfile(folder)
    return path
  }

  return {
    'server-content:choose-folder': answer(async ({ defaultPath }) => {
      const folderPath = await shell.chooseFolder({
        title: 'Choose a Server Content Studio profile folder',
        defaultPath: readText(defaultPath) || undefined,
        canCreate: true,
      })
      // Approves the choice at once, so that later requests for this folder can pass the check.
      security.registerTrustedPath(folderPath)
      return { folderPath }
    }, 'Unable to open the folder picker.'),

    'server-content:read-json': answer(async payload => {
      const folder = assertProfileFolder(payload, READ.scope)
      return { data: await readJsonFile(await resolveProfileFile(folder, payload, READ)) }
    }, 'Profile file could not be read.'),

    'server-content:write-json': answer(async payload => {
      const folder = changedFolder(payload, WRITE.scope)
      // The path is resolved before `writeJsonFile` starts, so a refused request creates no
      // folder.
      await writeJsonFile(await resolveProfileFile(folder, payload, WRITE), payload.data)
    }, 'Profile file could not be written.'),

    'server-content:delete-file': answer(async payload => {
      const folder = changedFolder(payload, DELETE.scope)
      // `resolveProfileFile` would accept `profile.json` too, so that is ruled out here. A path
      // such as `changes/../profile.json` gets past this prefix and is refused there.
      if (!withSlashes(payload.relPath).startsWith('changes/')) {
        refuse(security, DELETE.denial, payload.relPath, 'Only files under changes/ may be deleted.')
      }
      // A record that is already gone counts as deleted.
      await removeFile(await resolveProfileFile(folder, payload, DELETE))
    }, 'Change record could not be deleted.'),

    'server-content:list-json': answer(async payload => {
      const folder = assertProfileFolder(payload, LIST.scope)
      if (withSlashes(payload.dirPath) !== 'changes') {
        refuse(security, LIST.denial, payload.dirPath, 'Only the changes/ directory may be listed.')
      }
      // From here on the fixed name is used, not the text that was sent. If the folder doesn't
      // exist yet, the list is empty.
      const changes = granted(security.resolveChildPath(folder, 'changes', LIST.denial, LIST.scope)).path
      await assertProfile(folder)
      return { fileNames: await listChangeNames(changes) }
    }, 'Profile changes could not be listed.'),

    'server-content:write-export': answer(async payload => {
      const folder = changedFolder(payload, EXPORT.scope)
      await assertProfile(folder)
      // Anything but an array counts as no files: an earlier export is then removed and nothing
      // takes its place.
      const files: readonly unknown[] = Array.isArray(payload.files) ? payload.files : []
      // Each path is checked when its turn comes, after the old export is gone, so a refusal
      // leaves the files before it on disk.
      await writeExportTree(
        folder,
        files,
        (exportFolder, relativePath) =>
          granted(security.resolveWrittenFile(exportFolder, relativePath, EXPORT.denial, EXPORT.scope)).path,
      )
      return { written: files.length }
    }, 'Export fragments could not be written.'),

    'server-content:delete-profile': answer(
      async payload => ({ kept: await deleteProfile(changedFolder(payload, 'server-content-delete-profile')) }),
      'Profile could not be deleted.',
    ),
  }
}
