import { mkdir, rename } from 'node:fs/promises'
import { join } from 'node:path'
import { type IssueRecord, issueToMarkdown } from '#bridge/issueMarkdown.ts'
import { ISSUE_STATUSES, type IssueStatus, type StoredIssue } from '#bridge/supportIssue.ts'
import { type Payload, readPayload } from '../answer.ts'
import { scanFolder } from '../listFolder.ts'
import { readTextFile } from '../readFile.ts'
import { errorCode, writeFileWhole } from '../writeFile.ts'
import { type AttachmentResult, writeAttachments } from './attachments.ts'
import {
  RELEASE_NOTES_FOLDER,
  isIssueId,
  isIssueStatus,
  nextIssueId,
  parseIssueId,
  resolveIssueFolder,
  statusFolder,
} from './issueFolders.ts'

export async function ensureInboxStructure(inbox: string): Promise<void> {
  const folders = [...ISSUE_STATUSES.map(status => statusFolder(inbox, status)), join(inbox, RELEASE_NOTES_FOLDER)]
  for (const folder of folders) await mkdir(folder, { recursive: true })
}

/** The issue folders of a status; a status folder that can't be listed has none. */
async function listIssueFolders(inbox: string, status: IssueStatus): Promise<string[]> {
  const entries = (await scanFolder(statusFolder(inbox, status))) ?? []
  return entries.filter(entry => entry.isDirectory()).map(entry => entry.name)
}

export async function getNextIssueId(inbox: string): Promise<string> {
  const taken = await Promise.all(ISSUE_STATUSES.map(status => listIssueFolders(inbox, status)))
  return nextIssueId(taken.flat(), new Date().getFullYear())
}

async function writeRecord(folder: string, issue: IssueRecord): Promise<void> {
  await writeFileWhole(join(folder, 'issue.json'), JSON.stringify(issue, null, 2))
  await writeFileWhole(join(folder, 'issue.md'), issueToMarkdown(issue))
}

/** Makes the folder of a new issue. Checking and making it is one step, so that two issues never share one. */
async function claimIssueFolder(folder: string, id: string): Promise<void> {
  try {
    await mkdir(folder)
  } catch (error) {
    if (errorCode(error) === 'EEXIST') throw new Error(`Issue folder already exists: ${id}`, { cause: error })
    throw error
  }
}

function readStatus(value: unknown): IssueStatus {
  const status = value || 'incoming'
  if (isIssueStatus(status)) return status
  throw new Error(`Invalid status: ${typeof status === 'string' ? status : JSON.stringify(status)}`)
}

const presentText = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

export interface WrittenIssue {
  issue: StoredIssue
  issueFolder: string
  attachmentResults: AttachmentResult[]
}

/** Files an issue under its own status, with the next free id unless it brings one. */
export async function writeIssue(
  inbox: string,
  record: Payload,
  { attachments = [] }: { attachments?: readonly unknown[] } = {},
): Promise<WrittenIssue> {
  if (!inbox) throw new Error('Inbox root is required.')
  if (record.id && !isIssueId(record.id)) throw new Error('Issue ID must match the TM-YYYY-NNNN format.')
  const status = readStatus(record.status)
  await ensureInboxStructure(inbox)

  const id = isIssueId(record.id) ? record.id : await getNextIssueId(inbox)
  const issueFolder = resolveIssueFolder(inbox, status, id)
  const now = new Date().toISOString()
  const issue: StoredIssue = { ...record, id, status, createdAt: presentText(record.createdAt) ?? now }

  await claimIssueFolder(issueFolder, id)
  await mkdir(join(issueFolder, 'attachments'))
  await writeRecord(issueFolder, issue)
  const provenance = [
    `Source: ${presentText(issue.source) ?? 'app'}`,
    `Created: ${issue.createdAt}`,
    `Imported: ${now}`,
  ]
  await writeFileWhole(join(issueFolder, 'source.txt'), provenance.map(line => `${line}\n`).join(''))
  const attachmentResults = await writeAttachments(join(issueFolder, 'attachments'), attachments)
  return { issue, issueFolder, attachmentResults }
}

async function readRecord(folder: string): Promise<IssueRecord | undefined> {
  try {
    const parsed: unknown = JSON.parse(await readTextFile(join(folder, 'issue.json')))
    return readPayload(parsed)
  } catch (error) {
    if (errorCode(error) === 'ENOENT') return undefined
    throw error
  }
}

/** Reads an issue from the first status folder that has it. */
export async function readIssue(
  inbox: string,
  id: unknown,
): Promise<{ issue: IssueRecord; status: IssueStatus } | undefined> {
  if (!isIssueId(id)) return undefined
  for (const status of ISSUE_STATUSES) {
    const issue = await readRecord(resolveIssueFolder(inbox, status, id))
    if (issue) return { issue, status }
  }
  return undefined
}

async function listStatus(inbox: string, status: IssueStatus): Promise<IssueRecord[]> {
  const issues: IssueRecord[] = []
  for (const id of await listIssueFolders(inbox, status)) {
    const found = await readIssue(inbox, id)
    if (found) issues.push(found.issue)
  }
  return issues
}

export async function listIssues(inbox: string): Promise<Record<IssueStatus, IssueRecord[]>> {
  return {
    incoming: await listStatus(inbox, 'incoming'),
    triage: await listStatus(inbox, 'triage'),
    in_progress: await listStatus(inbox, 'in_progress'),
    fixed: await listStatus(inbox, 'fixed'),
    rejected: await listStatus(inbox, 'rejected'),
    needs_more_info: await listStatus(inbox, 'needs_more_info'),
    archived: await listStatus(inbox, 'archived'),
  }
}

export async function moveIssue(inbox: string, id: string, toStatus: string): Promise<IssueRecord> {
  if (!parseIssueId(id)) throw new Error(`Invalid issue ID: ${id}`)
  if (!isIssueStatus(toStatus)) throw new Error(`Invalid status: ${toStatus}`)
  const found = await readIssue(inbox, id)
  if (!found) throw new Error(`Issue not found: ${id}`)

  const folder = resolveIssueFolder(inbox, toStatus, id)
  await mkdir(statusFolder(inbox, toStatus), { recursive: true })
  await rename(resolveIssueFolder(inbox, found.status, id), folder)
  const issue = { ...found.issue, status: toStatus }
  await writeRecord(folder, issue)
  return issue
}
