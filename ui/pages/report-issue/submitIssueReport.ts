/*
 * Carries a filled-in report form through to a toast that tells the user what became of it.
 * Diagnostics are packed first if wanted, then the issue is built and handed to the chosen
 * transport, and the result decides the wording. Errors end in a toast and a false return value,
 * so the caller needs no error handling of its own.
 */
import { toast } from 'sonner'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import { buildDiagnosticsPackage } from './diagnosticsPackage.ts'
import { issueOf, type ReportIssueForm } from './issueForm.ts'
import { submitIssue, type TransportResult } from './transports.ts'

/** Long enough to read where a report went, and to open that folder. */
const OUTCOME_DURATION_MS = 12_000

/** Submits the form and tells the user whether that worked. Returns whether the report was saved or sent. */
export async function submitIssueReport(form: ReportIssueForm): Promise<boolean> {
  try {
    // Undefined means either that the user wanted no diagnostics or that packing failed; both go
    // on without an attachment.
    const diagnostics = form.includeDiagnostics ? await packDiagnostics() : undefined
    const listed = diagnostics && {
      fileName: diagnostics.fileName,
      relativePath: diagnostics.fileName,
      sizeBytes: diagnostics.sizeBytes,
      mimeType: 'application/zip',
    }
    // The issue itself only lists the file; its content travels separately in this payload.
    const sent = diagnostics && { fileName: diagnostics.fileName, dataBase64: diagnostics.dataBase64 }
    const result = await submitIssue(issueOf(form, listed ? [listed] : []), sent ? [sent] : [])
    tellOutcome(result)
    return result.ok
  } catch (error) {
    toast.error('Unexpected error while submitting.', { description: messageOf(error) })
    return false
  }
}

/** Returns undefined if that fails, because a report without diagnostics is still useful. */
async function packDiagnostics() {
  try {
    // The await matters: without it a rejection would skip this catch and abort the whole
    // submission.
    return await buildDiagnosticsPackage()
  } catch (error) {
    toast.error('Could not build diagnostics package.', { description: messageOf(error) })
    return undefined
  }
}

function tellOutcome(result: TransportResult) {
  if (!result.ok) return toast.error('Failed to submit issue.', { description: result.error })

  const { id } = result.issue
  // With no endpoint, the http transport ends as "Issue TM-2026-0001 submitted via local." and "No
  // endpoint. Saved to the local support inbox." The replacement adds a full stop only where the
  // refusal lacks one.
  return toast.success(`Issue ${id ? `${id} ` : ''}submitted via ${result.transport}.`, {
    description: [result.refusal?.replace(/\.?$/, '.'), describeDestination(result)].filter(Boolean).join(' '),
    duration: OUTCOME_DURATION_MS,
    ...(result.transport === 'local' &&
      !result.downloaded && { action: { label: 'Open inbox', onClick: () => void openInbox(result.inboxRoot) } }),
  })
}

function describeDestination(result: TransportResult & { ok: true }): string {
  // Comes first because a downloaded issue also carries the transport "local".
  if (result.downloaded) return 'Your report was downloaded as JSON/Markdown.'
  if (result.transport === 'http') return 'It went to your support endpoint. No copy stays on this machine.'
  return `Saved to ${result.inboxRoot ?? 'the local support inbox'}.`
}

async function openInbox(inboxRoot?: string) {
  const opened = await hostBridge()?.supportHub.openInboxFolder({ inboxRoot })
  if (opened && !opened.ok) toast.error('The inbox could not be opened.', { description: opened.error })
}
