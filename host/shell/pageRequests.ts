import type { Protocol } from 'devtools-protocol'
import { readFile } from 'node:fs/promises'
import { extname } from 'node:path'
import type { BrowserConnection } from './browserConnection.ts'
import { ANSWER_PATH, HOST_PATH, RECORDS_PATH } from './page/setup.ts'
import { hasOriginOf, isOwnPage } from './pageAddress.ts'
import { type PageResponse, readPageFile, readTakenFile } from './pageFiles.ts'
import type { LeavingSource } from './shell.ts'

type Paused = Protocol.Fetch.RequestPausedEvent
type Asked = Pick<Paused, 'resourceType' | 'redirectedRequestId'> & { request: { url: string } }

export interface PageSource {
  startAddress: string
  /** The page build; undefined when a development server gives the files. */
  buildFolder: string | undefined
  /** The folder with what was taken of the user's own server. */
  definitionsFolder: string
  /** Resolves once the page is guarded. Until then every request waits. */
  pageGuarded: Promise<void>
  icon: string | undefined
  /** The host's copy of the page's store, as JSON. */
  records(): string
  answerPiece(path: string): Uint8Array | undefined
  leaving(address: string, source: LeavingSource): void
}

/**
 * The requests that may reach the host's own addresses, since only scripts make them. Any other may come from a file
 * that a stranger wrote, for example through the address of a picture.
 */
const CALLS: readonly Protocol.Network.ResourceType[] = ['XHR', 'Fetch']

const isHosts = (url: string) => new URL(url).pathname.startsWith(HOST_PATH)

/** Decides what happens to a request, by its type and address. */
export function judgeRequest(startAddress: string, { request, resourceType, redirectedRequestId }: Asked) {
  const own = hasOriginOf(startAddress, request.url)
  if (resourceType !== 'Document') {
    return own && (CALLS.includes(resourceType) || !isHosts(request.url)) ? 'serve' : 'refuse'
  }
  if (isOwnPage(startAddress, request.url)) return 'serve'
  if (own) return 'keep-page'
  return redirectedRequestId ? 'will-redirect' : 'will-navigate'
}

const json = (text: string): PageResponse => ({ status: 200, type: 'application/json', body: Buffer.from(text) })
const NOTHING: PageResponse = { status: 204, type: 'text/plain', body: new Uint8Array() }

function readHostAddress(source: PageSource, address: URL): PageResponse {
  if (address.pathname === RECORDS_PATH) return json(source.records())
  const piece = address.pathname.startsWith(ANSWER_PATH) ? source.answerPiece(address.pathname) : undefined
  return piece ? { status: 200, type: 'application/json', body: piece } : NOTHING
}

async function readOwnAddress(source: PageSource, buildFolder: string, address: URL): Promise<PageResponse> {
  const file = await readPageFile(buildFolder, address.href)
  if (file.status !== 404 || address.pathname !== '/favicon.ico' || !source.icon) return file
  return { status: 200, type: `image/${extname(source.icon).slice(1)}`, body: await readFile(source.icon) }
}

/** Answers a request for the program's own origin; undefined if a development server has the file. */
async function respond(source: PageSource, address: URL): Promise<PageResponse | undefined> {
  if (isHosts(address.href)) return readHostAddress(source, address)
  const taken = await readTakenFile(source.definitionsFolder, address.href)
  return taken ?? (source.buildFolder === undefined ? undefined : readOwnAddress(source, source.buildFolder, address))
}

/** Features that the browser would ask the user about, or simply allow, although no permission for them was granted. */
const REFUSED_FEATURES = ['bluetooth', 'display-capture', 'fullscreen', 'hid', 'serial', 'usb']

const HEADERS = [
  { name: 'x-content-type-options', value: 'nosniff' },
  // The rest of the policy is in the document, where browsers ignore this part.
  { name: 'content-security-policy', value: "frame-ancestors 'none'" },
  { name: 'permissions-policy', value: REFUSED_FEATURES.map(feature => `${feature}=()`).join(', ') },
]

/** Intercepts every request of the browser: the program's own are answered from the page build, all others fail. */
export function answerRequests(connection: BrowserConnection, source: PageSource) {
  async function serve({ requestId, request }: Paused) {
    await source.pageGuarded
    const response = await respond(source, new URL(request.url))
    if (!response) return connection.send('Fetch.continueRequest', { requestId })
    const { status, type, body } = response
    const responseHeaders = [{ name: 'content-type', value: type }, ...HEADERS]
    return connection.send('Fetch.fulfillRequest', { requestId, responseCode: status, responseHeaders, body })
  }

  async function answer(paused: Paused) {
    const { requestId, request } = paused
    const verdict = judgeRequest(source.startAddress, paused)
    if (verdict === 'serve') return serve(paused)
    if (verdict === 'refuse') return connection.send('Fetch.failRequest', { requestId, errorReason: 'BlockedByClient' })

    // With this reason the page stays as it is; any other would put an error page in its place.
    await connection.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' })
    if (verdict !== 'keep-page') source.leaving(request.url, verdict)
  }

  connection.on('Fetch.requestPaused', paused => {
    // A request may be gone before its answer: the page was reloaded, or the window closed.
    answer(paused).catch(() => undefined)
  })
  return connection.send('Fetch.enable', { patterns: [{ urlPattern: '*' }] })
}
