import type { HandlersOf } from '#bridge/call.ts'
import type { SupportChannels } from '#bridge/supportChannels.ts'
import { type Payload, answer, readPayload, readText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import { openWithSystem } from '../launcher/openWithSystem.ts'
import { pickPath } from '../pickPath.ts'
import type { HostServices } from '../services.ts'
import { findInbox, getDefaultInboxPath, openInbox } from './callInbox.ts'
import { ensureInboxStructure, writeIssue } from './issueInbox.ts'
import { postIssue } from './postIssue.ts'

export function issueHandlers(services: HostServices): HandlersOf<SupportChannels> {
  const { security, shell } = services

  /** The attachment with its file's path checked. */
  function checkAttachment(attachment: Payload): Payload {
    const sourcePath = readText(attachment.sourcePath)
    if (!sourcePath) return attachment
    return {
      ...attachment,
      sourcePath: granted(security.assertPathAllowed(sourcePath, 'support-attachment-read')).path,
    }
  }

  return {
    'support:get-default-inbox-path': answer(
      async () => ({ path: getDefaultInboxPath(shell.userDataFolder) }),
      'No support inbox root available.',
    ),

    'support:pick-inbox-folder': input => {
      const defaultPath = readText(readPayload(input).defaultPath) || undefined
      return pickPath(services, () => shell.chooseFolder({ defaultPath }))
    },

    'support:write-issue': answer(async payload => {
      const inbox = openInbox(services, findInbox(services, payload), 'support-write')
      const attachments = Array.isArray(payload.attachments)
        ? payload.attachments.map(readPayload).map(checkAttachment)
        : []
      const { issue, issueFolder } = await writeIssue(inbox, readPayload(payload.issue), { attachments })
      return { issue, issueFolder }
    }, 'Unable to write issue.'),

    'support:open-inbox-folder': answer(async payload => {
      const inbox = openInbox(services, findInbox(services, payload), 'support-open')
      await ensureInboxStructure(inbox)
      await openWithSystem(services, inbox)
    }, 'Unable to open inbox folder.'),

    'support:post-issue': answer(
      payload => postIssue(readPayload(payload.issue), process.env.TESSMARK_SUPPORT_ENDPOINT),
      'Unable to post issue.',
    ),
  }
}
