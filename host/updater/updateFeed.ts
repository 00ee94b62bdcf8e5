import { readPayload, readText } from '../answer.ts'

/** Where the program's releases are published: a repository on GitHub. */
export interface UpdateFeed {
  owner: string
  repo: string
}

function readFeed(entry: unknown): UpdateFeed | undefined {
  const { owner, repo } = readPayload(entry)
  const feed = { owner: readText(owner), repo: readText(repo) }
  return feed.owner && feed.repo ? feed : undefined
}

const isPlaceholder = (text: string) => text === 'TODO' || text.toUpperCase().includes('YOUR')

/** The feed of the first entry for GitHub; undefined if it still has the words of a template. */
function getPublishFeed(publish: unknown): UpdateFeed | undefined {
  const entries: readonly unknown[] = Array.isArray(publish) ? publish : [publish]
  const feed = readFeed(entries.find(entry => readPayload(entry).provider === 'github'))
  return feed && !isPlaceholder(feed.owner) && !isPlaceholder(feed.repo) ? feed : undefined
}

/** The feed named in the program's package description; undefined when nobody has filled it in. */
export function resolveUpdateFeed(description: unknown): UpdateFeed | undefined {
  const { build, tessmark } = readPayload(description)
  return getPublishFeed(readPayload(build).publish) ?? readFeed(readPayload(tessmark).publicRelease)
}
