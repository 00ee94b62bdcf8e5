import { issueToMarkdown } from '#bridge/issueMarkdown.ts'
import type { AttachmentPayload, StoredIssue, SupportIssue } from '#bridge/supportIssue.ts'
import { download, downloadAsJSON } from '#ui/data/download.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { localStore } from '#ui/data/localStore.ts'
import { timeInFileName } from './diagnosticsPackage.ts'

const TRANSPORT_KEY = 'tm-support-transport-type'
const INBOX_KEY = 'tm-support-inbox-path'

interface Filed {
  ok: true
  issue: SupportIssue | StoredIssue
  /** Set if the issue was downloaded as two files, because there is no host to save it. */
  downloaded?: true
  /** The folder that the issue was saved to, if it isn't the default inbox. */
  inboxRoot?: string
}

interface NotFiled {
  ok: false
  error: string
}

export type TransportResult = (Filed | NotFiled) & {
  transport: 'local' | 'http' | 'disabled'
  /** Why the chosen transport failed. The issue was saved locally instead. */
  refusal?: string
}

type Attachments = readonly AttachmentPayload[]

interface Transport {
  type: TransportResult['transport']
  submit: (issue: SupportIssue, attachments: Attachments) => Promise<TransportResult>
}

export const getSupportInboxPath = () => localStore.read(INBOX_KEY)

/**
 * Saves an issue to the inbox that the user has set, or to the default one if that fails. A plain browser downloads it.
 */
export async function saveIssueLocally(issue: SupportIssue, attachments: Attachments = []): Promise<Filed | NotFiled> {
  const host = hostBridge()?.supportHub
  if (!host) return downloadIssue(issue)

  const inboxRoot = getSupportInboxPath()?.trim()
  const filed = inboxRoot && (await host.writeIssue({ issue, attachments, inboxRoot }))
  return filed && filed.ok ? { ...filed, inboxRoot } : host.writeIssue({ issue, attachments })
}

function downloadIssue(issue: SupportIssue): Filed {
  const name = issue.id || `issue-${timeInFileName(issue.createdAt)}`
  downloadAsJSON(issue, `${name}.json`)
  download(issueToMarkdown(issue), `${name}.md`, 'text/markdown')
  return { ok: true, issue, downloaded: true }
}

export const localTransport: Transport = {
  type: 'local',
  submit: async (issue, attachments) => ({ ...(await saveIssueLocally(issue, attachments)), transport: 'local' }),
}

/** Lets the host post the issue, because only the host knows the address. Attachments are not sent. */
export const httpTransport: Transport = {
  type: 'http',
  async submit(issue) {
    const sent = await hostBridge()?.supportHub.postIssue({ issue })
    if (sent?.ok) return { ok: true, issue, transport: 'http' }
    return { ok: false, error: sent?.error ?? 'Only the desktop program can post an issue.', transport: 'http' }
  },
}

export const disabledTransport: Transport = {
  type: 'disabled',
  submit: async () => ({
    ok: false,
    transport: 'disabled',
    error: 'Report submission is disabled. Enable a transport in settings or use local outbox.',
  }),
}

export const SUPPORT_TRANSPORTS: ReadonlyMap<string, Transport> = new Map([
  ['local', localTransport],
  ['discord', localTransport],
  ['http', httpTransport],
  ['disabled', disabledTransport],
])

/** Returns the transport that the user has chosen. An unknown name stands for the local one. */
export const getTransport = (type = localStore.read(TRANSPORT_KEY)) =>
  SUPPORT_TRANSPORTS.get(type ?? '') ?? localTransport

/** Submits an issue. If the chosen transport fails, the issue is saved locally. */
export async function submitIssue(issue: SupportIssue, attachments: Attachments = []): Promise<TransportResult> {
  const transport = getTransport()
  const result = await transport.submit(issue, attachments)
  if (result.ok || transport === localTransport) return result

  console.warn(`[support transport] ${transport.type} failed, falling back to local outbox.`, result.error)
  return { ...(await localTransport.submit(issue, attachments)), refusal: result.error }
}
