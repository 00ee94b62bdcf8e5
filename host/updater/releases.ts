import { readPayload, readText } from '../answer.ts'
import type { UpdateFeed } from './updateFeed.ts'

export const RELEASE_SERVICE = 'https://api.github.com'
const PATIENCE_MS = 30_000

/** The file beside an installer that says what it is. `scripts/package/` writes it. */
const RELEASE_FILE = 'latest.yml'

export interface Release {
  version: string
  releaseDate: string
  installer: { address: string; size: number; sha512: string }
}

const isVersion = (text: string) => /^\d+\.\d+\.\d+(-[\w.-]+)?$/.test(text)

/** Asks the service for something. A refusal is an error that names its number. */
export async function ask(address: string, patience?: number): Promise<Response> {
  const signal = patience === undefined ? null : AbortSignal.timeout(patience)
  const answer = await fetch(address, { signal, headers: { 'User-Agent': 'Tessmark' } }).catch((cause: unknown) => {
    throw new Error("The update server can't be reached. Is this machine online?", { cause })
  })
  if (answer.ok) return answer
  const reason = answer.status === 429 ? 'rate limit' : answer.statusText
  throw new Error(`The update server refused to answer: ${answer.status} ${reason}`.trim())
}

/** The files of the newest release, by name. Whoever is not logged in is shown no drafts. */
async function newestFiles({ owner, repo }: UpdateFeed, service: string): Promise<ReadonlyMap<string, string>> {
  const address = `${service}/repos/${encodeURIComponent(owner)}/${encodeURIComponent(repo)}/releases?per_page=1`
  const releases: unknown = await (await ask(address, PATIENCE_MS)).json()
  const newest: unknown = Array.isArray(releases) ? releases[0] : undefined
  if (!newest) throw new Error('There are no published versions.')
  const { assets } = readPayload(newest)
  const files = (Array.isArray(assets) ? assets : []).map(readPayload)
  return new Map(files.map(file => [readText(file.name), readText(file.browser_download_url)]))
}

/** The newest release of the feed, pre-releases included. */
export async function findNewestRelease(feed: UpdateFeed, service: string): Promise<Release> {
  const files = await newestFiles(feed, service)
  const described = files.get(RELEASE_FILE)
  if (!described) throw new Error(`Cannot find ${RELEASE_FILE} in the newest release.`)

  // It is YAML by name, and written as JSON, which is both.
  const release = readPayload(await (await ask(described, PATIENCE_MS)).json())
  const version = readText(release.version)
  const address = files.get(readText(release.path))
  const { size, sha512 } = release
  if (!isVersion(version) || !address || typeof size !== 'number' || typeof sha512 !== 'string') {
    throw new Error("The newest release can't be read. Ask its publisher to upload it again.")
  }
  return { version, releaseDate: readText(release.releaseDate), installer: { address, size, sha512 } }
}
