import { messageOf } from '../answer.ts'
import { errorCode } from '../writeFile.ts'

const TIME_LIMIT_MS = 15_000

function readEndpoint(setting: string): URL {
  const address = URL.canParse(setting) ? new URL(setting) : undefined
  if (address?.protocol !== 'https:' || address.username || address.password) {
    throw new Error('The endpoint must be an https address without a login.')
  }
  return address
}

/** The reason for a failed request. For a refused connection it is in the cause of the error. */
function reasonOf(error: unknown): string {
  const cause = error instanceof Error ? error.cause : undefined
  return messageOf(cause, errorCode(cause)) || messageOf(error, 'the address cannot be reached')
}

/** Sends a record as JSON, to this address and no other. Throws unless the answer is a success. */
export async function postJson(address: URL, record: object, timeLimit = TIME_LIMIT_MS): Promise<void> {
  const response = await fetch(address, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(record),
    redirect: 'manual',
    signal: AbortSignal.timeout(timeLimit),
  })
  await response.body?.cancel()
  if (!response.ok) throw new Error(`HTTP ${response.status}: ${response.statusText}`)
}

/**
 * Posts an issue to the user's own endpoint. Its address comes from the program's environment: a setting of the page
 * could be written by any script in it.
 */
export async function postIssue(issue: object, endpoint = ''): Promise<void> {
  if (!endpoint.trim()) {
    throw new Error('No HTTP submission endpoint configured. Falling back to local outbox is recommended.')
  }
  try {
    await postJson(readEndpoint(endpoint), issue)
  } catch (cause) {
    throw new Error(`HTTP submission failed: ${reasonOf(cause)}`, { cause })
  }
}
