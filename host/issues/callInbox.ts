import { join } from 'node:path'
import { ISSUE_STATUSES } from '#bridge/supportIssue.ts'
import { type Payload, readText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import type { HostServices } from '../services.ts'
import { RELEASE_NOTES_FOLDER, isIssueId, resolveIssueFolder, statusFolder } from './issueFolders.ts'

export function getDefaultInboxPath(userDataFolder: string): string | null {
  return userDataFolder ? join(userDataFolder, 'Tessmark Support Inbox') : null
}

/** The inbox that a call names, or the default one; empty when there is neither. */
export const findInbox = ({ shell }: HostServices, payload: Payload): string =>
  readText(payload.inboxRoot) || (getDefaultInboxPath(shell.userDataFolder) ?? '')

/** Approves the inbox and checks it, with the folders in it that the call will use. */
export function openInbox({ security }: HostServices, inbox: string, operation: string, issueId?: unknown): string {
  if (!inbox) throw new Error('No support inbox root available.')
  security.registerTrustedRoot(inbox)
  const { path } = granted(security.assertPathWritable(inbox, operation))
  const folders = ISSUE_STATUSES.map(status =>
    isIssueId(issueId) ? resolveIssueFolder(path, status, issueId) : statusFolder(path, status),
  )
  for (const folder of [...folders, join(path, RELEASE_NOTES_FOLDER)]) {
    granted(security.assertPathWritable(folder, operation))
  }
  return path
}
