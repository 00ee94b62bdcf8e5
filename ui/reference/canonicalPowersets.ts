import { listDefBlockNames } from '#ui/defs/text/defBlocks.ts'
import { collator } from '#ui/records/collation.ts'
import { type CanonicalSources, listCanonicalPowersetFileNames, readCanonicalText } from './canonicalFiles.ts'
import { type CanonicalIndexEntry, DEFAULT_LIMIT, holdsQuery, plainPath } from './canonicalPowers.ts'
import { onceLoaded } from './onceLoaded.ts'

async function listSetsOf(file: string, sources: CanonicalSources): Promise<CanonicalIndexEntry[] | undefined> {
  try {
    const text = await readCanonicalText(file, sources)
    return listDefBlockNames(text, 'PowerSet').map(path => ({ path, file }))
  } catch {
    // One damaged file must not hide the powersets of all others.
    return undefined
  }
}

async function buildIndex(sources: CanonicalSources): Promise<readonly CanonicalIndexEntry[]> {
  const files = await listCanonicalPowersetFileNames(sources)
  const read = await Promise.all(files.map(file => listSetsOf(file, sources)))
  if (files.length > 0 && read.every(sets => sets === undefined))
    throw new Error('None of the canonical .powersets files could be read.')
  return read.flatMap(sets => sets ?? []).toSorted((one, other) => collator.compare(one.path, other.path))
}

const sharedIndex = onceLoaded(() => buildIndex({}))

/**
 * Returns the index of all stock powersets. It is built once for all callers, except those with sources of their own.
 */
const powersetIndex = (sources: CanonicalSources): Promise<readonly CanonicalIndexEntry[]> =>
  sources.readFileText || sources.listFileNames ? buildIndex(sources) : sharedIndex()

/** Returns the stock powersets whose path matches the query, sorted by path. A limit of 0 stands for all. */
export async function listCanonicalPowersets({
  query = '',
  limit = DEFAULT_LIMIT,
  ...sources
}: CanonicalSources & { query?: string; limit?: number } = {}): Promise<CanonicalIndexEntry[]> {
  const found = (await powersetIndex(sources)).filter(({ path }) => holdsQuery(path, query))
  const most = Number.isFinite(limit) ? limit : DEFAULT_LIMIT
  return most > 0 ? found.slice(0, most) : found
}

/** Returns the stock powerset at a path, in any letter case. */
export async function findCanonicalPowerset(
  path: string,
  sources: CanonicalSources = {},
): Promise<CanonicalIndexEntry | undefined> {
  const wanted = plainPath(path)
  return wanted ? (await powersetIndex(sources)).find(entry => entry.path.toLowerCase() === wanted) : undefined
}
