import { readPayload, readText } from '../answer.ts'
import { isSigned } from './isSigned.ts'
import type { UpdateFeed } from './updateFeed.ts'

export const RELEASE_SERVICE = 'https://api.github.com'
const PATIENCE_MS = 30_000

/** The file that describes the installer beside it, and its signature. `scripts/package/` writes both. */
const RELEASE_FILE = 'latest.yml'
const SIGNATURE_FILE = `${RELEASE_FILE}.sig`

/** This text must name no file: the words for a missing file would be taken for "nothing published". */
const UNSIGNED =
  "The newest release isn't signed by Tessmark's publisher, so it was left alone. It may come from somebody else."

export interface Release {
  version: string
  releaseDate: string
  installer: { address: string; size: number; sha512: string }
}

const isVersion = (text: string) => /^\d+\.\d+\.\d+(-[\w.-]+)?$/.test(text)

/** Sends a request to the service. Throws an error with the status number if it is refused. */
export async function ask(address: string, patience?: number): Promise<Response> {
  const signal = patience === undefined ? null : AbortSignal.timeout(patience)
  const answer = await fetch(address, { signal, headers: { 'User-Agent': 'Tessmark' } }).catch((cause: unknown) => {
    throw new Error("The update server can't be reached. Is this machine online?", { cause })
  })
  if (answer.ok) return answer
  const reason = answer.status === 429 ? 'rate limit' : answer.statusText
  throw new Error(`The update server refused to answer: ${answer.status} ${reason}`.trim())
}

/** The files of the newest release, by name. Drafts aren't listed for anybody who isn't logged in. */
async function newestFiles({ owner, repo }: UpdateFeed, service: string): Promise<ReadonlyMap<string, string>> {
  const address = `${service}/repos/${encodeURIComponent(owner)}/${encodeURIComponent(repo)}/releases?per_page=1`
  const releases: unknown = await (await ask(address, PATIENCE_MS)).json()
  const newest: unknown = Array.isArray(releases) ? releases[0] : undefined
  if (!newest) throw new Error('There are no published versions.')
  const { assets } = readPayload(newest)
  const files = (Array.isArray(assets) ? assets : []).map(readPayload)
  return new Map(files.map(file => [readText(file.name), readText(file.browser_download_url)]))
}

const fetchBytes = async (address: string) => Buffer.from(await (await ask(address, PATIENCE_MS)).arrayBuffer())

/**
 * Reads the publisher's description of the release and checks its signature, which somebody who only controls the
 * service can't make.
 */
async function readDescription(files: ReadonlyMap<string, string>, releaseKey: string) {
  const [described, signed] = [RELEASE_FILE, SIGNATURE_FILE].map(name => files.get(name))
  if (!described) throw new Error(`Cannot find ${RELEASE_FILE} in the newest release.`)
  const bytes = await fetchBytes(described)
  const signature = signed ? String(await fetchBytes(signed)) : ''
  if (!isSigned(bytes, signature, releaseKey)) throw new Error(UNSIGNED)
  // It is YAML by name, and written as JSON, which is both.
  return readPayload(JSON.parse(String(bytes)))
}

/** The newest release of the feed, pre-releases included. */
export async function findNewestRelease(feed: UpdateFeed, releaseKey: string, service: string): Promise<Release> {
  const files = await newestFiles(feed, service)
  const release = await readDescription(files, releaseKey)
  const version = readText(release.version)
  const address = files.get(readText(release.path))
  const { size, sha512 } = release
  if (!isVersion(version) || !address || typeof size !== 'number' || typeof sha512 !== 'string') {
    throw new Error("The newest release can't be read. Ask its publisher to upload it again.")
  }
  return { version, releaseDate: readText(release.releaseDate), installer: { address, size, sha512 } }
}
