/*
 * Answers the calls with which a developer works through the support inbox: listing, reading and
 * moving issues, and writing drafts. The handlers find the inbox of the call, check their required
 * fields and have openInbox approve and check the folders before they touch a file. Errors are
 * thrown inside answer, which is also given a fallback text.
 */
import { mkdir } from 'node:fs/promises'
import { join } from 'node:path'
import type { HandlersOf } from '#bridge/call.ts'
import type { SupportDeveloperChannels } from '#bridge/supportChannels.ts'
import { answer, readText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import type { HostServices } from '../services.ts'
import { writeFileWhole } from '../writeFile.ts'
import { findInbox, openInbox } from './callInbox.ts'
import { RELEASE_NOTES_FOLDER, TRIAGE_FOLDER } from './issueFolders.ts'
import { listIssues, moveIssue, readIssue } from './issueInbox.ts'

export function issueDeveloperHandlers(services: HostServices): HandlersOf<SupportDeveloperChannels> {
  const { security } = services

  // Makes the handler for both kinds of draft, which differ only in folder, operation name and
  // fallback.
  const writeDraft = (folderName: string, operation: string, fallback: string) =>
    answer(async payload => {
      const inbox = findInbox(services, payload)
      const fileName = readText(payload.fileName)
      // Content made of blanks alone passes, and it is written unchanged.
      if (!inbox || !fileName || typeof payload.content !== 'string' || !payload.content) {
        throw new Error('Inbox root, file name, and content are required.')
      }
      // openInbox has to come first: it approves the inbox, and resolveWrittenFile refuses what
      // lies outside the approved folders.
      const folder = join(openInbox(services, inbox, operation), folderName)
      const { path } = granted(security.resolveWrittenFile(folder, fileName, operation))
      // Made only after the file name has passed, so a refused name leaves no new folder.
      await mkdir(folder, { recursive: true })
      await writeFileWhole(path, payload.content)
      return { path }
    }, fallback)

  return {
    'support:list-issues': answer(async payload => {
      const inbox = openInbox(services, findInbox(services, payload), 'support-list')
      return { issues: await listIssues(inbox) }
    }, 'Unable to list issues.'),

    'support:read-issue': answer(async payload => {
      const [inbox, id] = [findInbox(services, payload), readText(payload.issueId)]
      if (!inbox || !id) throw new Error('Inbox root and issue ID are required.')
      // With the id, openInbox checks the issue's folder under each status, as the issue may be in
      // any of them. An id in the wrong form adds no path; only the status folders are checked
      // then.
      const found = await readIssue(openInbox(services, inbox, 'support-read', id), id)
      if (!found) throw new Error('Issue not found.')
      return found
    }, 'Unable to read issue.'),

    'support:move-issue': answer(async payload => {
      const [inbox, id, toStatus] = [
        findInbox(services, payload),
        readText(payload.issueId),
        readText(payload.toStatus),
      ]
      if (!inbox || !id || !toStatus) throw new Error('Inbox root, issue ID, and target status are required.')
      // The status is passed on as plain text, so moveIssue has to deal with an unknown one.
      return { issue: await moveIssue(openInbox(services, inbox, 'support-move', id), id, toStatus) }
    }, 'Unable to move issue.'),

    'support:write-fix-pack': writeDraft(TRIAGE_FOLDER, 'support-write-fix-pack', 'Unable to write fix pack.'),
    'support:write-release-notes': writeDraft(
      RELEASE_NOTES_FOLDER,
      'support-write-release-notes',
      'Unable to write release notes draft.',
    ),
  }
}
