/*
 * Types the calls that file a support issue and, in a group of their own, those that work through
 * the inbox. An issue goes in with any of its fields left out and comes back stored, with an id
 * and a status. The developer calls then find it by that id, so they depend on what
 * `support:write-issue` answers or the listing shows.
 */
import type { Call, FolderPick } from './call.ts'
import type { IssueRecord } from './issueMarkdown.ts'
import type { AttachmentPayload, IssueStatus, StoredIssue, SupportIssue } from './supportIssue.ts'

/** An inbox other than the default one. */
interface Inbox {
  inboxRoot?: string
}

/**
 * Both writers get their text finished in `content` and answer only where it was put.
 */
interface InboxFile extends Inbox {
  fileName: string
  content: string
}

export interface SupportChannels {
  'support:get-default-inbox-path': Call<undefined, { path: string | null }>
  'support:pick-inbox-folder': { takes: FolderPick | undefined; gives: string | null }
  'support:write-issue': Call<
    Inbox & { issue: Partial<SupportIssue>; attachments?: readonly AttachmentPayload[] },
    { issue: StoredIssue; issueFolder: string }
  >
  'support:open-inbox-folder': Call<Inbox | undefined>
  /** Sends an issue to the address that the user has named for the host, which the page never learns. */
  'support:post-issue': Call<{ issue: Partial<SupportIssue> }>
}

/**
 * The `Record` demands a list for each status, so a status without issues needs an empty array,
 * not a missing key. A move names only the id and the target; the present status isn't part of the
 * request.
 */
export interface SupportDeveloperChannels {
  'support:list-issues': Call<Inbox | undefined, { issues: Record<IssueStatus, IssueRecord[]> }>
  'support:read-issue': Call<Inbox & { issueId: string }, { issue: IssueRecord; status: IssueStatus }>
  'support:move-issue': Call<Inbox & { issueId: string; toStatus: IssueStatus }, { issue: IssueRecord }>
  'support:write-fix-pack': Call<InboxFile, { path: string }>
  'support:write-release-notes': Call<InboxFile, { path: string }>
}

/**
 * Checked against `SupportChannels` alone: a developer channel entered here doesn't compile.
 */
export const SUPPORT_METHODS = {
  getDefaultInboxPath: 'support:get-default-inbox-path',
  pickInboxFolder: 'support:pick-inbox-folder',
  writeIssue: 'support:write-issue',
  openInboxFolder: 'support:open-inbox-folder',
  postIssue: 'support:post-issue',
} as const satisfies Record<string, keyof SupportChannels>

export const SUPPORT_DEVELOPER_METHODS = {
  listIssues: 'support:list-issues',
  readIssue: 'support:read-issue',
  moveIssue: 'support:move-issue',
  writeFixPack: 'support:write-fix-pack',
  writeReleaseNotes: 'support:write-release-notes',
} as const satisfies Record<string, keyof SupportDeveloperChannels>
